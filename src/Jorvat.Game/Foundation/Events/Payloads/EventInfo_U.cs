using Jorvat.Game.Platform;

namespace Jorvat.Game.Foundation;

/// <summary>Any number of values. To travel they must be values that the relay can encode.</summary>
public sealed class EventInfo_U(params object?[] objects) : EventInfo
{
    public object?[] objects = objects;

    public int Length => objects?.Length ?? 0;

    public object? this[int index] => objects[index];

    protected override void Write(BinaryWriter writer) => writer.Write(Multiplayer.Encode(objects));

    protected override void Read(BinaryReader reader) =>
        objects = Multiplayer.Decode(reader.ReadBytes(reader.BytesLeft())) switch
        {
            null => [],
            object?[] values => values,
            _ => throw new InvalidDataException("The payload is no array of values."),
        };
}
