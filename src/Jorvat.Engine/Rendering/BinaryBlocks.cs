/*
 * Copies unmanaged values to and from a stream byte for byte, so reader and writer must agree on
 * the type, its layout and the byte order. Arrays carry their element count in front, and optional
 * assets a flag.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Jorvat.Engine.Rendering;

/// <summary>Stores plain structures, and arrays of them, as they lie in memory.</summary>
static class BinaryBlocks
{
    const int MaxBlockBytes = 256 << 20;

    public static void WriteRaw<T>(this BinaryWriter writer, T value)
        where T : unmanaged => writer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public static T ReadRaw<T>(this BinaryReader reader)
        where T : unmanaged
    {
        T value = default;
        // Fills the value in place, and throws if the stream ends first.
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(new Span<T>(ref value)));
        return value;
    }

    public static void WriteBlock<T>(this BinaryWriter writer, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }

    public static T[] ReadBlock<T>(this BinaryReader reader)
        where T : unmanaged
    {
        int count = reader.ReadInt32();
        // Checked before allocating, so a corrupt count cannot demand a huge array. Dividing the
        // limit avoids an overflowing product: 16-byte elements allow 268435456 / 16 = 16777216 of
        // them.
        if (count < 0 || count > MaxBlockBytes / Unsafe.SizeOf<T>())
            throw new InvalidDataException($"A block cannot hold {count} values.");
        var values = new T[count];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    public static void WriteOptional<T>(this BinaryWriter writer, T? asset)
        where T : class, IAsset<T>
    {
        // A null asset is stored as this flag alone, and ReadOptional then reads nothing further.
        writer.Write(asset is not null);
        asset?.Write(writer);
    }

    public static T? ReadOptional<T>(this BinaryReader reader)
        where T : class, IAsset<T> => reader.ReadBoolean() ? T.Read(reader) : null;
}
