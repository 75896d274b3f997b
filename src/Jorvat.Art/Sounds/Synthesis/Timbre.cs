namespace Jorvat.Art.Sounds;

/// <summary>One period of a tone, summed from the strengths of its harmonics.</summary>
sealed class Timbre(params float[] harmonics)
{
    const int Size = 4096;

    readonly float[] period =
    [
        .. Enumerable
            .Range(0, Size)
            .Select(i => harmonics.Index().Sum(part => part.Item * MathF.Sin(MathF.Tau * (part.Index + 1) * i / Size))),
    ];

    public static Timbre Pure { get; } = new(1);
    public static Timbre Mellow { get; } = new(1, 0.35f, 0.14f, 0.05f, 0.02f);
    public static Timbre Hollow { get; } = new(1, 0, 0.3f, 0, 0.15f, 0, 0.08f);
    public static Timbre Bright { get; } = new([.. Enumerable.Range(1, 16).Select(harmonic => 0.6f / harmonic)]);

    /// <summary>The phase is in periods.</summary>
    public float this[double phase] => period[(long)(phase * Size) & (Size - 1)];
}
