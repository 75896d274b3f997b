/*
 * Holds a sound either as samples in memory or, when streamed, as a SampleFile marking where they
 * stand in the bundle's file. Read and Stream both rely on the order set by Write: name, sample
 * count, samples, rate, channels. ClipReader looks at Streamed to decide where to fetch frames.
 */
using Jorvat.Engine.Assets;
using Jorvat.Engine.Mathematics;
using NVorbis;

namespace Jorvat.Engine.Audio;

/// <summary>A sound as 16-bit samples, with one channel or two interleaved.</summary>
public sealed class AudioClip(string name, short[] samples, int sampleRate, int channels = 1) : IAsset<AudioClip>
{
    public string Name => name;

    /// <summary>Empty in a streamed clip.</summary>
    public short[] Samples => samples;
    public int SampleRate => sampleRate;
    public int Channels => channels;
    /// <summary>
    /// A frame is one sample for each channel, so 6 stereo samples make 3 frames. Stream sets this
    /// itself, since its sample array is empty.
    /// </summary>
    public int Frames { get; private init; } = samples.Length / channels;

    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / sampleRate;

    internal SampleFile? Streamed { get; private init; }

    /// <summary>A clip that stays in its bundle and is read as it plays: for music, which takes megabytes a track.</summary>
    public static AudioClip Stream(Bundle bundle, string name) =>
        bundle.ReadInPlace(
            name,
            (path, reader) =>
            {
                var title = reader.ReadString();
                var count = reader.ReadInt32();
                var file = reader.BaseStream;
                // The position just behind the count is that of the first sample, so it must be
                // taken before the skip.
                var stored = new SampleFile(path, file.Position);
                // Skips the samples unread to reach the rate: a count of 1000 moves 2000 bytes.
                // Widening to long prevents overflow, and a negative count moves nothing and is
                // refused below.
                file.Position += (long)Math.Max(count, 0) * sizeof(short);
                var (rate, channels) = (reader.ReadInt32(), reader.ReadInt32());
                // The channels are checked before they divide the count. Bundle turns the
                // exception into a ContentException.
                return count > 0 && rate > 0 && channels is 1 or 2
                    ? new AudioClip(title, [], rate, channels) { Frames = count / channels, Streamed = stored }
                    : throw new InvalidDataException($"'{name}' is no sound.");
            }
        );

    /// <summary>Values beyond -1..1 are cut off.</summary>
    public static AudioClip FromFloats(string name, IEnumerable<float> samples, int sampleRate, int channels = 1) =>
        new(
            name,
            [.. samples.Select(value => (short)(Maths.Clamp(value, -1, 1) * short.MaxValue))],
            sampleRate,
            channels
        );

    public static AudioClip FromOgg(string name, Stream ogg)
    {
        using var reader = new VorbisReader(ogg, closeOnDispose: false);
        List<float> decoded = [];
        var block = new float[4096 * reader.Channels];
        // A read may fill only part of the block, so just that part is kept; 0 means the end.
        for (int read; (read = reader.ReadSamples(block, 0, block.Length)) > 0; )
            decoded.AddRange(block.AsSpan(0, read));
        // FromFloats scales to 16 bits and drops the fraction: 0.5 becomes 16383.
        return FromFloats(name, decoded, reader.SampleRate, reader.Channels);
    }

    /// <summary>
    /// Arguments are evaluated from left to right, so their order must match Write.
    /// </summary>
    public static AudioClip Read(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadArray<short>(), reader.ReadInt32(), reader.ReadInt32());

    public void Write(BinaryWriter writer)
    {
        writer.Write(name);
        writer.WriteArray<short>(samples);
        writer.Write(sampleRate);
        writer.Write(channels);
    }

    public override string ToString() => name;
}
