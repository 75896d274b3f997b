using System.Buffers.Binary;
using System.Text;

namespace Jorvat.Game.Data;

/// <summary>Reads the big-endian fields of another player's record, trusting none of its counts.</summary>
public ref struct RecordReader(ReadOnlySpan<byte> bytes)
{
    ReadOnlySpan<byte> rest = bytes;

    /// <summary>A read went past the end; it and all later reads gave empty values.</summary>
    public bool IsMalformed { get; private set; }
    public readonly bool IsAtEnd => rest.IsEmpty;

    public int Int() => BinaryPrimitives.TryReadInt32BigEndian(Bytes(sizeof(int)), out var value) ? value : 0;

    public float Float() => BitConverter.Int32BitsToSingle(Int());

    public bool Bool() => Int() == 1;

    public string Text() => Encoding.UTF8.GetString(Bytes(Int()));

    public ReadOnlySpan<byte> Bytes(int count)
    {
        IsMalformed |= count < 0 || count > rest.Length;
        if (IsMalformed)
            return [];
        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }
}
