using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Client;

public sealed partial class RelayClient
{
    /// <summary>Changes the local player's table at once, connected or not. It travels with every join.</summary>
    public void SetOwnProperties(PropertyTable changes)
    {
        if (IsKnownToRoom)
            Publish(LocalPlayer.Shared, ofRoom: false, changes);
        else
            LocalPlayer.Properties.Merge(changes);
    }

    internal void WriteRoomProperties(RelayRoom room, PropertyTable changes)
    {
        if (InRoom && room == Room)
            Publish(room.Shared, ofRoom: true, changes);
    }

    internal void WriteRoomFlag(RelayRoom room, RoomFlag flag, bool value)
    {
        if (InRoom && room == Room)
            Send(Request(RequestKind.SetRoomFlag).Byte((byte)flag).Bool(value));
    }

    void Publish(SharedProperties table, bool ofRoom, PropertyTable changes)
    {
        Send(WriteProperties(Request(RequestKind.SetProperties).Bool(ofRoom), changes));
        table.Write(changes);
    }

    void OnProperties(RelayRoom room, RelayPlayer writer, bool ofRoom, PropertyTable changes)
    {
        (ofRoom ? room.Shared : writer.Shared).Receive(changes, isEcho: writer.IsLocal);
        if (changes.Count == 0)
            return;
        if (ofRoom)
            Listeners.Tell(listener => listener.OnRoomPropertiesUpdate(changes));
        else
            Listeners.Tell(listener => listener.OnPlayerPropertiesUpdate(writer, changes));
    }

    WireWriter WriteProperties(WireWriter request, PropertyTable properties)
    {
        request.Int(properties.Count);
        foreach (var (key, value) in properties)
            request.Text(key).Block(Codec.Encode(value));
        return request;
    }

    PropertyTable ReadProperties(ref WireReader reader)
    {
        var properties = new PropertyTable();
        for (var left = reader.Count(); left > 0; left--)
            properties[reader.Text()] = DecodeProperty(reader.Block());
        return properties;
    }

    /// <summary>A value that cannot be decoded counts as absent, or one bad property would keep everyone out of a room.</summary>
    object? DecodeProperty(ReadOnlySpan<byte> encoded)
    {
        try
        {
            return Codec.Decode(encoded);
        }
        catch (BadDataException failure)
        {
            report(failure);
            return null;
        }
    }
}
