/*
 * Scales one source by the player's sound setting and fades it with routines that step once per
 * frame. Volume holds the unscaled factor, and UpdateVolume applies a changed setting to it again.
 * Starting and Stopping may run at the same time and settle who gives way through IsStarting,
 * IsStopping and isResuming.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Game.Presentation;

public abstract partial class SoundControllerBase
{
    /// <summary>Scales a source by the sound volume setting and fades it. Fading speeds are in factor per second.</summary>
    public sealed class AudioWrapper
    {
        readonly AudioSource source;
        readonly float initialSelfVolume;
        bool isResuming;

        public AudioWrapper(AudioSource audioSource, float maxVolume)
        {
            source = audioSource;
            Volume = initialSelfVolume = maxVolume;
        }

        public float Volume
        {
            get;
            // The field keeps the unscaled factor: with a setting of 0.5, a value of 0.8 sends 0.4
            // to the source, while the getter still returns 0.8.
            set => source.Volume = Settings.SoundVolume * (field = value);
        }

        public float Pitch
        {
            get => source.Pitch;
            set => source.Pitch = value;
        }

        public bool IsPlaying => source.IsPlaying;
        public bool IsStarting { get; private set; }
        public bool IsStopping { get; private set; }

        public void UpdateVolume() => source.Volume = Settings.SoundVolume * Volume;

        public void Play() => source.Play();

        public void Stop() => source.Stop();

        public void Play(float fadingSpeed) => RoutineHelper.Start(Starting(fadingSpeed));

        /// <summary>Fades in without going back to the clip's start.</summary>
        public void Resume(float fadingSpeed)
        {
            // Set before the fade starts, because it makes Starting skip source.Play and makes a
            // running Stopping leave its loop without stopping the source.
            isResuming = true;
            Play(fadingSpeed);
        }

        public void Stop(float fadingSpeed) => RoutineHelper.Start(Stopping(fadingSpeed));

        IEnumerator Starting(float fadingSpeed)
        {
            if (source == null)
                yield break;
            IsStarting = true;
            Volume = 0;
            if (!isResuming)
                source.Play();
            // The goal is capped at 1, so a self volume of 1.2 fades in only to about 1. A stop
            // under way ends a plain fade-in but not a resumed one.
            while (source != null && Volume < Maths.Clamp01(initialSelfVolume) && (!IsStopping || isResuming))
            {
                Volume += fadingSpeed * Time.Delta;
                yield return null;
            }
            IsStarting = isResuming = false;
        }

        IEnumerator Stopping(float fadingSpeed)
        {
            IsStopping = true;
            // A fade-in that is only finishing gives way at its next step; waiting for it keeps the stop from being lost.
            while (source != null && Volume > 0 && !isResuming)
            {
                if (!IsStarting)
                    Volume -= fadingSpeed * Time.Delta;
                yield return null;
            }
            if (source != null && !isResuming)
            {
                source.Stop();
                // Restored after the stop, so that a later Play without fading is not silent.
                Volume = initialSelfVolume;
            }
            IsStopping = false;
        }
    }
}
