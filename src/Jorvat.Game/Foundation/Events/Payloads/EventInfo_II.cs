/*
 * Carries two big-endian integers, 8 bytes, for ids 300 to 399; a change of byte order or sequence
 * must be made in Write and Read alike.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Two integers.</summary>
public sealed class EventInfo_II(int int1 = 0, int int2 = 0) : EventInfo
{
    public int int1 = int1;
    public int int2 = int2;

    public override string ToString() => $"EventInfo_II: int1 = {int1}, int2 = {int2}";

    protected override void Write(BinaryWriter writer)
    {
        writer.WriteBigEndian(int1);
        writer.WriteBigEndian(int2);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadBigEndian();
        int2 = reader.ReadBigEndian();
    }
}
