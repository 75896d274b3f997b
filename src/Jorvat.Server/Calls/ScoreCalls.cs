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
        var week = call.Database.OpenWeek();
        call.Answer["stats"] = new { Week = ListsOf(call, week, week), AllTime = ListsOf(call, Board.AllTime, week) };
    }

    public static void TellEnd(Call call) => call.Answer["endTime"] = Week.EndOf(call.Database.OpenWeek());

    /// <summary>The options' "TournamentAwards" with the end of the open week.</summary>
    public static JsonObject AwardOptions(Call call)
    {
        var awards = JsonObject.Create((JsonElement)call.Tuning.ClientOptions["TournamentAwards"])!;
        awards["endTime"] = Week.EndOf(call.Database.OpenWeek());
        return awards;
    }

    static Dictionary<string, object> ListsOf(Call call, int period, int week) =>
        Board
            .AreasOf(PlayerFacts.Of(call.Player))
            .Append(Board.Clans)
            .Select(area => new Board(period, area))
            .ToDictionary(
                board => board.Kind,
                object (board) =>
                    new
                    {
                        board.Name,
                        LeaderBoard = board.Area == Board.Clans ? ClanRows(call, board) : PlayerRows(call, board, week),
                    }
            );

    static List<object> PlayerRows(Call call, Board board, int week)
    {
        var bots = call.Backend.Tournament.Bots;
        var rows = Excerpt.Around(call.Player.Id, call.Database, board, bots.On(board, week, call.Now));
        var ids = rows.ConvertAll(row => row.Standing.Id);
        var players = call.Database.FactsOf(ids);
        foreach (var id in ids.Where(RankedBots.IsBot))
            players[id] = PlayerFacts.Of(bots.Find(id, week, call.Now)!);
        var records = PlayerRecords.Of(call, players.Values);
        return
        [
            .. rows.Where(row => players.ContainsKey(row.Standing.Id))
                .Select(row => new Dictionary<string, object?>(records[row.Standing.Id])
                {
                    ["score"] = row.Standing.Score,
                    ["place"] = row.Place,
                    ["countryCode"] = players[row.Standing.Id].ShownCountry,
                }),
        ];
    }

    static List<object> ClanRows(Call call, Board board)
    {
        var rows = call.Database.ClanIdOf(call.Player.Id) is { } own
            ? Excerpt.Around(own, call.Database, board, [])
            : Excerpt.Top(call.Database, board, [], Excerpt.MostRows);
        var clans = call.Database.FindClans(rows.Select(row => row.Standing.Id));
        return
        [
            .. rows.Select(row => clans[row.Standing.Id] with { Place = row.Place, Score = (int)row.Standing.Score }),
        ];
    }
}
