using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Navigation;

/// <summary>A box that moves with its object and that paths go around while it is enabled.</summary>
public sealed class NavigationObstacle : Component
{
    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;

    internal Footprint Footprint =>
        new(
            SceneObject.Position + Vector3.Transform(Center * SceneObject.Scale, SceneObject.Rotation),
            Vector3.Abs(Size * SceneObject.Scale),
            float.RadiansToDegrees(MathF.Atan2(SceneObject.Forward.X, SceneObject.Forward.Z))
        );

    protected override void OnEnabled() => Navigator.Obstacles.Add(this);

    protected override void OnDisabled() => Navigator.Obstacles.Remove(this);
}
