/*
 * Carries four big-endian integers, 16 bytes, for ids 800 to 899. The bytes hold no field names,
 * so a value is known by its place alone, and Write and Read must list them in the same order.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Four integers.</summary>
public sealed class EventInfo_IIII(int int1 = 0, int int2 = 0, int int3 = 0, int int4 = 0) : EventInfo
{
    public int int1 = int1;
    public int int2 = int2;
    public int int3 = int3;
    public int int4 = int4;

    public override string ToString() => $"EventInfo_IIII: int1 = {int1}, int2 = {int2}, int3 = {int3}, int4 = {int4} ";

    protected override void Write(BinaryWriter writer)
    {
        writer.WriteBigEndian(int1);
        writer.WriteBigEndian(int2);
        writer.WriteBigEndian(int3);
        writer.WriteBigEndian(int4);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadBigEndian();
        int2 = reader.ReadBigEndian();
        int3 = reader.ReadBigEndian();
        int4 = reader.ReadBigEndian();
    }
}
