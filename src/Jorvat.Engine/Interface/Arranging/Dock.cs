using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Keeps an object at a place inside its parent's rectangle, or stretched over it.</summary>
public sealed class Dock : Component
{
    Vector2? placed;

    public Anchor Place { get; set; } = Anchor.MiddleCenter;

    /// <summary>Distance inwards from the edges that it touches. Along a centred axis it moves right or up.</summary>
    public Vector2 Margin { get; set; }

    /// <summary>Moves it right and up after it has been placed.</summary>
    public Vector2 Shift { get; set; }

    public bool FillsWidth { get; set; }
    public bool FillsHeight { get; set; }

    public void Arrange()
    {
        if (SceneObject.Parent is not { } parent)
            return;
        var outer = parent.Room();
        if (FillsWidth || FillsHeight)
            Stretch(Vector2.Max(outer.Size - 2 * Margin, default));
        var share = Place.Share();
        Vector2 inwards = new(
            FillsWidth && share.X == 0.5f ? 0
                : share.X > 0.5f ? -1
                : 1,
            FillsHeight && share.Y == 0.5f ? 0
                : share.Y > 0.5f ? -1
                : 1
        );
        var position = outer.PointAt(Place) + Margin * inwards + Shift - SceneObject.Room().PointAt(Place);

        // While nothing changes, the object is free to be moved by tweens and drags.
        if (position != placed)
            SceneObject.MoveTo((placed = position).Value);
    }

    protected override void OnEnabled() => Arrange();

    protected override void OnLateFrame() => Arrange();

    void Stretch(Vector2 size)
    {
        for (var i = 0; i < SceneObject.Components.Count; i++)
            if (SceneObject.Components[i] is Widget widget)
            {
                var own = widget is Label label ? label.Frame : widget.Size;
                widget.Size = new(FillsWidth ? size.X : own.X, FillsHeight ? size.Y : own.Y);
            }
    }
}
