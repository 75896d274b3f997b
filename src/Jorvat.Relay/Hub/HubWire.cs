using Jorvat.Relay.Wire;

namespace Jorvat.Relay.Hub;

/// <summary>The buffer in which a hub builds its notices, and its check of the values it passes on.</summary>
sealed class HubWire
{
    readonly WireWriter writer = new();
    readonly ValueCodec codec = new() { SkipsCustomContent = true };

    public WireWriter Notice(NoticeKind kind) => writer.Clear().Byte((byte)kind);

    public WireWriter Notice(NoticeKind kind, HubGuest sender) => Notice(kind).Int(sender.Number);

    /// <summary>Reads one value, so that a damaged one costs its sender the connection and reaches nobody.</summary>
    public ReadOnlySpan<byte> CheckedValue(ref WireReader reader)
    {
        var value = reader.Block();
        codec.Decode(value);
        return value;
    }

    public Dictionary<string, byte[]> CheckedProperties(ref WireReader reader)
    {
        var properties = new Dictionary<string, byte[]>();
        for (var left = reader.Count(RelayProtocol.MaxItems); left > 0; left--)
            properties[reader.Text()] = CheckedValue(ref reader).ToArray();
        return properties;
    }
}
