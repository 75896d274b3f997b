/*
 * Stores unmanaged values as their raw memory, so a type's field order, padding and byte order are
 * the file format itself. Arrays and lists put an Int32 count in front. The readers of counted
 * data here go through ReadCount, which compares the count with the bytes left before anything is
 * allocated.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Jorvat.Engine.Assets;

/// <summary>Plain values, arrays and lists in the streams of assets.</summary>
public static class AssetStreams
{
    public static void WriteValue<T>(this BinaryWriter writer, T value)
        where T : unmanaged => writer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    public static T ReadValue<T>(this BinaryReader reader)
        where T : unmanaged
    {
        T value = default;
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(new Span<T>(ref value)));
        return value;
    }

    public static void WriteArray<T>(this BinaryWriter writer, ReadOnlySpan<T> values)
        where T : unmanaged
    {
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }

    public static T[] ReadArray<T>(this BinaryReader reader)
        where T : unmanaged
    {
        var values = new T[reader.ReadCount(Unsafe.SizeOf<T>())];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }

    /// <summary>An array of bytes that is seldom needed. It takes no memory if it comes from a bundle.</summary>
    public static Func<Stream> ReadLater(this BinaryReader reader)
    {
        // The asset's memory is freed once it is decoded, so the function returned here goes back
        // to the file and opens a new stream at each call.
        if (reader is AssetReader asset)
            return asset.Leave(asset.ReadCount(bytesEach: 1));
        var bytes = reader.ReadArray<byte>();
        return () => new MemoryStream(bytes);
    }

    public static void WriteList<T>(this BinaryWriter writer, IReadOnlyCollection<T> items, Action<T> write)
    {
        writer.Write(items.Count);
        foreach (var item in items)
            write(item);
    }

    /// <summary>
    /// An item's size is unknown, so the check assumes at least one byte each. Items are read
    /// strictly in sequence.
    /// </summary>
    public static T[] ReadList<T>(this BinaryReader reader, Func<T> read) =>
        [.. Enumerable.Range(0, reader.ReadCount(1)).Select(_ => read())];

    /// <summary>
    /// With 10 bytes left, a count of 5 shorts passes and 6 throws. The product is taken as long,
    /// so a huge count cannot wrap round and pass.
    /// </summary>
    static int ReadCount(this BinaryReader reader, int bytesEach)
    {
        var count = reader.ReadInt32();
        return count >= 0 && (long)count * bytesEach <= reader.BaseStream.Length - reader.BaseStream.Position
            ? count
            : throw new InvalidDataException("A count runs past the end of the data.");
    }
}
