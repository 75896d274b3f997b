namespace Jorvat.Tests.Presentation;

/// <summary>Records and measures what the mixer puts out. For use inside a client.</summary>
static class Ear
{
    const int SnippetLength = 4096;

    static float[] Heard => [.. Mixer.Recording!.Select(sample => sample.X)];

    public static void Listen() => Mixer.Recording = [];

    public static float Peak(float[]? samples = null) => (samples ?? Heard).Max(MathF.Abs);

    public static float Loudness(float[]? samples = null) =>
        MathF.Sqrt((samples ?? Heard).Average(sample => sample * sample));

    /// <summary>The best correlation of the clip's stretch from that second with any stretch of the recording: 1 is that clip alone.</summary>
    public static float Likeness(AudioClip clip, float from = 0)
    {
        var heard = Heard;
        float[] snippet =
        [
            .. Enumerable
                .Range(0, SnippetLength)
                .Select(i => (float)clip.Samples[(int)((from + (double)i / Mixer.SampleRate) * clip.SampleRate)]),
        ];
        float energy = Dot(snippet, snippet),
            best = 0;
        for (var start = 0; start + SnippetLength <= heard.Length; start += 2)
        {
            var stretch = heard.AsSpan(start, SnippetLength);
            best = MathF.Max(best, Dot(snippet, stretch) / MathF.Sqrt(energy * Dot(stretch, stretch) + 1));
        }
        return best;
    }

    static float Dot(ReadOnlySpan<float> a, ReadOnlySpan<float> b)
    {
        var sum = Vector<float>.Zero;
        for (var i = 0; i < a.Length; i += Vector<float>.Count)
            sum += new Vector<float>(a[i..]) * new Vector<float>(b[i..]);
        return Vector.Sum(sum);
    }
}
