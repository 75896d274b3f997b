using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Anything of the interface that has a rectangle.</summary>
public abstract class Widget : Component
{
    /// <summary>In interface units, before any scale.</summary>
    public virtual Vector2 Size { get; set; }

    /// <summary>The place of the rectangle that lies on the object's position.</summary>
    public Anchor Anchor { get; set; } = Anchor.MiddleCenter;

    public float Width
    {
        get => Size.X;
        set => Size = Size with { X = value };
    }

    public float Height
    {
        get => Size.Y;
        set => Size = Size with { Y = value };
    }

    public virtual Rect LocalRect => Anchor.BoxOf(Size);

    /// <summary>What rows, columns and docks keep free for it.</summary>
    public virtual Rect Room => LocalRect;

    public Rect WorldRect => Boxes.Enclose(LocalRect, SceneObject.FlatToWorld());

    /// <summary>The world rectangle as a flat box.</summary>
    public Bounds Bounds => new(new(WorldRect.Min, SceneObject.Position.Z), new(WorldRect.Max, SceneObject.Position.Z));

    /// <summary>In pixels, y up.</summary>
    public Rect ScreenRect => Boxes.Enclose(LocalRect, ToScreen);

    Matrix3x2 ToScreen =>
        SceneObject.FlatToWorld() * UiCamera.ToScreenOf(SceneObject.GetAbove<UiCamera>() ?? UiCamera.Current);

    /// <summary>A pixel of the screen in the object's own space.</summary>
    public Vector2 ScreenToLocal(Vector2 point)
    {
        Matrix3x2.Invert(ToScreen, out var back);
        return Vector2.Transform(point, back);
    }

    /// <summary>Gives this rectangle to the other widgets of the object, such as its background and its press area.</summary>
    private protected void ShareRect()
    {
        var size = Size;
        for (var i = 0; i < SceneObject.Components.Count; i++)
            if (SceneObject.Components[i] is Widget other && !ReferenceEquals(other, this))
            {
                other.Size = size;
                other.Anchor = Anchor;
            }
    }
}
