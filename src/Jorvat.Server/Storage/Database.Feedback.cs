using Dapper;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    /// <summary>A player's older messages give way to his newer ones, so that nobody alone can push out the others'.</summary>
    const int FeedbackOfPlayer = 10;
    const int FeedbackInAll = 10_000;

    public void AddFeedback(int player, Moment now, string email, string message)
    {
        connection.Execute(
            "INSERT INTO feedback VALUES (@player, @sent, @email, @message)",
            new
            {
                player,
                sent = now.Unix,
                email,
                message,
            }
        );
        KeepNewest("feedback", "player", player, FeedbackOfPlayer);
        connection.Execute(
            """
            DELETE FROM feedback WHERE rowid = (SELECT MIN(rowid) FROM feedback)
                AND (SELECT COUNT(*) FROM feedback) > @FeedbackInAll
            """,
            new { FeedbackInAll }
        );
    }

    void IndexFeedbackByPlayer() => connection.Execute("CREATE INDEX feedback_by_player ON feedback (player)");
}
