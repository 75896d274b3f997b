using Jorvat.Server.Players;
using Jorvat.Server.Scores;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The leaderboards and the weekly tournament.</summary>
static class ScoreCalls
{
    /// <summary>
    /// The name and score that the client posts are not read: players rank by what the server has paid them. Thousands who
    /// have the same score are counted one by one, so nobody else waits for it.
    /// </summary>
    public static void List(Call call)
    {
        // A host may have moved the player since his last call, which saves him now.
        var player = PlayerFacts.Of(call.Player);
        var bots = call.Backend.Tournament.Bots;
        call.ContinueAfter(
            Lane.Aside,
            () => call.Database.ReadAside(aside => new LeaderboardWriter(aside, bots, player, call.Now).Write()),
            (next, lists) => next.Answer["stats"] = lists
        );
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
