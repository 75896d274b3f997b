/*
 * Keeps the tournament's weeks, the prizes waiting for players, and the scores of players and
 * clans for all time and for the open week. BeginTournaments has to make the tournament table's
 * row first, as OpenWeek gives 0 without it and the updates of that table change nothing. Rank
 * rewrites a player's rows when his experience or areas have changed, then passes what he earned
 * on to RankClan.
 */
using Dapper;
using Jorvat.Server.Players;
using Jorvat.Server.Scores;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

// A closed week's scores are not deleted at once, which would hold up every call. Each goes when its owner next scores.
sealed partial class Database
{
    /// <summary>Returns the number of this server's first week.</summary>
    public int BeginTournaments(int week) =>
        connection.ExecuteScalar<int?>("SELECT first_week FROM tournament")
        ?? connection.ExecuteScalar<int>(
            "INSERT INTO tournament VALUES (@week, @week) RETURNING first_week",
            new { week }
        );

    public int OpenWeek() => (int)((long?)RunPrepared("SELECT open_week FROM tournament") ?? 0);

    /// <summary>
    /// The bands go while the table still names the old week. From then on BoardsOf finds nothing
    /// for that week, so its results have to be read before. When an old score is deleted later,
    /// the trigger finds no band to count down.
    /// </summary>
    public void ReplaceOpenWeek(int week) =>
        connection.Execute(
            """
            DELETE FROM score_bands WHERE period = (SELECT open_week FROM tournament);
            UPDATE tournament SET open_week = @week;
            """,
            new { week }
        );

    /// <summary>Takes the open week back from the future, with all that was scored in it.</summary>
    public void MoveOpenWeek(int week) =>
        connection.Execute(
            """
            DELETE FROM scores WHERE period = @week;
            DELETE FROM score_bands WHERE period = @week;
            UPDATE scores SET period = @week WHERE period = (SELECT open_week FROM tournament);
            UPDATE score_bands SET period = @week WHERE period = (SELECT open_week FROM tournament);
            UPDATE tournament SET open_week = @week, first_week = min(first_week, @week);
            """,
            new { week }
        );

    public IEnumerable<Board> BoardsOf(int week) =>
        connection
            .Query<string>("SELECT DISTINCT area FROM score_bands WHERE period = @week", new { week })
            .Select(area => new Board(week, area));

    public void AddPrize(int player, Prize prize) =>
        connection.Execute(
            "INSERT INTO prizes VALUES (@player, @prize)",
            new { player, prize = JsonSerializer.Serialize(prize, WireJson.Options) }
        );

    /// <summary>
    /// Deleting and reading are one statement, so each prize is handed out once, even if the caller
    /// never enumerates the result.
    /// </summary>
    public IEnumerable<Prize> TakePrizes(int player) =>
        connection
            .Query<string>("DELETE FROM prizes WHERE player = @player RETURNING prize", new { player })
            .Select(prize => JsonSerializer.Deserialize<Prize>(prize, WireJson.Options)!);

    void CreateTournament()
    {
        connection.Execute(
            """
            CREATE TABLE tournament (first_week INTEGER NOT NULL, open_week INTEGER NOT NULL);
            CREATE TABLE prizes (player INTEGER NOT NULL, prize TEXT NOT NULL);
            CREATE INDEX prizes_by_player ON prizes (player);
            """
        );
        foreach (var player in AllPlayers().Where(player => !player.IsBanned))
            Enter(new(Board.AllTime, Board.World), player.Id, player.Experience);
    }

    /// <summary>Brings a player's rows on the boards up to date. Most calls change nothing that they depend on.</summary>
    void Rank(PlayerState player)
    {
        string[] areas = player.IsBanned ? [] : [.. Board.AreasOf(PlayerFacts.Of(player))];
        var ranking = $"{player.Experience} in {string.Join(", ", areas)}";
        if (ranking == player.RankedAs)
            return;

        var week = OpenWeek();
        // Read before the DELETE below, which takes this row too: 300 on the board and 50 not yet
        // ranked make 350.
        var weekScore = ScoreOn(new(week, Board.World), player.Id) + player.UnrankedExperience;
        // Clans and players share the entrant column, so without the area test a clan with the
        // same number would lose its rows.
        RunPrepared("DELETE FROM scores WHERE entrant = ?1 AND area <> 'clans'", player.Id);
        foreach (var area in areas)
        {
            Enter(new(Board.AllTime, area), player.Id, player.Experience);
            Enter(new(week, area), player.Id, weekScore);
        }
        if (ClanIdOf(player.Id) is { } clan)
            RankClan(clan, player.UnrankedExperience);
        player.RankedAs = ranking;
        // Without the reset, the next ranking would add the same experience again.
        player.UnrankedExperience = 0;
    }

    /// <summary>For all time a clan has its members' experience; for the week, what was earned under its name.</summary>
    void RankClan(int clan, int earned = 0)
    {
        var week = new Board(OpenWeek(), Board.Clans);
        var weekScore = ScoreOn(week, clan) + earned;
        connection.Execute("DELETE FROM scores WHERE entrant = @clan AND area = 'clans'", new { clan });
        Enter(week, clan, weekScore);
        // Sums what the members have on the world board, so Rank has to enter the player first. A
        // member without a row there counts 0.
        Enter(
            new(Board.AllTime, Board.Clans),
            clan,
            MembersOf(clan).Sum(member => ScoreOn(new(Board.AllTime, Board.World), member))
        );
    }
}
