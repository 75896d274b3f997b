/*
 * Carries four integers and a vector for ids 1300 to 1399. The integers use the writer's own byte
 * order, not the big-endian one of EventInfo_IIII.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Four integers and a vector.</summary>
public sealed class EventInfo_IIIIV(int int1 = 0, int int2 = 0, int int3 = 0, int int4 = 0, Vector3 vector = default)
    : EventInfo
{
    /// <summary>
    /// Four integers and three floats: 16 + 12 = 28 bytes.
    /// </summary>
    public const int SIZE = 28;

    public int int1 = int1;
    public int int2 = int2;
    public int int3 = int3;
    public int int4 = int4;
    public Vector3 vector = vector;

    protected override void Write(BinaryWriter writer)
    {
        writer.Write(int1);
        writer.Write(int2);
        writer.Write(int3);
        writer.Write(int4);
        writer.Write(vector);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadInt32();
        int2 = reader.ReadInt32();
        int3 = reader.ReadInt32();
        int4 = reader.ReadInt32();
        vector = reader.ReadVector3();
    }
}
