using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Audio;

/// <summary>
/// Mixes all voices into one stereo stream. A sound device pulls the stream from its own thread; without one the
/// voices advance on the frame's clock, so that they end when they would have been heard to.
/// </summary>
public static class Mixer
{
    public const int SampleRate = 44_100;

    const float Ceiling = 0.95f;
    const float LimiterRecovery = 4f / SampleRate;

    static readonly List<MixerVoice> Voices = [];
    static readonly Lock Gate = new();
    static float limiterGain = 1;
    static double framesOwed;

    static Mixer() => FrameSystems.On(FrameStage.BeforeDrawing, Update);

    /// <summary>Set by a host that calls <see cref="Render"/> itself.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>While set, and with no device, all that would be heard is appended here.</summary>
    public static List<Vector2>? Recording { get; set; }

    /// <summary>Fills the block with the next left and right samples. They never leave -1..1.</summary>
    public static void Render(Span<Vector2> output)
    {
        output.Clear();
        lock (Gate)
            foreach (var voice in Voices)
                voice.AddTo(output);
        foreach (ref var sample in output)
            sample = Limit(sample);
    }

    internal static MixerVoice Add(MixerVoice voice)
    {
        // It joins silent and at a standstill: its source is often placed and tuned only after the call to play.
        lock (Gate)
            Voices.Add(voice);
        return voice;
    }

    internal static void ReleaseAll(AudioSource source)
    {
        foreach (var voice in Voices)
            if (ReferenceEquals(voice.Source, source))
                voice.Release();
    }

    static void Update()
    {
        lock (Gate)
        {
            Voices.RemoveAll(static voice => voice.IsOver);
            foreach (var voice in Voices)
                voice.FollowSource();
            if (!HasDevice)
                PlayUnheard();
        }
    }

    static void PlayUnheard()
    {
        framesOwed += Math.Min(Time.UnscaledDelta, 60.0) * SampleRate;
        var frames = (int)framesOwed;
        framesOwed -= frames;
        if (Recording is null)
        {
            foreach (var voice in Voices)
                voice.Skip(frames);
            return;
        }
        var block = new Vector2[frames];
        Render(block);
        Recording.AddRange(block);
    }

    /// <summary>Turns down at once for a peak and comes back over a quarter of a second.</summary>
    static Vector2 Limit(Vector2 sample)
    {
        var peak = MathF.Max(MathF.Abs(sample.X), MathF.Abs(sample.Y));
        limiterGain += (1 - limiterGain) * LimiterRecovery;
        if (peak * limiterGain > Ceiling)
            limiterGain = Ceiling / peak;
        return sample * limiterGain;
    }
}
