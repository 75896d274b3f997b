namespace Jorvat.Art.Sounds;

sealed partial class Wave
{
    const float Flat = 0.707f;

    /// <summary>Samples between two readings of a moving cutoff.</summary>
    const int CutoffStride = 16;

    // Lengths in samples without common factors, so that the echoes never line up into a note.
    static readonly int[] Echoes = [809, 941, 1069, 1193, 1327, 1487];
    static readonly int[] Diffusers = [163, 251, 409];

    public Wave LowPass(float hertz) => LowPass(_ => hertz);

    public Wave LowPass(Func<float, float> hertz) => Filter(hertz, Flat, Vector3.UnitX);

    public Wave BandPass(float hertz, float sharpness) => BandPass(_ => hertz, sharpness);

    public Wave BandPass(Func<float, float> hertz, float sharpness) => Filter(hertz, sharpness, Vector3.UnitY);

    public Wave HighPass(float hertz) => Filter(_ => hertz, Flat, Vector3.UnitZ);

    /// <summary>Adds the ring of a space, and lets the end die away.</summary>
    public Wave InRoom(float share, float ringSeconds) =>
        Add(Reverberation(ringSeconds), share, 0).Faded(0.0005f, Seconds / 4);

    /// <summary>The ring alone. Two with different offsets make a left and a right side.</summary>
    public Wave Reverberation(float ringSeconds, int offset = 0)
    {
        var ring = new Wave(0) { Samples = new float[Samples.Length] };
        foreach (var length in Echoes)
            AddEchoes(ring.Samples, length + offset, ringSeconds);
        foreach (var length in Diffusers)
            Diffuse(ring.Samples, length + offset);
        return ring;
    }

    static void Diffuse(float[] samples, int length)
    {
        var line = new float[length];
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 < length ? at + 1 : 0)
        {
            var fed = samples[i] + line[at] / 2;
            samples[i] = line[at] - fed / 2;
            line[at] = fed;
        }
    }

    void AddEchoes(float[] ring, int length, float ringSeconds)
    {
        // Keeps the line out of the subnormal numbers, which are a hundred times slower.
        const float floor = 1e-12f;
        var feedback = MathF.Pow(0.001f, length / (ringSeconds * Rate));
        float[] line = new float[length],
            samples = Samples;
        float dulled = 0;
        for (int i = 0, at = 0; i < ring.Length; i++, at = at + 1 < length ? at + 1 : 0)
        {
            dulled += (line[at] - dulled) * 0.55f;
            line[at] = samples[i] + dulled * feedback + floor;
            ring[i] += dulled / Echoes.Length;
        }
    }

    /// <summary>A two-pole filter that stays stable while its cutoff moves; the mix weighs its low, band and high outputs.</summary>
    Wave Filter(Func<float, float> hertz, float sharpness, Vector3 mix)
    {
        float damping = 1 / sharpness,
            gain = 0,
            first = 0,
            second = 0;
        var samples = Samples;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % CutoffStride == 0)
                gain = MathF.Tan(MathF.PI * MathF.Min(hertz((float)i / Rate) / Rate, 0.45f));
            var high = (samples[i] - (damping + gain) * first - second) / (1 + gain * (damping + gain));
            var band = gain * high + first;
            var low = gain * band + second;
            (first, second) = (band + gain * high, low + gain * band);
            samples[i] = low * mix.X + band * mix.Y + high * mix.Z;
        }
        return this;
    }
}
