/*
 * Adds a clip to the player on its first use, cross-fades to it and notes when it will end;
 * IsPlaying compares the clock with that time and does not ask the player.
 */
namespace Jorvat.Game.Vehicle;

/// <summary>Plays clips on a tank's hull; the suspension rests meanwhile.</summary>
public sealed class TankAnimationController : Component
{
    const float FADE_LENGTH = 0.1f;

    public required ClipPlayer animation;

    float lastClipEnds;

    public bool IsPlaying => Time.Now < lastClipEnds;

    public void PlayClip(MotionClip? clip)
    {
        if (clip is null || animation.IsPlayingClip(clip.Name))
            return;
        if (animation[clip.Name] is null)
            animation.Add(clip);
        animation.CrossFade(clip.Name, FADE_LENGTH);
        lastClipEnds = Time.Now + clip.Length;
    }
}
