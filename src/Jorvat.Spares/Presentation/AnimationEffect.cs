/*
 * Drives the clip player found on its own object; without one, Play and Stop do nothing and
 * IsPlaying stays false.
 */
using Jorvat.Game.Presentation;

namespace Jorvat.Spares.Presentation;

/// <summary>A pooled effect that plays the animation on its object once.</summary>
public sealed class AnimationEffect : Effect
{
    ClipPlayer? anim;

    public override bool IsPlaying => anim?.IsPlaying == true;

    public override void Play()
    {
        // Rewinding first makes a reused effect start from the beginning.
        anim?.Rewind();
        anim?.Play();
    }

    public override void Stop() => anim?.Stop();

    protected override void OnCreated()
    {
        // Looping is turned off so that IsPlaying can turn false when the clip ends.
        if (SceneObject.TryGet(out anim))
            anim.State?.Loop = false;
        else
            Log.Error("there is no Animation component attached", this);
    }
}
