/*
 * Appends numbers, texts and blocks to one growing array. Every write ends in Reserve, which moves
 * Length on and hands out the span to fill. The methods return the writer itself, so a chain of
 * calls reads in the order of the bytes, the order WireReader must follow.
 */
using System.Buffers.Binary;
using System.Text;

namespace Jorvat.Relay.Wire;

/// <summary>Builds a message in a buffer that is used again and again.</summary>
public sealed class WireWriter
{
    byte[] buffer = new byte[256];

    public int Length { get; private set; }
    /// <summary>
    /// A view of the live buffer: writing after Clear overwrites it, so copy what must last, as
    /// ValueCodec.Encode does.
    /// </summary>
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, Length);

    public WireWriter Clear()
    {
        Length = 0;
        return this;
    }

    public WireWriter Byte(byte value)
    {
        Reserve(1)[0] = value;
        return this;
    }

    public WireWriter Bool(bool value) => Byte(value ? (byte)1 : (byte)0);

    /// <summary>
    /// The same bytes as for a long, so only the reader's side decides the width.
    /// </summary>
    public WireWriter Int(int value) => Long(value);

    /// <summary>Seven bits to a byte with the sign in the lowest bit, so small numbers take one byte.</summary>
    public WireWriter Long(long value)
    {
        // The shift by 63 gives 0 or all ones, which folds negatives in between the positives: 0,
        // -1, 1 become 0, 1, 2. So -64 becomes 127 and takes one byte, while 64 becomes 128 and
        // takes two, 0x80 0x01.
        var rest = (ulong)((value << 1) ^ (value >> 63));
        for (; rest >= 0x80; rest >>= 7)
            Byte((byte)(rest | 0x80));
        return Byte((byte)rest);
    }

    public WireWriter Float(float value)
    {
        BinaryPrimitives.WriteSingleLittleEndian(Reserve(sizeof(float)), value);
        return this;
    }

    public WireWriter Double(double value)
    {
        BinaryPrimitives.WriteDoubleLittleEndian(Reserve(sizeof(double)), value);
        return this;
    }

    public WireWriter Vector2(Vector2 value) => Finite(value.X).Finite(value.Y);

    public WireWriter Vector3(Vector3 value) => Finite(value.X).Finite(value.Y).Finite(value.Z);

    public WireWriter Quaternion(Quaternion value) => Finite(value.X).Finite(value.Y).Finite(value.Z).Finite(value.W);

    public WireWriter Text(string value)
    {
        // Bytes, not characters, as the reader takes that many bytes.
        var length = Encoding.UTF8.GetByteCount(value);
        Encoding.UTF8.GetBytes(value, Int(length).Reserve(length));
        return this;
    }

    public WireWriter Texts(IReadOnlyCollection<string> values)
    {
        Int(values.Count);
        foreach (var value in values)
            Text(value);
        return this;
    }

    /// <summary>Bytes behind their count.</summary>
    public WireWriter Block(ReadOnlySpan<byte> bytes) => Int(bytes.Length).Raw(bytes);

    /// <summary>
    /// Writes no length, so the reader must know by other means where these bytes end.
    /// </summary>
    public WireWriter Raw(ReadOnlySpan<byte> bytes)
    {
        bytes.CopyTo(Reserve(bytes.Length));
        return this;
    }

    WireWriter Finite(float value) =>
        float.IsFinite(value) ? Float(value) : throw new ArgumentException("Only finite vectors can be sent.");

    Span<byte> Reserve(int count)
    {
        // Doubling keeps copies rare, and a larger need wins: with 250 of 256 bytes used, 400 more
        // make the buffer 650, not 512.
        if (Length + count > buffer.Length)
            Array.Resize(ref buffer, Math.Max(buffer.Length * 2, Length + count));
        Length += count;
        // May still hold bytes from before Clear, so the caller must fill all of it.
        return buffer.AsSpan(Length - count, count);
    }
}
