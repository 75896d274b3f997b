/*
 * Keeps the boards of players and clans, with one row in scores for each entrant, area and period.
 * Enter inserts a row, the triggers count it in score_bands, and the places view adds up both
 * tables for PlaceOn. Enter does not replace, so the old row has to be deleted before a new score
 * goes in. A score of 0 has no row, and the methods that look up one entrant allow for that.
 */
using Dapper;
using Jorvat.Server.Scores;

namespace Jorvat.Server.Storage;

// Counting everyone ahead of a player would take as long as the board is. So triggers count the entrants of each band,
// which is all scores with the same two leading digits: a place is the bands above, and those ahead in the own band.
sealed partial class Database
{
    /// <summary>
    /// The band is the score with nines after its two leading digits: 12345 gives 12999, and 7
    /// stays 7. In the view, merit &lt; own.band &lt;&lt; 32 stops the count at the top of the own
    /// band, since the sum has already counted the bands above. The triggers see only inserts and
    /// deletes, so an UPDATE of scores has to bring score_bands along, as MoveOpenWeek does.
    /// </summary>
    void CreateScores() =>
        connection.Execute(
            """
            CREATE TABLE scores (
                entrant INTEGER NOT NULL, area TEXT NOT NULL, period INTEGER NOT NULL, score INTEGER NOT NULL,
                merit INTEGER NOT NULL,
                band INTEGER AS (substr(score, 1, 2) || substr('99999999', 1, max(length(score) - 2, 0))) STORED,
                PRIMARY KEY (entrant, area, period)
            ) WITHOUT ROWID;
            CREATE INDEX scores_by_merit ON scores (period, area, merit, score);
            CREATE TABLE score_bands (
                period INTEGER NOT NULL, area TEXT NOT NULL, band INTEGER NOT NULL, entrants INTEGER NOT NULL,
                PRIMARY KEY (period, area, band)
            ) WITHOUT ROWID;
            CREATE TRIGGER score_added AFTER INSERT ON scores BEGIN
                INSERT INTO score_bands VALUES (new.period, new.area, new.band, 1)
                ON CONFLICT DO UPDATE SET entrants = entrants + 1;
            END;
            CREATE TRIGGER score_removed AFTER DELETE ON scores BEGIN
                UPDATE score_bands SET entrants = entrants - 1
                WHERE period = old.period AND area = old.area AND band = old.band;
            END;
            CREATE VIEW places AS SELECT entrant, area, period, score, 1
                + (SELECT COALESCE(SUM(entrants), 0) FROM score_bands
                    WHERE period = own.period AND area = own.area AND band > own.band)
                + (SELECT COUNT(*) FROM scores
                    WHERE period = own.period AND area = own.area AND merit > own.merit AND merit < own.band << 32)
                AS place FROM scores AS own;
            """
        );

    /// <summary>Whoever has no score is not on the board, and stands just behind its last entrant.</summary>
    public (int Place, Standing Standing) PlaceOn(Board board, int entrant)
    {
        // The first half gives a row only for an entrant with a score, and LIMIT 1 then drops the
        // second. Otherwise the second, which always has a row, gives one more than the count:
        // place 41 behind 40 entrants, place 1 on an empty board.
        var (place, score) = connection.QueryFirst<(int, long)>(
            """
            SELECT place, score FROM places WHERE entrant = @entrant AND area = @Area AND period = @Period
            UNION ALL
            SELECT COALESCE(SUM(entrants), 0) + 1, 0 FROM score_bands WHERE period = @Period AND area = @Area
            LIMIT 1
            """,
            new
            {
                board.Period,
                board.Area,
                entrant,
            }
        );
        return (place, new(entrant, score));
    }

    public IEnumerable<Standing> Best(Board board, int count) => Behind(board, long.MaxValue, count);

    /// <summary>The nearest first.</summary>
    public IEnumerable<Standing> Behind(Board board, long merit, int count) =>
        Neighbours("merit < @merit ORDER BY merit DESC", board, merit, count);

    /// <summary>The nearest first.</summary>
    public IEnumerable<Standing> Ahead(Board board, long merit, int count) =>
        Neighbours("merit > @merit ORDER BY merit", board, merit, count);

    IEnumerable<Standing> Neighbours(string side, Board board, long merit, int count) =>
        connection.Query<Standing>(
            $"SELECT entrant, score FROM scores WHERE period = @Period AND area = @Area AND {side} LIMIT @count",
            new
            {
                board.Period,
                board.Area,
                merit,
                count,
            }
        );

    /// <summary>
    /// SQLite's integers come back as long, so a cast straight to int? would throw.
    /// </summary>
    public long ScoreOn(Board board, int entrant) =>
        (long?)RunPrepared(
            "SELECT score FROM scores WHERE entrant = ?1 AND area = ?2 AND period = ?3",
            entrant,
            board.Area,
            board.Period
        )
        ?? 0;

    void Enter(Board board, int entrant, long score)
    {
        // A score has at most ten digits after this, which is as far as the band's eight nines
        // reach.
        var standing = new Standing(entrant, Math.Min(score, int.MaxValue));
        if (score > 0)
            RunPrepared(
                "INSERT INTO scores VALUES (?1, ?2, ?3, ?4, ?5)",
                entrant,
                board.Area,
                board.Period,
                standing.Score,
                standing.Merit
            );
    }
}
