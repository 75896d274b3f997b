using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>A bar or a ring that shows a share from 0 to 1.</summary>
public sealed class Gauge : Component
{
    public required Sprite Back { get; init; }
    public required Sprite Filler { get; init; }
    public bool IsRing { get; init; }

    public float Value
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (IsRing)
                Filler.Sweep = field;
            else
                Filler.Clip = new(0, 0, field, 1);
        }
    } = 1;
}
