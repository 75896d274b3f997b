using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>A thumb on a track, as a slider or a scroll bar. Its value runs from the left or top end (0) to the other (1).</summary>
public sealed class Slider : Component
{
    float value,
        grip;

    /// <summary>Raised whenever the value changes, by the player or by code.</summary>
    public event Action<Slider>? Changed;

    /// <summary>The track.</summary>
    public required UiItem Item
    {
        get;
        init => (field = value).Down += Grab;
    }

    /// <summary>A centred child of the track.</summary>
    public required Widget Thumb { get; init; }

    /// <summary>Shown up to the thumb.</summary>
    public Sprite? Filler { get; init; }

    public Axis Axis { get; init; }

    public float Value
    {
        get => value;
        set
        {
            var before = this.value;
            SetSilently(value);
            if (this.value != before)
                Changed?.Invoke(this);
        }
    }

    public float Length => Item.Size[(int)Axis];

    Vector2 Direction => Axis == Axis.Horizontal ? Vector2.UnitX : -Vector2.UnitY;
    float Travel => MathF.Max(Length - Thumb.Size[(int)Axis], 1);
    Vector2 Middle => Item.LocalRect.Center;
    float ValueUnderFinger => Vector2.Dot(Item.ScreenToLocal(Item.TouchPosition) - Middle, Direction) / Travel + 0.5f;

    public void SetSilently(float share)
    {
        value = float.IsNaN(share) ? 0 : Math.Clamp(share, 0, 1);
        Thumb.SceneObject.MoveTo(Middle + Direction * (value - 0.5f) * Travel);
        Filler?.Clip = new(0, 0, 0.5f + (value - 0.5f) * Travel / Length, 1);
    }

    protected override void OnFrame() => Value = Item.IsHeld ? ValueUnderFinger - grip : value;

    /// <summary>A thumb that is taken by its edge does not jump; a press beside it brings it there.</summary>
    void Grab()
    {
        var offset = ValueUnderFinger - value;
        grip = MathF.Abs(offset) * Travel <= Thumb.Size[(int)Axis] / 2 ? offset : 0;
    }
}
