/*
 * Merges stored standings with the bots by Merit and numbers the result. Around fills up to
 * MostRows rows about an entrant and puts Top's first rows before them when places are skipped
 * between. The bots are passed in and added to the entrant's place, as the database does not count
 * them.
 */
using Jorvat.Server.Storage;

namespace Jorvat.Server.Scores;

/// <summary>The rows of a board that one player gets to see: the top three, then an unbroken run around his own.</summary>
static class Excerpt
{
    /// <summary>The game spends a frame on each.</summary>
    public const int MostRows = 20;
    const int TopRows = 3;
    const int RowsBehind = 8;

    public static List<(int Place, Standing Standing)> Top(
        Database database,
        Board board,
        List<Standing> bots,
        int count
    ) => Number(BestFirst(database.Best(board, count).Concat(bots)).Take(count), 1);

    public static List<(int Place, Standing Standing)> Around(
        int entrant,
        Database database,
        Board board,
        List<Standing> bots
    )
    {
        var (place, own) = database.PlaceOn(board, entrant);
        var botsByLead = bots.ToLookup(bot => bot.Merit > own.Merit);
        place += botsByLead[true].Count();

        // Near the top few rows are ahead, so more are taken from behind: 19 at place 1, but 8
        // from place 12 on.
        var behindCount = Math.Max(RowsBehind, MostRows - place);
        var behind = BestFirst(database.Behind(board, own.Merit, behindCount).Concat(botsByLead[false]))
            .Take(behindCount)
            .ToList();

        // At place 13 with 8 behind, room is 11 but 12 are ahead: three rows go to the top and
        // eight to the run, which starts at place 5. At place 12 all 11 fit.
        var room = MostRows - 1 - behind.Count;
        var hasGap = place - 1 > room;
        var aheadCount = hasGap ? room - TopRows : room;
        var ahead = BestFirst(database.Ahead(board, own.Merit, aheadCount).Concat(botsByLead[true]))
            .TakeLast(aheadCount)
            .ToList();

        var run = Number([.. ahead, own, .. behind], place - ahead.Count);
        return hasGap ? [.. Top(database, board, bots, TopRows), .. run] : run;
    }

    static IEnumerable<Standing> BestFirst(IEnumerable<Standing> standings) =>
        standings.OrderByDescending(standing => standing.Merit);

    static List<(int, Standing)> Number(IEnumerable<Standing> standings, int firstPlace) =>
        [.. standings.Select((standing, index) => (firstPlace + index, standing))];
}
