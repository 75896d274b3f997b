using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Interface;

/// <summary>Keeps its object at one of the nine places of the screen. Its rectangle is the visible area, for children to dock in.</summary>
public sealed class ScreenAnchor : Widget
{
    /// <summary>Without one, the camera above it or else the current one.</summary>
    public UiCamera? Camera { get; set; }

    public override Vector2 Size => UiCamera.VisibleSize;

    /// <summary>Moves to its place now. It also happens late in every frame.</summary>
    public void Arrange()
    {
        var camera = Camera != null ? Camera : SceneObject.GetAbove<UiCamera>() ?? UiCamera.Current;
        var place = UiCamera.Extents(camera, Size).PointAt(Anchor);
        if (SceneObject.Position.XY() != place)
            SceneObject.Position = new(place, SceneObject.Position.Z);
    }

    protected override void OnEnabled() => Arrange();

    protected override void OnLateFrame() => Arrange();
}
