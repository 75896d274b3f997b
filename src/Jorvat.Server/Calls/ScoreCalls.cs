using Jorvat.Server.Players;
using Jorvat.Server.Scores;

namespace Jorvat.Server.Calls;

/// <summary>The leaderboards and the weekly tournament.</summary>
static class ScoreCalls
{
    /// <summary>The name and score that the client posts are not read: players rank by what the server has paid them.</summary>
    public static void List(Call call)
    {
        // A host may have moved the player since his last call.
        call.Database.SavePlayer(call.Player);
        var player = PlayerFacts.Of(call.Player);
        var bots = call.Backend.Tournament.Bots;
        call.Answer["stats"] = new LeaderboardWriter(call.Database, bots, player, call.Now).Write();
    }

    public static void TellEnd(Call call) => call.Answer["endTime"] = Week.EndOf(call.Database.OpenWeek());

    /// <summary>The options' "TournamentAwards" with the end of the open week.</summary>
    public static JsonObject AwardOptions(Call call)
    {
        var awards = JsonObject.Create((JsonElement)call.Tuning.ClientOptions["TournamentAwards"])!;
        awards["endTime"] = Week.EndOf(call.Database.OpenWeek());
        return awards;
    }
}
