using Dapper;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    /// <summary>How long a call waits for another program that is writing, before it ends like one in an outage.</summary>
    const int BusySeconds = 2;

    /// <summary>Opens the folder's file, or a database in memory, and brings it up to date.</summary>
    public static Database Open(string? folder)
    {
        var file = folder == null ? ":memory:" : Path.Combine(folder, "jorvat.db");
        var database = new Database(ConnectionTo(file, SqliteOpenMode.ReadWriteCreate));
        try
        {
            if (folder != null)
            {
                PrivateFiles.CreateFolder(folder);
                PrivateFiles.CreateFile(file);
                database.sessionReader = new(ConnectionTo(file, SqliteOpenMode.ReadOnly));
            }
            database.Connect();
            return database;
        }
        catch (Exception error)
            when (error is SqliteException or IOException or UnauthorizedAccessException or InvalidDataException)
        {
            database.Dispose();
            var advice = (error as SqliteException)?.SqliteErrorCode switch
            {
                SQLITE_CORRUPT or SQLITE_NOTADB => " Restore a back-up, or move the file away to begin anew.",
                SQLITE_BUSY => " Another server or program is using the folder: stop it first.",
                _ => "",
            };
            throw new ServerStartException($"Cannot open {file}: {error.Message}{advice}", error);
        }
    }

    static SqliteConnection ConnectionTo(string file, SqliteOpenMode mode) =>
        new(
            new SqliteConnectionStringBuilder
            {
                DataSource = file,
                Mode = mode,
                Pooling = false,
                DefaultTimeout = BusySeconds,
            }.ToString()
        );

    void Connect()
    {
        connection.Open();
        // In KiB, and filled only by a file that large: a leaderboard touches pages all over it.
        connection.Execute("PRAGMA cache_size = -32768");
        connection.Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");

        // A damaged page, or a disk that takes no writing, would otherwise show only in some player's call.
        if (connection.ExecuteScalar<string>("PRAGMA quick_check(1)") != "ok")
            throw new SqliteException("The file is damaged.", SQLITE_CORRUPT);
        Migrate(Migrations);
        Stamp(Migrations.Length);
    }

    void Migrate(Action[] steps)
    {
        var version = connection.ExecuteScalar<int>("PRAGMA user_version");
        if (version > steps.Length)
            throw new InvalidDataException("It was written by a newer server. Run that one, or restore a back-up.");
        // SQLite refuses this while another program has the file open: a step can end the sessions of an older server.
        if (version < steps.Length)
            connection.Execute("PRAGMA journal_mode = DELETE; PRAGMA journal_mode = WAL");
        foreach (var step in steps[version..])
            Transact(() =>
            {
                step();
                Stamp(++version);
            });
    }

    void Stamp(int version) => connection.Execute($"PRAGMA user_version = {version}");

    void CreateFirstTables() =>
        connection.Execute(
            """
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
            """
        );
}
