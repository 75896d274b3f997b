/*
 * Answers a request for one player's card, taking the id from the form. Show looks among the
 * stored players first and then among the tournament's bots, refuses when neither has the id, and
 * puts the record, experience, vehicles and friendship into the answer. Clan, country, region and
 * battle totals are added when there is something to show, so a client must cope with their
 * absence.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>What a player's card shows to others.</summary>
static class PlayerCardCalls
{
    static readonly string[] Counters =
    [
        "BattlesCount",
        "MaxKillsInARow",
        "TotalShoots",
        "TotalHits",
        "OverralAccuracy",
        "TotalFrags",
        "TotalMileage",
        "TotalDeaths",
    ];

    public static void Show(Call call)
    {
        var id = call.Form.Id("playerId");
        var player =
            call.Database.FindPlayer(id)
            ?? call.Backend.Tournament.Bots.Find(id, call.Database.OpenWeek(), call.Now)
            ?? throw new Refusal();
        var facts = PlayerFacts.Of(player);
        var record = PlayerRecords.Of(call, [facts])[player.Id];
        if (call.Database.ClanOf(player.Id) is { } clan)
            record["clan"] = clan;
        call.Answer["player"] = record;
        call.Answer["experience"] = player.Experience;
        call.Answer["tanks"] = player.Vehicles.Keys;
        call.Answer["isFriend"] = call.Database.AreFriends(call.Player.Id, player.Id);
        if (facts.ShownCountry != PlayerState.UnknownCountry)
            call.Answer["country"] = facts.Country.ToUpperInvariant();
        if (!facts.HidesFlag && player.Region != PlayerState.UnknownPlace)
            call.Answer["region"] = player.Region;
        // A counter missing from the totals is answered as 0, and the names go out in camel case:
        // "BattlesCount" becomes "battlesCount".
        if (TotalsOf(player) is { } totals)
            call.Answer["battleStats"] = Counters.ToDictionary(
                JsonNamingPolicy.CamelCase.ConvertName,
                totals.GetValueOrDefault
            );
    }

    /// <summary>His own game wrote them, so they may be anything.</summary>
    static Dictionary<string, long>? TotalsOf(PlayerState player)
    {
        // Text that is not an object of whole numbers, such as one holding 12.5, raises
        // JsonException and costs the card all its totals. The JSON text null gives null without
        // an exception.
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, long>>(
                $"{player.ClientData["OverallBattleStatisticsJson"]}"
            );
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
