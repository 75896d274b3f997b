namespace Jorvat.Engine.Assets;

/// <summary>One line of a bundle's index. The offset counts from the end of the index.</summary>
readonly record struct BundleEntry(string Name, string Type, int Offset, int Length, uint Checksum)
{
    /// <summary>The first bytes of every bundle; the last of them is the version of the format.</summary>
    public const uint Signature = 0x01_42_56_4A;

    public static uint ChecksumOf(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        for (; bytes.Length >= sizeof(ulong); bytes = bytes[sizeof(ulong)..])
            sum = BitOperations.Crc32C(sum, BitConverter.ToUInt64(bytes));
        foreach (var last in bytes)
            sum = BitOperations.Crc32C(sum, last);
        return sum;
    }

    public static BundleEntry Read(BinaryReader reader) =>
        new(reader.ReadString(), reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadUInt32());

    public void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(Type);
        writer.Write(Offset);
        writer.Write(Length);
        writer.Write(Checksum);
    }
}
