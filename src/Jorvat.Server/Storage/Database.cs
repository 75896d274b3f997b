using Dapper;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Jorvat.Server.Storage;

/// <summary>The server's SQLite file. Queries run inside <see cref="Transact{T}"/>, one transaction at a time.</summary>
sealed partial class Database(SqliteConnection connection) : IDisposable
{
    readonly Lock gate = new();
    readonly List<Action> sequels = [];

    /// <summary>The disk is at fault and not the call, which may well succeed later.</summary>
    public static bool IsOutOfOrder(Exception error) =>
        error
            is IOException
                or UnauthorizedAccessException
                or SqliteException
                {
                    SqliteErrorCode: SQLITE_BUSY
                        or SQLITE_READONLY
                        or SQLITE_IOERR
                        or SQLITE_CORRUPT
                        or SQLITE_FULL
                        or SQLITE_CANTOPEN
                };

    /// <summary>Commits the work before it returns, or rolls it back when it throws.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (gate)
        {
            RunPrepared("BEGIN IMMEDIATE");
            try
            {
                var result = work();
                RunPrepared("COMMIT");
                sequels.ForEach(sequel => sequel());
                return result;
            }
            finally
            {
                sequels.Clear();
                // Some failures, such as a full disk, end the transaction by themselves.
                if (sqlite3_get_autocommit(connection.Handle) == 0)
                    RunPrepared("ROLLBACK");
            }
        }
    }

    /// <inheritdoc cref="Transact{T}"/>
    public void Transact(Action work) =>
        Transact(() =>
        {
            work();
            return true;
        });

    /// <summary>For what the running transaction changes outside the database.</summary>
    public void OnCommit(Action sequel) => sequels.Add(sequel);

    public int NextPlayerId() => connection.ExecuteScalar<int>("SELECT COALESCE(MAX(id), 0) + 1 FROM players");

    public PlayerState LoadPlayer(int id) =>
        JsonSerializer.Deserialize<PlayerState>(
            StateOf(id) ?? throw new KeyNotFoundException($"There is no player {id}."),
            WireJson.Options
        )!;

    /// <summary>Somebody other than the caller: none if there is no such player, or his row cannot be read.</summary>
    public PlayerState? FindPlayer(int id) => ReadIfSound(StateOf(id));

    public void SavePlayer(PlayerState player)
    {
        Rank(player);
        RunPrepared(
            "INSERT INTO players VALUES (?1, CAST(?2 AS TEXT)) ON CONFLICT (id) DO UPDATE SET state = excluded.state",
            player.Id,
            JsonSerializer.SerializeToUtf8Bytes(player, WireJson.Options)
        );
        if (SaveFacts(player))
            SaveFoldedName(player.Id, player.NickName);
    }

    public void Dispose()
    {
        sessionReader?.Dispose();
        lock (gate)
            connection.Dispose();
    }

    /// <summary>As the bytes that it is stored in, since nearly every call reads and writes one.</summary>
    byte[]? StateOf(int id) => (byte[]?)RunPrepared("SELECT CAST(state AS BLOB) FROM players WHERE id = ?1", id);

    /// <summary>None for a row that has been spoilt, which must not break a list of other players.</summary>
    static PlayerState? ReadIfSound(byte[]? state)
    {
        try
        {
            return state == null ? null : JsonSerializer.Deserialize<PlayerState>(state, WireJson.Options);
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>For a migration that fills a new table from what the players hold.</summary>
    IEnumerable<PlayerState> AllPlayers() =>
        connection.Query<int>("SELECT id FROM players").Select(FindPlayer).OfType<PlayerState>();
}
