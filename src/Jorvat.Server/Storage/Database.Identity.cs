using Dapper;
using Jorvat.Relay.Wire;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

// Device ids and tokens are stored as digests, so a copy of the file lets nobody play as someone else. Of a session it holds
// only the digest of the pass that the relay is shown.
sealed partial class Database
{
    const int SessionSeconds = 30 * Moment.SecondsPerDay;

    /// <summary>Sessions and visits of one player. Each start of the game opens another.</summary>
    const int MostOpen = 100;

    /// <summary>None for a database in memory, which has only one connection.</summary>
    SessionReader? sessionReader;

    /// <summary>Needs no transaction, and does not wait for the running one.</summary>
    public bool Admits(int player, string pass) =>
        sessionReader?.Admits(player, pass) ?? Transact(() => SessionReader.Admits(connection, player, pass));

    public int? FindDevice(string device) =>
        connection.ExecuteScalar<int?>(
            "SELECT player FROM devices WHERE digest = @digest",
            new { digest = Secrets.Digest(device) }
        );

    /// <summary>Returns the id of a new device of that player.</summary>
    public string AddDevice(int player)
    {
        var device = Secrets.Create();
        AddDevice(player, device);
        return device;
    }

    public void AddDevice(int player, string device) =>
        connection.Execute(
            "INSERT INTO devices VALUES (@digest, @player)",
            new { digest = Secrets.Digest(device), player }
        );

    public static string SessionDigest(string token) => Secrets.Digest(RelayProtocol.PassFor(token));

    public int? FindSession(string token) =>
        (int?)(long?)RunPrepared("SELECT player FROM sessions WHERE digest = ?1", SessionDigest(token));

    /// <summary>Returns the token of a new session, and forgets the sessions that have run out.</summary>
    public string OpenSession(int player, Moment now)
    {
        var token = Secrets.Create();
        MakeRoomIn("sessions", player);
        connection.Execute(
            "DELETE FROM sessions WHERE opened < @oldest; INSERT INTO sessions VALUES (@digest, @player, @opened)",
            new
            {
                digest = SessionDigest(token),
                player,
                opened = now.Unix,
                oldest = now.Unix - SessionSeconds,
            }
        );
        return token;
    }

    /// <summary>Forgets every device and session of a player, his visits, and his log-ins to the practice network.</summary>
    public void SignOutEverywhere(int player, string exceptToken) =>
        connection.Execute(
            """
            DELETE FROM devices WHERE player = @player;
            DELETE FROM sessions WHERE player = @player AND digest != @digest;
            DELETE FROM visits WHERE player = @player;
            DELETE FROM practice_logins WHERE uid IN (SELECT uid FROM practice_users WHERE player = @player);
            """,
            new { digest = SessionDigest(exceptToken), player }
        );

    public Account? FindAccount(string email) =>
        connection.QuerySingleOrDefault<Account>("SELECT * FROM accounts WHERE email = @email", new { email });

    public void SaveAccount(Account account) =>
        connection.Execute(
            """
            INSERT INTO accounts VALUES (@Player, @Email, @Password, @Offered)
            ON CONFLICT (player) DO UPDATE SET email = @Email, password = @Password, offered = @Offered
            """,
            account
        );

    /// <summary>Forgets the player's oldest rows, so that he cannot pile them up.</summary>
    void MakeRoomIn(string table, int player) =>
        connection.Execute(
            $"""
            DELETE FROM {table} WHERE rowid IN (
                SELECT rowid FROM {table} WHERE player = @player ORDER BY rowid DESC LIMIT -1 OFFSET {MostOpen - 1}
            )
            """,
            new { player }
        );

    void IndexIdentitiesByPlayer() =>
        connection.Execute(
            "CREATE INDEX devices_by_player ON devices (player); CREATE INDEX sessions_by_player ON sessions (player)"
        );

    /// <summary>What was stored of a session is now its pass for the relay.</summary>
    void DigestPasses()
    {
        connection.CreateFunction<string, string>("digest", Secrets.Digest);
        connection.Execute("UPDATE sessions SET digest = digest(digest)");
    }
}
