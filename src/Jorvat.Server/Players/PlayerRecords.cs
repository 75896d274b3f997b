using Jorvat.Server.Calls;
using Jorvat.Server.Scores;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>Writes players in the form in which every list, message and card names them to the client.</summary>
static class PlayerRecords
{
    /// <summary>Seconds by which a clock may be corrected without anybody noticing.</summary>
    const int Leeway = 60;

    /// <summary>The records by id, from a fixed number of queries. An id that is nobody's is left out.</summary>
    public static Dictionary<int, Dictionary<string, object?>> Of(Call call, IEnumerable<int> ids) =>
        Of(call, call.Database.FactsOf(ids).Values);

    public static Dictionary<int, Dictionary<string, object?>> Of(Call call, IEnumerable<PlayerFacts> players) =>
        Of(call.Database, players, call.Now);

    public static Dictionary<int, Dictionary<string, object?>> Of(
        Database database,
        IEnumerable<PlayerFacts> players,
        Moment now
    )
    {
        var records = players.ToDictionary(player => player.Id, player => Write(player, now));
        foreach (var (player, network, uid) in database.NetworkAccountsOf(records.Keys))
            records[player][network] = uid;
        foreach (var (player, clan) in database.ClansOf(records.Keys))
            records[player]["clan"] = clan;
        foreach (var bot in records.Keys.Where(RankedBots.IsBot))
            records[bot]["isBot"] = true;
        return records;
    }

    static Dictionary<string, object?> Write(PlayerFacts player, Moment now) =>
        new()
        {
            ["id"] = player.Id,
            ["nickName"] = player.NickName,
            ["score"] = player.Experience,
            // A later time is a wrong clock's, and would show him online until it comes.
            ["lastActiveTime"] = player.LastActive <= now.Unix + Leeway ? player.LastActive : 0,
            ["isVip"] = now.Unix < player.VipUntil,
        };
}
