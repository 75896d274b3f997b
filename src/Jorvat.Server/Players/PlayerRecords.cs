using Jorvat.Server.Calls;
using Jorvat.Server.Scores;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>Writes players in the form in which every list, message and card names them to the client.</summary>
static class PlayerRecords
{
    /// <summary>The records by id, from a fixed number of queries. An id that is nobody's is left out.</summary>
    public static Dictionary<int, Dictionary<string, object?>> Of(Call call, IEnumerable<int> ids) =>
        Of(call, call.Database.FactsOf(ids).Values);

    public static Dictionary<int, Dictionary<string, object?>> Of(Call call, IEnumerable<PlayerFacts> players)
    {
        var records = players.ToDictionary(player => player.Id, player => Write(player, call.Now));
        foreach (var (player, network, uid) in call.Database.NetworkAccountsOf(records.Keys))
            records[player][network] = uid;
        foreach (var (player, clan) in call.Database.ClansOf(records.Keys))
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
            ["lastActiveTime"] = player.LastActive,
            ["isVip"] = now.Unix < player.VipUntil,
        };
}
