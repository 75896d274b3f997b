using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Economy;

/// <summary>The days after a purchase in which a player sees only the adverts that he asks for.</summary>
static class AdvertBreak
{
    const string Section = "AdsServices";
    const string DaysKey = "freeAdsDays";

    /// <summary>As in the client, the later service's number of days holds.</summary>
    static readonly string[] Services = ["VideoAds", "Mediation"];
    static readonly string[] Places = ["beforeBattle", "afterBattle", "onQuit"];

    public static void ApplyTo(Dictionary<string, object> options, PlayerState player, Moment now)
    {
        if (
            player.LastPurchase == 0
            || options.GetValueOrDefault(Section) is not JsonElement { ValueKind: JsonValueKind.Object } section
        )
            return;

        var quiet = JsonObject.Create(section)!;
        var days = 0;
        foreach (var service in Services.Select(name => quiet[name]).OfType<JsonObject>())
        {
            if (int.TryParse($"{service[DaysKey]}", out var promised))
                days = promised;
            Array.ForEach(Places, place => service[place] = false);
        }
        if (now.Unix < player.LastPurchase + (long)days * Moment.SecondsPerDay)
            options[Section] = quiet;
    }
}
