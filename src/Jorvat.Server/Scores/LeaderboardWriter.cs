/*
 * Gathers a player's lists in the constructor and shapes them in Write. Each of his areas gives
 * two boards, one for the open week and one for all time, and their excerpts share one set of
 * players and records, looked up by id. Clan lists are read only during Write, by ClanRows, and
 * hold no bots.
 */
using Jorvat.Server.Clans;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Scores;

/// <summary>Writes all lists that concern a player, by period and kind of area. A player in several is read once.</summary>
sealed class LeaderboardWriter
{
    readonly Database database;
    readonly int week;
    readonly Dictionary<Board, List<(int Place, Standing Standing)>> excerpts = [];
    readonly Dictionary<int, PlayerFacts> players;
    readonly Dictionary<int, Dictionary<string, object?>> records;
    readonly int? ownClan;

    public LeaderboardWriter(Database database, RankedBots bots, PlayerFacts player, Moment now)
    {
        this.database = database;
        week = database.OpenWeek();
        ownClan = database.ClanIdOf(player.Id);
        foreach (var area in Board.AreasOf(player))
        foreach (var board in new Board[] { new(week, area), new(Board.AllTime, area) })
            excerpts[board] = Excerpt.Around(player.Id, database, board, bots.On(board, week, now));

        var ids = excerpts.Values.SelectMany(rows => rows).Select(row => row.Standing.Id).ToHashSet();
        players = database.FactsOf(ids);
        foreach (var id in ids.Where(RankedBots.IsBot))
            players[id] = PlayerFacts.Of(bots.Find(id, week, now)!);
        // Must follow the loop that adds the bots, since PlayerRows looks up a record for each row
        // whose id is in players.
        records = PlayerRecords.Of(database, players.Values, now);
    }

    public object Write() => new { Week = ListsOf(week), AllTime = ListsOf(Board.AllTime) };

    /// <summary>
    /// The kind can serve as the key because a player has at most one area of each kind.
    /// </summary>
    Dictionary<string, Listing> ListsOf(int period)
    {
        var lists = excerpts
            .Keys.Where(board => board.Period == period)
            .ToDictionary(board => board.Kind, board => new Listing(board.Name, [.. PlayerRows(board)]));
        lists[Board.Clans] = new("", [.. ClanRows(new(period, Board.Clans))]);
        return lists;
    }

    /// <summary>
    /// A row whose player was not found is dropped, and the others keep their places. Each row
    /// copies the record, as the same player may stand in several lists with another score and
    /// place.
    /// </summary>
    IEnumerable<object> PlayerRows(Board board) =>
        excerpts[board]
            .Where(row => players.ContainsKey(row.Standing.Id))
            .Select(row => new Dictionary<string, object?>(records[row.Standing.Id])
            {
                ["score"] = row.Standing.Score,
                ["place"] = row.Place,
                ["countryCode"] = players[row.Standing.Id].ShownCountry,
            });

    /// <summary>
    /// A player without a clan gets the top 20 instead of a run around his own.
    /// </summary>
    IEnumerable<ClanRecord> ClanRows(Board board)
    {
        var rows = ownClan is { } own
            ? Excerpt.Around(own, database, board, [])
            : Excerpt.Top(database, board, [], Excerpt.MostRows);
        var clans = database.FindUnrankedClans(rows.Select(row => row.Standing.Id));
        return rows.Where(row => clans.ContainsKey(row.Standing.Id))
            .Select(row => clans[row.Standing.Id] with { Place = row.Place, Score = (int)row.Standing.Score });
    }

    sealed record Listing(string Name, object[] LeaderBoard);
}
