namespace Jorvat.Game.Controls;

/// <summary>Smooths a jittery signal by the median of its last four samples.</summary>
public sealed class RunningMedian
{
    readonly float[] samples = new float[4];
    int added;

    public void Clear() => added = 0;

    public float Add(float sample)
    {
        samples[added++ % samples.Length] = sample;
        Span<float> sorted = stackalloc float[Math.Min(added, samples.Length)];
        samples.AsSpan(0, sorted.Length).CopyTo(sorted);
        sorted.Sort();
        return sorted[sorted.Length / 2];
    }
}
