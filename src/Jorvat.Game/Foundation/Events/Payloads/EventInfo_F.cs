namespace Jorvat.Game.Foundation;

/// <summary>A float; no id range carries it to other players.</summary>
public sealed class EventInfo_F(float float1 = 0) : EventInfo
{
    public float float1 = float1;

    public override string ToString() => $"EventInfo_F: float1 = {float1}";

    protected override void Write(BinaryWriter writer) => writer.Write(float1);

    protected override void Read(BinaryReader reader) => float1 = reader.ReadSingle();
}
