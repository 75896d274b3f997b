namespace Jorvat.Engine.Rendering;

/// <summary>A piece of scenery that has faded from a camera's view, or is about to.</summary>
/// <param name="Owner">The renderer that gives way, or the kind that has the placement of that index.</param>
/// <param name="Opacity">From 1 for what is still solid to 0 for what is gone.</param>
public record struct Absence(object Owner, int Index, float Opacity)
{
    /// <summary>For how long it has been in nobody's way.</summary>
    internal float IdleSeconds { get; set; }

    internal Vector4 Sphere { get; set; }
}
