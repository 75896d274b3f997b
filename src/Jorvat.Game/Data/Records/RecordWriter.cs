/*
 * Appends fields to one growing buffer, each method passing through Bytes and returning the writer
 * so that calls chain. No names or types are written, so RecordReader must ask for the same fields
 * in the same order.
 */
using System.Buffers.Binary;
using System.Text;

namespace Jorvat.Game.Data;

/// <summary>Writes the big-endian fields of the records that travel between players.</summary>
public sealed class RecordWriter
{
    readonly List<byte> written = [];

    public RecordWriter Int(int value)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32BigEndian(bytes, value);
        return Bytes(bytes);
    }

    public RecordWriter Float(float value) => Int(BitConverter.SingleToInt32Bits(value));

    public RecordWriter Bool(bool value) => Int(value ? 1 : 0);

    public RecordWriter Text(string? value)
    {
        // The length counts bytes, not characters: "é" is written as 2 and two bytes. Null reads
        // back as empty text.
        var bytes = Encoding.UTF8.GetBytes(value ?? "");
        return Int(bytes.Length).Bytes(bytes);
    }

    public RecordWriter Bytes(ReadOnlySpan<byte> bytes)
    {
        written.AddRange(bytes);
        return this;
    }

    public byte[] ToArray() => [.. written];
}
