namespace Jorvat.Spares.Ui;

/// <summary>A motion that goes out during the first half of its cycle and comes back during the second.</summary>
public abstract class SwingAnimation : IAnimation
{
    float halfDuration;

    protected SceneObject Target { get; private set; } = null!;

    /// <summary>1, or -1 for a step that runs the other way.</summary>
    protected int Direction { get; private set; }

    public void Init(AnimUIComponent component)
    {
        Target = component.Target;
        Direction = component.Reverse ? -1 : 1;
        halfDuration = component.Duration / component.Speed / 2;
        Remember();
    }

    public void Anim(float time) =>
        Advance((time % (2 * halfDuration) < halfDuration ? Direction : -Direction) * Time.Step / halfDuration);

    public abstract void Reset();

    protected abstract void Remember();

    /// <summary>Moves by a signed share of the way out.</summary>
    protected abstract void Advance(float share);
}
