using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>A row, column or grid. It keeps its active children in line as they come, go and grow; docked ones are left alone.</summary>
public sealed class StackLayout : Widget
{
    public Axis Axis { get; set; }
    public float Spacing { get; set; }
    public Vector2 Padding { get; set; }

    /// <summary>Where the children gather when there is room to spare.</summary>
    public Anchor Alignment { get; set; } = Anchor.MiddleCenter;

    /// <summary>Starts a new line after this many children.</summary>
    public int PerLine { get; set; } = int.MaxValue;

    /// <summary>Shares spare length out between the children.</summary>
    public bool Spreads { get; set; }

    /// <summary>Reads as large as the children need, and at least as what was set.</summary>
    public override Vector2 Size
    {
        get => Vector2.Max(base.Size, Measure() + 2 * Padding);
        set => base.Size = value;
    }

    int Along => (int)Axis;
    int Across => 1 - Along;

    public void Insert(int index, SceneObject child)
    {
        child.SetParent(SceneObject);
        child.SiblingIndex = index;
        Arrange();
    }

    /// <summary>Lines the children up now. It also happens late in every frame.</summary>
    public void Arrange()
    {
        ShareRect();
        var box = LocalRect;
        Vector2 inner = box.Size - 2 * Padding,
            needed = Measure();

        // Distances run from the upper left corner, rightwards and downwards.
        Vector2 corner = new(box.Min.X + Padding.X, box.Max.Y - Padding.Y),
            share = new(Alignment.Share().X, 1 - Alignment.Share().Y);
        var start = (inner - needed) * share;
        for (var first = 0; first < SceneObject.Children.Count; )
        {
            var line = MeasureLine(first, out var end, out var count);
            var spare = Spreads && count > 1 ? (inner[Along] - line[Along]) / (count - 1) : 0;
            var at = spare > 0 ? 0 : start[Along];
            for (; first < end; first++)
            {
                var child = SceneObject.Children[first];
                if (!TakesPart(child))
                    continue;
                var room = child.Room();
                var place = start + (line - room.Size) * share;
                place[Along] = at;
                child.MoveTo(corner + new Vector2(place.X, -place.Y) - room.PointAt(Anchor.UpperLeft));
                at += room.Size[Along] + Spacing + spare;
            }
            start[Across] += line[Across] + Spacing;
        }
    }

    protected override void OnEnabled() => Arrange();

    protected override void OnLateFrame() => Arrange();

    static bool TakesPart(SceneObject child) => child.IsActive && child.Get<Dock>() is null;

    Vector2 Measure()
    {
        Vector2 size = default;
        for (int first = 0, lines = 0; first < SceneObject.Children.Count; )
        {
            var line = MeasureLine(first, out first, out var count);
            size[Along] = MathF.Max(size[Along], line[Along]);
            size[Across] += line[Across] + (count > 0 && lines++ > 0 ? Spacing : 0);
        }
        return size;
    }

    Vector2 MeasureLine(int first, out int end, out int count)
    {
        Vector2 size = default;
        for (end = first, count = 0; end < SceneObject.Children.Count && count < Math.Max(PerLine, 1); end++)
        {
            var child = SceneObject.Children[end];
            if (!TakesPart(child))
                continue;
            var room = child.Room().Size;
            size[Along] += room[Along] + (count++ > 0 ? Spacing : 0);
            size[Across] = MathF.Max(size[Across], room[Across]);
        }
        return size;
    }
}
