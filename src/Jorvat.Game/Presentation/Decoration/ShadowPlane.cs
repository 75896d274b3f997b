namespace Jorvat.Game.Presentation;

/// <summary>A blob shadow that hugs the ground below its parent, for quality levels without real shadows.</summary>
public sealed class ShadowPlane : Component
{
    /// <summary>Degrees between the parent's tilt and the ground's, beyond which the plane keeps its rotation.</summary>
    const float LimitAngle = 5;

    public float correctHeight = 0.05f;
    public int ShadowLayer;

    protected override void OnFrame()
    {
        if (
            SceneObject.Parent is not { Position: var centre } parent
            || !Casts.Line(centre + Vectors.Up, centre - Vectors.Up * 10, out var hit, ShadowLayer)
        )
            return;
        SceneObject.Position = hit.Point + Vectors.Up * correctHeight;
        if (Vectors.Angle(parent.Up, hit.Normal) <= LimitAngle)
            SceneObject.Rotation = Rotations.Between(Vectors.Up, hit.Normal) * Rotations.Euler(0, parent.Angles.Y, 0);
    }
}
