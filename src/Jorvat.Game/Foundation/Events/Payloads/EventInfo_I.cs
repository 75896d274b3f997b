/*
 * Carries one integer in four bytes, for ids below 10 and for 200 to 299.
 */
namespace Jorvat.Game.Foundation;

/// <summary>One integer.</summary>
public sealed class EventInfo_I(int int1 = 0) : EventInfo
{
    public int int1 = int1;

    public override string ToString() => $"EventInfo_I: int1 = {int1}";

    protected override void Write(BinaryWriter writer) => writer.Write(int1);

    protected override void Read(BinaryReader reader) => int1 = reader.ReadInt32();
}
