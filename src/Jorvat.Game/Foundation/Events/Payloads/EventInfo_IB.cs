/*
 * Carries an integer and a flag for ids 1200 to 1299, both as big-endian integers, so 8 bytes; any
 * flag value but zero reads as true.
 */
namespace Jorvat.Game.Foundation;

/// <summary>An integer and a flag.</summary>
public sealed class EventInfo_IB(int int1 = 0, bool bool1 = false) : EventInfo
{
    public int int1 = int1;
    public bool bool1 = bool1;

    public override string ToString() => $"EventInfo_IB: int1 = {int1}, bool1 = {bool1}";

    protected override void Write(BinaryWriter writer)
    {
        writer.WriteBigEndian(int1);
        writer.WriteBigEndian(bool1 ? 1 : 0);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadBigEndian();
        bool1 = reader.ReadBigEndian() != 0;
    }
}
