namespace Jorvat.Game.Foundation;

/// <summary>The payload of an event without values.</summary>
public sealed class EventInfo_SimpleEvent : EventInfo
{
    protected override void Write(BinaryWriter writer) { }

    protected override void Read(BinaryReader reader) { }
}
