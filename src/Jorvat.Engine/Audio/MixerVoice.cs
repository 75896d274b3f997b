/*
 * Plays a clip at the mixer's rate, adding its samples to a shared stereo block. FollowSource
 * copies gains, pitch, looping and cutoff into fields once a frame; AddTo then reads those fields
 * for each sample, while Skip moves on without sound. Release only sets a flag: the voice ends
 * once AddTo has faded it out, or at the next Skip.
 */
using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Audio;

/// <summary>One clip being played. The frame steers it; the output reads it.</summary>
sealed class MixerVoice(AudioSource source, AudioClip clip, float volumeScale, bool isOneShot, float from)
{
    // Gains move by this share of the gap per sample, about 5 ms in all, so that no change clicks.
    const float GainEasing = 0.02f;
    const float Inaudible = 1e-4f;

    readonly ClipReader reader = new(clip);
    double position = Math.Max(from, 0) * clip.SampleRate;
    double stride;
    bool loops,
        released,
        hasSounded;
    float filterShare;
    Vector2 targetGains,
        gains,
        filtered;

    public AudioSource Source => source;
    public bool IsSounding => !released && !IsOver;
    public bool IsOver { get; private set; }

    /// <summary>Fades out within milliseconds.</summary>
    public void Release() => released = true;

    public void FollowSource()
    {
        if (released)
            return;
        targetGains = source.Gains() * volumeScale;
        // The first gains apply at once, as easing up from zero would soften the start of the
        // clip.
        if (!hasSounded)
        {
            gains = targetGains;
            hasSounded = true;
        }
        loops = source.Loop && !isOneShot;
        // Clip frames per output sample: a 22,050 Hz clip at pitch 1 gives 0.5.
        stride = Maths.Clamp(source.Pitch, 0, 8) * clip.SampleRate / Mixer.SampleRate;
        // A share of 1 passes the sound unchanged; a cutoff of 1,000 Hz gives about 0.13.
        filterShare =
            source.LowPassCutoff >= AudioSource.OpenCutoff
                ? 1
                : 1 - MathF.Exp(-MathF.Tau * MathF.Max(source.LowPassCutoff, 0) / Mixer.SampleRate);
    }

    public void Skip(int frames)
    {
        gains = targetGains;
        Advance(stride * frames);
        IsOver |= released;
    }

    public void AddTo(Span<Vector2> output)
    {
        var target = released ? default : targetGains;
        // A silent voice only moves on, which also ends a released one that has faded.
        if (target == default && gains.Length() < Inaudible)
        {
            Skip(output.Length);
            return;
        }
        for (var i = 0; i < output.Length && !IsOver; i++)
        {
            gains += (target - gains) * GainEasing;
            filtered += (Sample() - filtered) * filterShare;
            output[i] += filtered * gains;
            Advance(stride);
        }
    }

    void Advance(double frames)
    {
        position += frames;
        if (position < clip.Frames)
            return;
        // The overshoot is kept so that a loop stays in time: 100.5 in 100 frames becomes 0.5.
        position %= clip.Frames;
        IsOver = !loops;
    }

    Vector2 Sample()
    {
        var frame = Math.Min((int)position, clip.Frames - 1);
        // Position 2.25 blends a quarter of frame 3 into frame 2; a loop's last frame blends into
        // its first.
        var next =
            frame + 1 < clip.Frames ? frame + 1
            : loops ? 0
            : frame;
        return Vector2.Lerp(reader.FrameAt(frame), reader.FrameAt(next), (float)(position - frame)) / short.MaxValue;
    }
}
