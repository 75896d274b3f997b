namespace Jorvat.Engine.Rendering;

/// <summary>One living particle: in the world, or in its emitter's space when its style follows the emitter.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>The emitter's start colour at its birth.</summary>
    public Vector4 Tint;

    public float Radius;
    public float Age;
    public float Life;

    /// <summary>From 0 to 1; makes it look unlike its neighbours.</summary>
    public float Seed;
}
