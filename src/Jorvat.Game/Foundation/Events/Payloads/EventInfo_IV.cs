/*
 * Carries an integer and then a vector for ids 400 to 499; Read must take them in that order.
 */
namespace Jorvat.Game.Foundation;

/// <summary>An integer and a vector.</summary>
public sealed class EventInfo_IV(int int1 = 0, Vector3 vector = default) : EventInfo
{
    public int int1 = int1;
    public Vector3 vector = vector;

    protected override void Write(BinaryWriter writer)
    {
        writer.Write(int1);
        writer.Write(vector);
    }

    protected override void Read(BinaryReader reader)
    {
        int1 = reader.ReadInt32();
        vector = reader.ReadVector3();
    }
}
