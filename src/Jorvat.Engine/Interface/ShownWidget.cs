using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Interface;

/// <summary>A widget on screen, with all it inherits from its parents.</summary>
/// <param name="Clip">In pixels.</param>
/// <param name="Nudge">Moves the picture, in pixels, and leaves the press area where it is.</param>
public record struct ShownWidget(
    Widget Widget,
    Matrix3x2 ToScreen,
    Rect Clip,
    Vector4 Tint,
    Vector2 Nudge,
    DrawLayer Layer,
    int Order
)
{
    /// <summary>The pixels that it covers; empty when it is clipped away.</summary>
    public readonly Rect VisibleRect => Boxes.Enclose(Widget.LocalRect, ToScreen).Intersection(Clip);

    public readonly bool IsInView => !VisibleRect.IsEmpty;

    public readonly bool Contains(Vector2 point) =>
        Clip.Contains(point)
        && Matrix3x2.Invert(ToScreen, out var back)
        && Widget.LocalRect.Contains(Vector2.Transform(point, back));
}
