/*
 * Carries one vector as an event's payload, written as three floats and read back in the same
 * order.
 */
namespace Jorvat.Game.Foundation;

/// <summary>A vector.</summary>
public sealed class EventInfo_V(Vector3 vector = default) : EventInfo
{
    public Vector3 vector = vector;

    protected override void Write(BinaryWriter writer) => writer.Write(vector);

    protected override void Read(BinaryReader reader) => vector = reader.ReadVector3();
}
