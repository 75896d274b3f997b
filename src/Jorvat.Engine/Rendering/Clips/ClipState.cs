namespace Jorvat.Engine.Rendering;

/// <summary>Where one player stands in one clip.</summary>
public sealed class ClipState(MotionClip clip)
{
    public MotionClip Clip { get; } = clip;
    public float Length => Clip.Length;
    public float Time { get; set; }

    /// <summary>Below 0 the clip runs backwards.</summary>
    public float Speed { get; set; } = 1;

    public bool Loop { get; set; } = clip.Loop;

    /// <summary>Moves on, and tells whether the clip has ended.</summary>
    internal bool Advance(float seconds)
    {
        var time = Time + Speed * seconds;
        if (Loop && Length > 0)
        {
            Time = time - MathF.Floor(time / Length) * Length;
            return false;
        }
        Time = Math.Clamp(time, 0, Length);
        return Speed < 0 ? time <= 0 : time >= Length;
    }
}
