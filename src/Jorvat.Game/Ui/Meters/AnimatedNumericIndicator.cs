namespace Jorvat.Game.Ui;

/// <summary>A badge that draws attention to itself every few seconds while its count is positive.</summary>
public sealed class AnimatedNumericIndicator : NumericIndicator
{
    const float PulseSeconds = 3;

    public TweenBase? tweenBase;

    public override int Value
    {
        set
        {
            if (Value == value)
                return;
            base.Value = value;
            CancelCall(Pulse);
            if (value > 0)
                CallRepeating(0, PulseSeconds, Pulse);
        }
    }

    void Pulse() => tweenBase?.Play();
}
