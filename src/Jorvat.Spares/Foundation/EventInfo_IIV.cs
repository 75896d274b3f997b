namespace Jorvat.Spares.Foundation;

/// <summary>Two integers and a vector; no id range carries it to other players.</summary>
public sealed class EventInfo_IIV(int int1 = 0, int int2 = 0, Vector3 vector = default) : EventInfo
{
    public const int SIZE = 20;

    public int int1 = int1;
    public int int2 = int2;
    public Vector3 vector = vector;

    protected override void Write(BinaryWriter writer)
    {
        writer.Write(int1);
        writer.Write(int2);
        writer.Write(vector);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadInt32();
        int2 = reader.ReadInt32();
        vector = reader.ReadVector3();
    }
}
