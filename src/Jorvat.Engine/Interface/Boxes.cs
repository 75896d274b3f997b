using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>The rectangles of the interface: their nine places, and the room that objects take.</summary>
public static class Boxes
{
    /// <summary>(0, 0) for the lower left corner, (1, 1) for the upper right one.</summary>
    public static Vector2 Share(this Anchor anchor) => new Vector2((int)anchor % 3, (int)anchor / 3) / 2;

    public static Vector2 PointAt(this Rect box, Anchor anchor) => box.Min + box.Size * anchor.Share();

    /// <summary>A rectangle with that place on the origin.</summary>
    public static Rect BoxOf(this Anchor anchor, Vector2 size) =>
        Rect.Between(-size * anchor.Share(), size * (Vector2.One - anchor.Share()));

    /// <summary>The room an object takes, in its own space: that of its first widget, or else of its active children.</summary>
    public static Rect Room(this SceneObject target)
    {
        if (target.Get<Widget>() is { } widget)
            return widget.Room;
        Rect? room = null;
        for (var i = 0; i < target.Children.Count; i++)
        {
            var child = target.Children[i];
            if (!child.IsActive || child.Get<Dock>() is not null)
                continue;
            var box = child.Room();
            box = box with { X = box.X + child.LocalPosition.X, Y = box.Y + child.LocalPosition.Y };
            room = room?.Union(box) ?? box;
        }
        return room ?? default;
    }

    internal static Rect Enclose(Rect box, in Matrix3x2 matrix)
    {
        var centre = Vector2.Transform(box.Min + box.Size / 2, matrix);
        var half =
            (
                Vector2.Abs(new Vector2(matrix.M11, matrix.M12) * box.Size.X)
                + Vector2.Abs(new Vector2(matrix.M21, matrix.M22) * box.Size.Y)
            ) / 2;
        return Rect.Between(centre - half, centre + half);
    }

    internal static Matrix3x2 FlatToWorld(this SceneObject target)
    {
        var m = target.WorldMatrix;
        return new(m.M11, m.M12, m.M21, m.M22, m.M41, m.M42);
    }

    internal static void MoveTo(this SceneObject target, Vector2 localPosition)
    {
        if (target.LocalPosition.XY() != localPosition)
            target.LocalPosition = new(localPosition, target.LocalPosition.Z);
    }
}
