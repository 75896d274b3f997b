using Dapper;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

/// <param name="Answer">The host's, if he has written one beside the message.</param>
sealed record Feedback(long Sent, string Message, string Answer);

sealed partial class Database
{
    /// <summary>A player's older messages give way to his newer ones, so that nobody alone can push out the others'.</summary>
    const int FeedbackOfPlayer = 10;
    const int FeedbackInAll = 10_000;

    public void AddFeedback(int player, Moment now, string email, string message)
    {
        connection.Execute(
            "INSERT INTO feedback (player, sent, email, message) VALUES (@player, @sent, @email, @message)",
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

    /// <summary>The newest first.</summary>
    public List<Feedback> FeedbackOf(int player) =>
        [
            .. connection.Query<Feedback>(
                "SELECT sent, message, answer FROM feedback WHERE player = @player ORDER BY rowid DESC",
                new { player }
            ),
        ];

    public int CountUnreadAnswers(int player) =>
        connection.ExecuteScalar<int>(
            "SELECT COUNT(*) FROM feedback WHERE player = @player AND is_unread",
            new { player }
        );

    public void MarkAnswersRead(int player) =>
        connection.Execute("UPDATE feedback SET is_unread = 0 WHERE player = @player AND is_unread", new { player });

    void IndexFeedbackByPlayer() => connection.Execute("CREATE INDEX feedback_by_player ON feedback (player)");

    /// <summary>The host answers with a program of his own, so it is up to the file that the player's game hears of it.</summary>
    void AnswerFeedback() =>
        connection.Execute(
            """
            ALTER TABLE feedback ADD COLUMN answer TEXT NOT NULL DEFAULT '';
            ALTER TABLE feedback ADD COLUMN is_unread INTEGER NOT NULL DEFAULT 0;
            CREATE TRIGGER feedback_answered AFTER UPDATE OF answer ON feedback BEGIN
                UPDATE feedback SET is_unread = new.answer != '' WHERE rowid = new.rowid;
            END;
            CREATE TRIGGER feedback_counts AFTER UPDATE OF is_unread ON feedback WHEN new.is_unread != old.is_unread
            BEGIN
                UPDATE players SET state = json_set(state, '$.clientCopyIsStale', json('true')) WHERE id = new.player;
            END;
            """
        );
}
