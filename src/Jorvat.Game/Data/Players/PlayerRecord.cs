using Jorvat.Game.Clans;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Data;

/// <summary>
/// What the backend last said of a player. Every <see cref="Player"/> that was read under one id shares it, so an answer
/// that names him renews him wherever he is shown.
/// </summary>
sealed class PlayerRecord
{
    static readonly Dictionary<int, PlayerRecord> Known = [];

    public string NickName = "";
    public int Score;
    public long LastActivityTimestamp;
    public bool IsVip;
    public Social? Social;
    public Clan? Clan;

    /// <summary>Without an id it is nobody's, and shared with nobody.</summary>
    public static PlayerRecord Of(int id)
    {
        if (id == 0)
            return new();
        if (!Known.TryGetValue(id, out var record))
            Known[id] = record = new();
        return record;
    }
}
