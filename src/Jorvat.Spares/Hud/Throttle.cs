namespace Jorvat.Spares.Hud;

/// <summary>The handlers of a pair of throttle buttons, which share one value.</summary>
public sealed class Throttle : Component
{
    public static float AccelerationValue { get; set; }

    public void OnHigherThrottle() => AccelerationValue = 1;

    public void OnLowerThrottle() => AccelerationValue = -1;

    public void OnThrottleBtnRelease() => AccelerationValue = 0;
}
