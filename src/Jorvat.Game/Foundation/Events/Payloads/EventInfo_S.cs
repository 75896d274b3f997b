/*
 * Carries one text for ids 700 to 799, through the paired WriteCounted and ReadCounted.
 */
namespace Jorvat.Game.Foundation;

/// <summary>A text.</summary>
public sealed class EventInfo_S(string str1 = "") : EventInfo
{
    public string str1 = str1;

    protected override void Write(BinaryWriter writer) => writer.WriteCounted(str1);

    protected override void Read(BinaryReader reader) => str1 = reader.ReadCounted();
}
