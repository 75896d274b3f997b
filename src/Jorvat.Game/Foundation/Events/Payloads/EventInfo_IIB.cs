/*
 * Carries two integers and a flag for ids 1700 to 1799. The integers are big-endian and the flag
 * is a single byte, unlike in EventInfo_IB, so the payload takes 9 bytes.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Two integers and a flag.</summary>
public sealed class EventInfo_IIB(int int1 = 0, int int2 = 0, bool bool1 = false) : EventInfo
{
    public int int1 = int1;
    public int int2 = int2;
    public bool bool1 = bool1;

    public override string ToString() => $"EventInfo_IIB: int1 = {int1}, int2 = {int2}, bool1 = {bool1}";

    protected override void Write(BinaryWriter writer)
    {
        writer.WriteBigEndian(int1);
        writer.WriteBigEndian(int2);
        writer.Write(bool1);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadBigEndian();
        int2 = reader.ReadBigEndian();
        bool1 = reader.ReadBoolean();
    }
}
