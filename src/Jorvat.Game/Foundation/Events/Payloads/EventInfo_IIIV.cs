/*
 * Carries three integers and a vector for ids 600 to 699, in the writer's own byte order and the
 * same sequence both ways.
 */
namespace Jorvat.Game.Foundation;

/// <summary>Three integers and a vector.</summary>
public sealed class EventInfo_IIIV(int int1 = 0, int int2 = 0, int int3 = 0, Vector3 vector = default) : EventInfo
{
    /// <summary>
    /// Three integers and three floats: 12 + 12 = 24 bytes.
    /// </summary>
    public const int SIZE = 24;

    public int int1 = int1;
    public int int2 = int2;
    public int int3 = int3;
    public Vector3 vector = vector;

    protected override void Write(BinaryWriter writer)
    {
        writer.Write(int1);
        writer.Write(int2);
        writer.Write(int3);
        writer.Write(vector);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadInt32();
        int2 = reader.ReadInt32();
        int3 = reader.ReadInt32();
        vector = reader.ReadVector3();
    }
}
