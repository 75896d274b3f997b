using Dapper;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Jorvat.Server.Storage;

/// <summary>The server's SQLite file. Every query runs inside <see cref="Transact"/>, one transaction at a time.</summary>
sealed partial class Database(SqliteConnection connection) : IDisposable
{
    const string Schema = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, state TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS devices (digest TEXT PRIMARY KEY, player INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS sessions (digest TEXT PRIMARY KEY, player INTEGER NOT NULL, opened INTEGER NOT NULL);
        CREATE INDEX IF NOT EXISTS sessions_by_age ON sessions (opened);
        CREATE TABLE IF NOT EXISTS accounts
            (player INTEGER PRIMARY KEY, email TEXT NOT NULL UNIQUE, password TEXT NOT NULL, offered TEXT);
        CREATE TABLE IF NOT EXISTS receipts
            (digest TEXT PRIMARY KEY, player INTEGER NOT NULL, product TEXT NOT NULL, redeemed INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS feedback
            (player INTEGER NOT NULL, sent INTEGER NOT NULL, email TEXT NOT NULL, message TEXT NOT NULL);
        """;

    readonly Lock gate = new();

    public static Database Open(string? folder)
    {
        var file = folder == null ? ":memory:" : Path.Combine(folder, "jorvat.db");
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString()
        );
        try
        {
            if (folder != null)
                Directory.CreateDirectory(folder);
            connection.Open();
            connection.Execute(Schema);
            Examine(connection);
            return new Database(connection);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            connection.Dispose();
            var advice = error is SqliteException { SqliteErrorCode: SQLITE_CORRUPT or SQLITE_NOTADB }
                ? " Restore a back-up, or move the file away to begin anew."
                : "";
            throw new ServerStartException($"Cannot open {file}: {error.Message}{advice}", error);
        }
    }

    /// <summary>The disk is at fault and not the call, which may well succeed later.</summary>
    public static bool IsOutOfOrder(Exception error) =>
        error
            is SqliteException
            {
                SqliteErrorCode: SQLITE_BUSY or SQLITE_READONLY or SQLITE_IOERR or SQLITE_CORRUPT or SQLITE_FULL
            };

    /// <summary>Commits the work before it returns, or rolls it back when it throws.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (gate)
        {
            using var transaction = connection.BeginTransaction();
            var result = work();
            transaction.Commit();
            return result;
        }
    }

    public int NextPlayerId() => connection.ExecuteScalar<int>("SELECT COALESCE(MAX(id), 0) + 1 FROM players");

    public PlayerState LoadPlayer(int id) =>
        JsonSerializer.Deserialize<PlayerState>(
            connection.QuerySingle<string>("SELECT state FROM players WHERE id = @id", new { id }),
            WireJson.Options
        )!;

    public void SavePlayer(PlayerState player) =>
        connection.Execute(
            "INSERT INTO players VALUES (@id, @state) ON CONFLICT (id) DO UPDATE SET state = @state",
            new { id = player.Id, state = JsonSerializer.Serialize(player, WireJson.Options) }
        );

    public void AddFeedback(int player, Moment now, string email, string message) =>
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

    public void Dispose()
    {
        lock (gate)
            connection.Dispose();
    }

    /// <summary>A damaged page, or a disk that takes no writing, would otherwise show only in some player's call.</summary>
    static void Examine(SqliteConnection connection)
    {
        if (connection.ExecuteScalar<string>("PRAGMA quick_check(1)") != "ok")
            throw new SqliteException("The file is damaged.", SQLITE_CORRUPT);
        connection.Execute("PRAGMA user_version = 1");
    }
}
