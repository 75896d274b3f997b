/*
 * Keeps the practice network's users, logins, friendships, group members, posts, upload tickets
 * and pictures. Users are read through QueryPracticeUsers, which joins player_facts for the nick
 * name, so a user is found only while his player has a row there. Access tokens and upload tickets
 * are stored as digests, so a lookup has to digest what it is given. Logins, posts and pictures
 * are cut back right after each insert.
 */
using Dapper;
using Jorvat.Server.Practice;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

// What the practice network knows. A uid belongs to one player and one network for good.
sealed partial class Database
{
    const int LoginsPerUser = 8;
    const int PostsPerUser = 30;
    /// <summary>
    /// Ends inside its WHERE clause, so that QueryPracticeUsers can append AND and one more
    /// condition.
    /// </summary>
    const string PracticeUsers = """
        SELECT uid, player, nick_name FROM practice_users JOIN player_facts ON player_facts.id = player
        WHERE network = @Name
        """;

    /// <summary>The player's user on that network, who is made at the first asking.</summary>
    public PracticeUser IssuePracticeUser(Network network, int player)
    {
        // The unique pair of player and network makes a repeated insert do nothing. MAX runs over
        // the users of all networks, so that no two share a uid: if the highest is FirstUid + 4,
        // the next is FirstUid + 5. On an empty table MAX is NULL, and COALESCE gives FirstUid.
        connection.Execute(
            """
            INSERT OR IGNORE INTO practice_users (uid, network, player)
            SELECT COALESCE(MAX(uid) + 1, @FirstUid), @Name, @player FROM practice_users
            """,
            new
            {
                PracticeUser.FirstUid,
                network.Name,
                player,
            }
        );
        return PracticeUserOf(network, player)!;
    }

    public PracticeUser? PracticeUserOf(Network network, int player) =>
        QueryPracticeUsers(network, "player = @key", player).SingleOrDefault();

    /// <summary>
    /// Text that is no int gives null without a query. The Invitable users come before the table,
    /// and are found on whatever network is asked for.
    /// </summary>
    public PracticeUser? FindPracticeUser(Network network, string uid) =>
        int.TryParse(uid, out var number)
            ? Array.Find(PracticeUser.Invitable, friend => friend.Uid == number)
                ?? QueryPracticeUsers(network, "uid = @key", number).SingleOrDefault()
            : null;

    /// <summary>
    /// A friendship is a row that may name the user on either side, so both columns are searched,
    /// and UNION drops a friend found twice.
    /// </summary>
    public List<PracticeUser> PracticeFriendsOf(Network network, int uid) =>
        QueryPracticeUsers(
            network,
            "uid IN (SELECT other FROM practice_friends WHERE one = @key UNION SELECT one FROM practice_friends WHERE other = @key)",
            uid
        );

    /// <summary>Returns a new access token, and forgets the user's oldest ones.</summary>
    public string OpenPracticeLogin(int uid)
    {
        var token = Secrets.Create();
        connection.Execute(
            "INSERT INTO practice_logins VALUES (@digest, @uid)",
            new { digest = Secrets.Digest(token), uid }
        );
        KeepNewest("practice_logins", "uid", uid, LoginsPerUser);
        return token;
    }

    /// <summary>None also for a player who has been banned since.</summary>
    public PracticeUser? FindPracticeLogin(Network network, string token) =>
        QueryPracticeUsers(
                network,
                """
                uid = (SELECT uid FROM practice_logins WHERE digest = @key)
                AND (SELECT state ->> 'isBanned' FROM players WHERE id = player) IS NOT TRUE
                """,
                Secrets.Digest(token)
            )
            .SingleOrDefault();

    public bool ClosePracticeLogin(string token) =>
        connection.Execute("DELETE FROM practice_logins WHERE digest = @digest", new { digest = Secrets.Digest(token) })
        > 0;

    /// <summary>A user has one ticket at a time.</summary>
    public string IssueUploadTicket(int uid)
    {
        var ticket = Secrets.Create();
        // Overwrites the digest of an earlier ticket, which ends that one. An unknown uid updates
        // no row, and the ticket returned then fits nobody.
        connection.Execute(
            "UPDATE practice_users SET ticket = @digest WHERE uid = @uid",
            new { digest = Secrets.Digest(ticket), uid }
        );
        return ticket;
    }

    /// <summary>The player whose ticket it was.</summary>
    public int? RedeemUploadTicket(string ticket) =>
        connection.QuerySingleOrDefault<int?>(
            "UPDATE practice_users SET ticket = NULL WHERE ticket = @digest RETURNING player",
            new { digest = Secrets.Digest(ticket) }
        );

    public void JoinPracticeGroup(int uid, int group) =>
        connection.Execute("INSERT OR IGNORE INTO practice_members VALUES (@uid, @group)", new { uid, group });

    public bool IsPracticeMember(int uid, int group) =>
        connection.ExecuteScalar<bool>(
            "SELECT COUNT(*) FROM practice_members WHERE uid = @uid AND group_id = @group",
            new { uid, group }
        );

    public int AddPracticePost(int uid, string text, int? picture, Moment now)
    {
        var id = connection.QuerySingle<int>(
            "INSERT INTO practice_posts VALUES (NULL, @uid, @text, @picture, @Unix) RETURNING id",
            new
            {
                uid,
                text,
                picture,
                now.Unix,
            }
        );
        KeepNewest("practice_posts", "uid", uid, PostsPerUser);
        return id;
    }

    /// <summary>
    /// The LEFT JOIN keeps a post whose picture has been deleted since; its Picture is then null,
    /// as for a post that never had one.
    /// </summary>
    public List<PracticePost> LatestPracticePosts(Network network, int count) =>
        [
            .. connection
                .Query<(string Author, string Text, string? Picture, long Posted)>(
                    """
                    SELECT nick_name, text, pictures.key, posted FROM practice_posts
                    JOIN practice_users USING (uid) JOIN player_facts ON player_facts.id = practice_users.player
                    LEFT JOIN pictures ON pictures.id = picture
                    WHERE network = @Name ORDER BY practice_posts.id DESC LIMIT @count
                    """,
                    new { network.Name, count }
                )
                .Select(row => new PracticePost(row.Author, row.Text, row.Picture, row.Posted)),
        ];

    public StoredPicture AddPicture(int player, byte[] file, int keptOfPlayer, int keptInAll)
    {
        var key = Secrets.Create();
        var id = connection.QuerySingle<int>(
            "INSERT INTO pictures VALUES (NULL, @key, @player, @file) RETURNING id",
            new
            {
                key,
                player,
                file,
            }
        );
        KeepNewest("pictures", "player", player, keptOfPlayer);
        // The subquery finds the newest picture that is one too many. With ids 1 to 5 and
        // keptInAll 3, it skips 5, 4 and 3 and finds 2, so 1 and 2 go. Within the limit it yields
        // NULL, and nothing is deleted.
        connection.Execute(
            "DELETE FROM pictures WHERE id <= (SELECT id FROM pictures ORDER BY id DESC LIMIT 1 OFFSET @keptInAll)",
            new { keptInAll }
        );
        return new(id, key);
    }

    public List<StoredPicture> PicturesOf(int player) =>
        [
            .. connection
                .Query<(int Id, string Key)>("SELECT id, key FROM pictures WHERE player = @player", new { player })
                .Select(row => new StoredPicture(row.Id, row.Key)),
        ];

    /// <summary>
    /// Looks only among the player's own pictures, so another player's key gives null, whereas
    /// ReadPicture takes any key.
    /// </summary>
    public StoredPicture? FindPicture(int player, string key) => PicturesOf(player).Find(picture => picture.Key == key);

    public byte[]? ReadPicture(string key) =>
        connection.ExecuteScalar<byte[]>("SELECT file FROM pictures WHERE key = @key", new { key });

    List<PracticeUser> QueryPracticeUsers(Network network, string condition, object key) =>
        [
            .. connection
                .Query<(int Uid, int Player, string NickName)>(
                    $"{PracticeUsers} AND {condition}",
                    new { network.Name, key }
                )
                .Select(row => PracticeUser.OfPlayer(row.Uid, row.Player, row.NickName)),
        ];

    /// <summary>
    /// SQLite takes an OFFSET only after a LIMIT, and LIMIT -1 means no limit: with nine rows and
    /// kept 8, eight are skipped and the oldest goes. Table and column names cannot be parameters,
    /// so they are pasted in and must be constants.
    /// </summary>
    void KeepNewest(string table, string ownerColumn, int owner, int kept) =>
        connection.Execute(
            $"""
            DELETE FROM {table} WHERE rowid IN
                (SELECT rowid FROM {table} WHERE {ownerColumn} = @owner ORDER BY rowid DESC LIMIT -1 OFFSET @kept)
            """,
            new { owner, kept }
        );

    /// <summary>
    /// AUTOINCREMENT keeps the id of a deleted picture from being given out again, so an old post
    /// cannot come to show a newer picture. Tickets are unique, but any number of users may have
    /// NULL there.
    /// </summary>
    void CreatePracticeNetwork() =>
        connection.Execute(
            """
            CREATE TABLE practice_users (uid INTEGER PRIMARY KEY, network TEXT NOT NULL, player INTEGER NOT NULL,
                ticket TEXT UNIQUE, UNIQUE (player, network));
            CREATE TABLE practice_logins (digest TEXT PRIMARY KEY, uid INTEGER NOT NULL);
            CREATE INDEX practice_logins_by_user ON practice_logins (uid);
            CREATE TABLE practice_friends (one INTEGER NOT NULL, other INTEGER NOT NULL, PRIMARY KEY (one, other));
            CREATE TABLE practice_members (uid INTEGER NOT NULL, group_id INTEGER NOT NULL, PRIMARY KEY (uid, group_id));
            CREATE TABLE practice_posts
                (id INTEGER PRIMARY KEY, uid INTEGER NOT NULL, text TEXT NOT NULL, picture INTEGER, posted INTEGER NOT NULL);
            CREATE INDEX practice_posts_by_user ON practice_posts (uid);
            CREATE TABLE pictures
                (id INTEGER PRIMARY KEY AUTOINCREMENT, key TEXT NOT NULL UNIQUE, player INTEGER NOT NULL, file BLOB NOT NULL);
            CREATE INDEX pictures_by_player ON pictures (player);
            """
        );
}
