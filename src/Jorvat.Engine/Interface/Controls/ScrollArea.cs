using Jorvat.Engine.Hosting;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>A list that is dragged, flung, or rolled with the wheel. Its content starts at the upper left corner of the view.</summary>
public sealed class ScrollArea : Component
{
    const float WheelStep = 140,
        Friction = 7,
        RestingSpeed = 8,
        ShortestThumb = 48;

    float value,
        speed,
        offsetAtDragStart;
    float? contentLength;

    /// <summary>Raised whenever the value changes.</summary>
    public event Action<ScrollArea>? Scrolled;

    /// <summary>Covers the view behind the content; its size is the size of the view.</summary>
    public required UiItem Item { get; init; }

    /// <summary>The object that is moved: its local position along the axis is 0 at the start.</summary>
    public required SceneObject Content { get; set; }

    public Axis Axis { get; init; } = Axis.Vertical;

    /// <summary>Hidden while everything fits.</summary>
    public Slider? Scrollbar
    {
        get;
        init => (field = value)?.Changed += bar => Value = bar.Value;
    }

    /// <summary>0 at the start, 1 at the end.</summary>
    public float Value
    {
        get => value;
        set
        {
            speed = 0;
            MoveTo(value);
        }
    }

    /// <summary>Follows the content until it is set.</summary>
    public float ContentLength
    {
        get => contentLength ?? MeasureContentLength();
        set => contentLength = value;
    }

    public float VisibleLength
    {
        get => Item.Size[(int)Axis];
        set
        {
            var size = Axis == Axis.Vertical ? new Vector2(Item.Width, value) : new(value, Item.Height);
            Item.Size = size;
            SceneObject.Get<ClipMask>()?.Size = size;
        }
    }

    /// <summary>A finger is dragging the list.</summary>
    public bool IsDragged { get; private set; }

    /// <summary>How far it can move.</summary>
    public float Range => MathF.Max(ContentLength - VisibleLength, 0);

    public float MeasureContentLength() => Axis == Axis.Vertical ? -Content.Room().Min.Y : Content.Room().Max.X;

    /// <summary>Moves just far enough to bring a part of the content into view.</summary>
    public void Reveal(SceneObject part)
    {
        Content.Get<StackLayout>()?.Arrange();
        Matrix3x2.Invert(Content.FlatToWorld(), out var toContent);
        var box = Boxes.Enclose(part.Room(), part.FlatToWorld() * toContent);
        var (start, end) = Axis == Axis.Vertical ? (-box.Max.Y, -box.Min.Y) : (box.Min.X, box.Max.X);
        Value = MathF.Min(start, MathF.Max(value * Range, end - VisibleLength)) / Range;
    }

    internal void Halt() => speed = 0;

    internal void Roll(float notches) => speed -= notches * WheelStep * Friction;

    internal void Drag(Vector2 from, Vector2 to)
    {
        var before = value * Range;
        if (!IsDragged)
        {
            IsDragged = true;
            offsetAtDragStart = before;
        }
        var moved = Item.ScreenToLocal(to) - Item.ScreenToLocal(from);
        MoveTo((offsetAtDragStart + (Axis == Axis.Vertical ? moved.Y : -moved.X)) / Range);
        speed = float.Lerp(speed, (value * Range - before) / MathF.Max(Time.UnscaledDelta, 0.001f), 0.5f);
    }

    internal void LetGo() => IsDragged = false;

    protected override void OnDisabled()
    {
        IsDragged = false;
        speed = 0;
    }

    protected override void OnLateFrame()
    {
        if (!IsDragged && MathF.Abs(speed) > RestingSpeed && Range > 0)
        {
            var kept = MathF.Exp(-Friction * Time.UnscaledDelta);
            MoveTo(value + speed * (1 - kept) / Friction / Range);
            speed *= value is 0 or 1 ? 0 : kept;
        }
        Show();
    }

    void MoveTo(float share)
    {
        var before = value;
        value = float.IsFinite(share) ? Math.Clamp(share, 0, 1) : 0;
        Show();
        if (value != before)
            Scrolled?.Invoke(this);
    }

    void Show()
    {
        var range = Range;
        var position = Content.LocalPosition.XY();
        position[(int)Axis] = value * (Axis == Axis.Vertical ? range : -range);
        Content.MoveTo(position);
        if (Scrollbar is not { } bar)
            return;
        bar.SceneObject.IsActive = range > 0;
        var thumb = bar.Thumb.Size;
        thumb[(int)Axis] = MathF.Max(bar.Length * VisibleLength / (VisibleLength + range), ShortestThumb);
        bar.Thumb.Size = thumb;
        bar.SetSilently(value);
    }
}
