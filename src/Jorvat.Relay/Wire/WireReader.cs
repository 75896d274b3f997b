/*
 * A cursor over a span of bytes. Rest is what is still unread, and every read ends in Take, which
 * cuts its bytes off the front. The bytes do not say which field they belong to, so reads must
 * follow the order of the writes. Pass the reader by ref, since a copy would move on alone.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Unicode;

namespace Jorvat.Relay.Wire;

/// <summary>Reads what <see cref="WireWriter"/> wrote and trusts none of it: every fault is a <see cref="BadDataException"/>.</summary>
public ref struct WireReader(ReadOnlySpan<byte> bytes)
{
    public ReadOnlySpan<byte> Rest { get; private set; } = bytes;

    public byte Byte() => Take(1)[0];

    public bool Bool() => Byte() != 0;

    /// <summary>
    /// The cast drops the high bits, so a number outside the range no longer equals itself:
    /// 2147483648 would turn negative and is refused.
    /// </summary>
    public int Int() => Long() is var value && value == (int)value ? (int)value : throw Bad("A number is too large.");

    /// <summary>
    /// Collects seven bits at a time, lowest first, until a byte below 0x80, then unfolds the sign:
    /// 0x81 0x01 gives 129, which is odd and becomes 64 ^ -1 = -65.
    /// </summary>
    public long Long()
    {
        ulong value = 0;
        // Shifts 0 to 63 allow ten bytes, enough for 64 bits.
        for (var shift = 0; shift < 64; shift += 7)
        {
            var next = Byte();
            value |= (ulong)(next & 0x7F) << shift;
            if (next < 0x80)
                return (long)(value >> 1) ^ -(long)(value & 1);
        }
        throw Bad("A number does not end.");
    }

    /// <summary>The length of what follows, checked against the bytes left before anything is allocated for it.</summary>
    public int Count(int most = int.MaxValue) =>
        Int() is var count and >= 0 && count <= Math.Min(most, Rest.Length) ? count : throw Bad("A length is wrong.");

    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(sizeof(float)));

    public double Double() => BinaryPrimitives.ReadDoubleLittleEndian(Take(sizeof(double)));

    public Vector2 Vector2() => new(Finite(), Finite());

    public Vector3 Vector3() => new(Finite(), Finite(), Finite());

    public Quaternion Quaternion() => new(Finite(), Finite(), Finite(), Finite());

    /// <summary>
    /// The limit counts bytes, not characters. Validity is checked first because GetString would
    /// quietly replace broken sequences.
    /// </summary>
    public string Text(int mostBytes = RelayProtocol.MaxNameBytes) =>
        Take(Count(mostBytes)) is var text && Utf8.IsValid(text)
            ? Encoding.UTF8.GetString(text)
            : throw Bad("A text is not UTF-8.");

    public string[] Texts()
    {
        // Each text takes at least its length byte, so a count above the bytes left cannot be
        // honest.
        var texts = new string[Count(RelayProtocol.MaxListLength)];
        for (var i = 0; i < texts.Length; i++)
            texts[i] = Text();
        return texts;
    }

    /// <summary>
    /// A slice of the message itself, not a copy; whoever keeps it must copy it.
    /// </summary>
    public ReadOnlySpan<byte> Block() => Take(Count());

    /// <summary>A member of an enumeration that is one byte wide.</summary>
    public T Choice<T>()
        where T : struct, Enum =>
        Unsafe.BitCast<byte, T>(Byte()) is var choice && Enum.IsDefined(choice) ? choice : throw Bad("Unknown choice.");

    public readonly void ExpectEnd()
    {
        if (!Rest.IsEmpty)
            throw Bad("Bytes are left over.");
    }

    float Finite() => Float() is var value && float.IsFinite(value) ? value : throw Bad("A vector is not finite.");

    ReadOnlySpan<byte> Take(int count)
    {
        // Slicing too far would throw ArgumentOutOfRangeException, which is not what callers
        // expect from bad data.
        if (count > Rest.Length)
            throw Bad("The message ends too early.");
        var taken = Rest[..count];
        Rest = Rest[count..];
        return taken;
    }

    static BadDataException Bad(string message) => new(message);
}
