/*
 * Carries a flag and four integers for ids 1400 to 1499; Write and Read must keep the same order.
 */
namespace Jorvat.Game.Foundation;

/// <summary>A flag and four integers.</summary>
public sealed class EventInfo_BIIII(bool bool1 = false, int int1 = 0, int int2 = 0, int int3 = 0, int int4 = 0)
    : EventInfo
{
    /// <summary>
    /// The flag travels as a whole integer, so 5 * 4 = 20 bytes.
    /// </summary>
    public const int SIZE = 20;

    public bool bool1 = bool1;
    public int int1 = int1;
    public int int2 = int2;
    public int int3 = int3;
    public int int4 = int4;

    protected override void Write(BinaryWriter writer)
    {
        writer.Write(bool1 ? 1 : 0);
        writer.Write(int1);
        writer.Write(int2);
        writer.Write(int3);
        writer.Write(int4);
    }

    protected override void Read(BinaryReader reader)
    {
        // Any number but zero reads as true.
        bool1 = reader.ReadInt32() != 0;
        int1 = reader.ReadInt32();
        int2 = reader.ReadInt32();
        int3 = reader.ReadInt32();
        int4 = reader.ReadInt32();
    }
}
