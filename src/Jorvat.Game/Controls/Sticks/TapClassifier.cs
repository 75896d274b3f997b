namespace Jorvat.Game.Controls;

/// <summary>Tells single from double taps. Its verdict stands until the next tap.</summary>
public sealed class TapClassifier
{
    public float timeForDoubleTapInSec = 0.5f;

    /// <summary>The longest touch that is a tap, in seconds.</summary>
    public float timeBetweenStartAndEnd = 0.4f;

    float startTapTime;
    float? lastTapTime;

    public bool OneTap { get; private set; }
    public bool DoubleTap { get; private set; }

    public void Begin() => startTapTime = Time.Now;

    public void End()
    {
        if (Time.Now > startTapTime + timeBetweenStartAndEnd)
            return;
        if (lastTapTime is { } previous)
        {
            DoubleTap = Time.Now <= previous + timeForDoubleTapInSec;
            OneTap = !DoubleTap;
        }
        lastTapTime = Time.Now;
    }
}
