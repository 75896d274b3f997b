namespace Jorvat.Spares.Foundation;

/// <summary>A flat vector; no id range carries it to other players.</summary>
public sealed class EventInfo_V2(Vector2 vector = default) : EventInfo
{
    public Vector2 vector = vector;

    protected override void Write(BinaryWriter writer) => writer.Write(vector);

    protected override void Read(BinaryReader reader) => vector = reader.ReadVector2();
}
