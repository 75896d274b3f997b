/*
 * Carries two integers and a double for ids 1000 to 1099. Only the integers are big-endian; the
 * double keeps the writer's own form, making 16 bytes.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Two integers and a double.</summary>
public sealed class EventInfo_IID(int int1 = 0, int int2 = 0, double dbl1 = 0) : EventInfo
{
    public int int1 = int1;
    public int int2 = int2;
    public double dbl1 = dbl1;

    protected override void Write(BinaryWriter writer)
    {
        writer.WriteBigEndian(int1);
        writer.WriteBigEndian(int2);
        writer.Write(dbl1);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadBigEndian();
        int2 = reader.ReadBigEndian();
        dbl1 = reader.ReadDouble();
    }
}
