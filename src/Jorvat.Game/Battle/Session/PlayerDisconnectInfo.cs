using Jorvat.Game.Data;

namespace Jorvat.Game.Battle;

/// <summary>A place in the room, kept for a player who lost the connection until a time of the network clock.</summary>
public sealed record PlayerDisconnectInfo(int InnerId, float ReconnectTill, int TeamId)
{
    public static byte[] Serialize(PlayerDisconnectInfo info) =>
        new RecordWriter().Int(info.InnerId).Float(info.ReconnectTill).Int(info.TeamId).ToArray();

    public static PlayerDisconnectInfo? Deserialize(byte[] bytes)
    {
        var reader = new RecordReader(bytes);
        var info = new PlayerDisconnectInfo(reader.Int(), reader.Float(), reader.Int());
        return reader.IsMalformed ? null : info;
    }
}
