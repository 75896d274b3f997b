using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Audio;

/// <summary>Plays a clip from its object's place. It falls silent when it is switched off.</summary>
public sealed class AudioSource : Component
{
    /// <summary>Hertz. At this cutoff and above the filter lets everything through.</summary>
    public const float OpenCutoff = 22_000;

    MixerVoice? voice;

    /// <summary>Setting another clip silences the source.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (field != value)
                voice?.Release();
            field = value;
        }
    }

    public bool Loop { get; set; }
    public bool PlayOnEnable { get; set; }

    /// <summary>Values above 1 play as 1.</summary>
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public AudioGroup? Group { get; set; }

    /// <summary>0 is heard alike everywhere; 1 fades with distance and comes from a side.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>Full volume up to here, then falling evenly to silence at <see cref="MaxDistance"/>.</summary>
    public float MinDistance { get; set; } = 1;
    public float MaxDistance { get; set; } = 65;

    /// <summary>Degrees. At 0 a sound from the side reaches one ear only; at 180 it reaches both alike.</summary>
    public float Spread { get; set; }
    public float LowPassCutoff { get; set; } = OpenCutoff;

    /// <summary>Its own clip sounds; one-shots do not count.</summary>
    public bool IsPlaying => voice is { IsSounding: true };

    /// <summary>Starts the clip anew, that many seconds in.</summary>
    public void Play(float from = 0)
    {
        voice?.Release();
        voice = Start(Clip, 1, isOneShot: false, from);
    }

    /// <summary>Plays over whatever the source is playing.</summary>
    public void PlayOneShot(AudioClip? clip, float volumeScale = 1) => Start(clip, volumeScale, isOneShot: true, 0);

    public void Stop() => Mixer.ReleaseAll(this);

    /// <summary>The left and right gain at this moment.</summary>
    internal Vector2 Gains()
    {
        var volume = Maths.Clamp01(Volume) * (Group?.Gain ?? 1);
        if (SpatialBlend <= 0 || AudioListener.Current is not { SceneObject: var ears })
            return new(volume);

        var offset = SceneObject.Position - ears.Position;
        var nearness = 1 - Maths.InverseLerp(MinDistance, MaxDistance, offset.Length());
        var side = Vector3.Dot(offset.Normalized(), ears.Right) * Maths.Clamp01(1 - Spread / 180);
        var placed = Vector2.Min(Vector2.One, new(1 - side, 1 + side)) * nearness;
        return Vector2.Lerp(Vector2.One, placed, Maths.Clamp01(SpatialBlend)) * volume;
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable)
            Play();
    }

    protected override void OnDisabled() => Stop();

    MixerVoice? Start(AudioClip? clip, float volumeScale, bool isOneShot, float from) =>
        IsRunning && clip is { Frames: > 0 } ? Mixer.Add(new(this, clip, volumeScale, isOneShot, from)) : null;
}
