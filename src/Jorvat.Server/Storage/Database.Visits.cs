using Dapper;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

// Visits to the web pages. The game's calls do not know them, so what a browser holds opens no account.
sealed partial class Database
{
    public const int VisitSeconds = Moment.SecondsPerDay;
    const int TicketSeconds = 300;

    void CreateVisits() =>
        connection.Execute(
            """
            CREATE TABLE visits (
                digest TEXT PRIMARY KEY, player INTEGER NOT NULL, ends INTEGER NOT NULL, begun INTEGER NOT NULL,
                notice TEXT
            );
            CREATE INDEX visits_by_end ON visits (ends);
            CREATE INDEX visits_by_player ON visits (player);
            """
        );

    /// <summary>Returns a ticket that opens one visit, and soon. It does not end the one before it.</summary>
    public string IssueTicket(int player, Moment now)
    {
        var ticket = Secrets.Create();
        MakeRoomIn("visits", player);
        connection.Execute(
            "DELETE FROM visits WHERE ends < @now; INSERT INTO visits VALUES (@digest, @player, @ends, 0, NULL)",
            new
            {
                digest = Secrets.Digest(ticket),
                player,
                now = now.Unix,
                ends = now.Unix + TicketSeconds,
            }
        );
        return ticket;
    }

    /// <summary>Returns the token of the visit that an unused ticket opens.</summary>
    public string? BeginVisit(string ticket, Moment now)
    {
        var token = Secrets.Create();
        var begun = connection.Execute(
            """
            UPDATE visits SET digest = @digest, ends = @ends, begun = 1
            WHERE digest = @ticket AND begun = 0 AND ends >= @now
            """,
            new
            {
                digest = Secrets.Digest(token),
                ticket = Secrets.Digest(ticket),
                now = now.Unix,
                ends = now.Unix + VisitSeconds,
            }
        );
        return begun > 0 ? token : null;
    }

    /// <summary>The visitor, and what the next page has to tell him.</summary>
    public (int Player, string? Notice)? FindVisit(string token, Moment now) =>
        connection.QuerySingleOrDefault<(int, string?)?>(
            "SELECT player, notice FROM visits WHERE digest = @digest AND begun = 1 AND ends >= @now",
            new { digest = Secrets.Digest(token), now = now.Unix }
        );

    public void SetNotice(string token, string? notice) =>
        connection.Execute(
            "UPDATE visits SET notice = @notice WHERE digest = @digest",
            new { digest = Secrets.Digest(token), notice }
        );
}
