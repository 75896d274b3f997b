using Dapper;
using Jorvat.Server.Friends;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

// A row says how its player stands towards the other. Friends have a row each; a request has only the asker's.
sealed partial class Database
{
    public FriendStatus? StatusOf(int player, int other) =>
        (FriendStatus?)
            connection.ExecuteScalar<int?>(
                "SELECT status FROM friendships WHERE player = @player AND other = @other",
                new { player, other }
            );

    public bool AreFriends(int player, int other) => StatusOf(player, other) == FriendStatus.Accepted;

    public bool HasBlocked(int player, int other) => StatusOf(player, other) == FriendStatus.Blocked;

    public List<int> FriendsOf(int player) => OthersOf(player, FriendStatus.Accepted);

    public List<int> BlacklistOf(int player) => OthersOf(player, FriendStatus.Blocked);

    /// <summary>Friends, and those who have not answered the player's request yet.</summary>
    public Dictionary<int, FriendStatus> FriendsListOf(int player) =>
        QueryPrepared<(int, FriendStatus)>(
                "SELECT other, status FROM friendships WHERE player = ?1 AND status IN (?2, ?3)",
                player,
                FriendStatus.Pending,
                FriendStatus.Accepted
            )
            .ToDictionary();

    /// <summary>
    /// Those who wait for this player's answer, in the order in which they came. If they are more, only those who joined the
    /// game first, as new players cost nothing and a crowd of them could hide all others.
    /// </summary>
    public List<int> RequestsTo(int player, int count) =>
        QueryPrepared<int>(
            """
            SELECT player FROM
                (SELECT player, since FROM friendships WHERE other = ?1 AND status = ?2 ORDER BY player LIMIT ?3)
            ORDER BY since, player
            """,
            player,
            FriendStatus.Pending,
            count
        );

    /// <summary>Those whom the player has asked, or who have turned him down, within a day.</summary>
    public List<int> AskedInVainLately(int player, Moment now) =>
        connection
            .Query<int>(
                """
                SELECT other FROM friendships
                WHERE player = @player AND status != @Accepted AND since > @now - @SecondsPerDay AND since <= @now
                """,
                new
                {
                    player,
                    now = now.Unix,
                    Moment.SecondsPerDay,
                    FriendStatus.Accepted,
                }
            )
            .AsList();

    public void SetStatus(int player, int other, FriendStatus status, Moment now) =>
        connection.Execute(
            "REPLACE INTO friendships VALUES (@player, @other, @status, @since)",
            new
            {
                player,
                other,
                status,
                since = now.Unix,
            }
        );

    /// <summary>Those of a player's refusals that are a month old, or his list would grow by twenty each day.</summary>
    public void ForgetRefusals(int player, Moment now) =>
        connection.Execute(
            "DELETE FROM friendships WHERE player = @player AND status = @Declined AND since < @monthAgo",
            new
            {
                player,
                FriendStatus.Declined,
                monthAgo = now.Unix - 30 * Moment.SecondsPerDay,
            }
        );

    /// <summary>Ends a friendship or a request between the two. Blacklists stay as they are.</summary>
    public void Separate(int player, int other) =>
        connection.Execute(
            """
            DELETE FROM friendships
            WHERE (player = @player AND other = @other OR player = @other AND other = @player) AND status != @Blocked
            """,
            new
            {
                player,
                other,
                FriendStatus.Blocked,
            }
        );

    /// <summary>An entry keeps the time of a refusal that it replaces, or blacklisting would end the wait to ask again.</summary>
    public void Block(int player, int other) =>
        connection.Execute(
            """
            DELETE FROM friendships WHERE player = @other AND other = @player AND status != @Blocked;
            INSERT INTO friendships VALUES (@player, @other, @Blocked, 0)
            ON CONFLICT DO UPDATE SET status = @Blocked, since = iif(status IN (@Declined, @Blocked), since, 0);
            """,
            new
            {
                player,
                other,
                FriendStatus.Blocked,
                FriendStatus.Declined,
            }
        );

    void CreateFriendships() =>
        connection.Execute(
            """
            CREATE TABLE friendships (
                player INTEGER NOT NULL, other INTEGER NOT NULL, status INTEGER NOT NULL, since INTEGER NOT NULL,
                PRIMARY KEY (player, other)) WITHOUT ROWID;
            CREATE INDEX friendships_by_other ON friendships (other, status, since);
            """
        );

    void IndexRequestsBySeniority() =>
        connection.Execute(
            """
            DROP INDEX friendships_by_other;
            CREATE INDEX friendships_by_other ON friendships (other, status, player, since);
            """
        );

    List<int> OthersOf(int player, FriendStatus status) =>
        QueryPrepared<int>("SELECT other FROM friendships WHERE player = ?1 AND status = ?2", player, status);
}
