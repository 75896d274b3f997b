namespace Jorvat.Spares.Tools;

/// <summary>Says when the next picture of a timed series is due.</summary>
sealed class ShotTimer
{
    float shootTime;

    public bool IsDue(Key toggleKey, ref bool running, float interval)
    {
        var toggled = Keyboard.WentUp(toggleKey);
        running ^= toggled;
        var due = !toggled && running && shootTime < Time.Now;
        if (toggled || due)
            shootTime = Time.Now + interval;
        return due;
    }
}
