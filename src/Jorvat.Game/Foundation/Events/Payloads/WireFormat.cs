using System.Buffers.Binary;
using System.Text;

namespace Jorvat.Game.Foundation;

/// <summary>The byte forms that payloads need beyond the little-endian numbers of the binary reader and writer.</summary>
public static class WireFormat
{
    public static byte[] Bytes(Action<BinaryWriter> write)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        write(writer);
        return stream.ToArray();
    }

    public static BinaryReader Reader(byte[] bytes, int start = 0) =>
        new(new MemoryStream(bytes, start, bytes.Length - start));

    public static void WriteBigEndian(this BinaryWriter writer, int value) =>
        writer.Write(BinaryPrimitives.ReverseEndianness(value));

    public static int ReadBigEndian(this BinaryReader reader) => BinaryPrimitives.ReverseEndianness(reader.ReadInt32());

    public static void Write(this BinaryWriter writer, Vector2 vector)
    {
        writer.Write(vector.X);
        writer.Write(vector.Y);
    }

    public static void Write(this BinaryWriter writer, Vector3 vector)
    {
        writer.Write(vector.X);
        writer.Write(vector.Y);
        writer.Write(vector.Z);
    }

    public static Vector2 ReadVector2(this BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle());

    public static Vector3 ReadVector3(this BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    /// <summary>Writes a text as its UTF-8 byte count and its bytes.</summary>
    public static void WriteCounted(this BinaryWriter writer, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    public static string ReadCounted(this BinaryReader reader)
    {
        // The count comes from another player, so it is checked before anything is allocated for it.
        var count = reader.ReadInt32();
        if (count < 0 || count > reader.BytesLeft())
            throw new EndOfStreamException($"A text claims {count} bytes, but {reader.BytesLeft()} are left.");
        return Encoding.UTF8.GetString(reader.ReadBytes(count));
    }

    public static int BytesLeft(this BinaryReader reader) =>
        (int)(reader.BaseStream.Length - reader.BaseStream.Position);
}
