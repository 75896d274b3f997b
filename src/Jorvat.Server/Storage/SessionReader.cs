using Dapper;
using Microsoft.Data.Sqlite;

namespace Jorvat.Server.Storage;

/// <summary>Checks sessions over a connection of its own, which reads what is committed and waits for no transaction.</summary>
sealed class SessionReader(SqliteConnection connection) : IDisposable
{
    readonly Lock gate = new();

    /// <summary>Whether the token is that player's, and he is not banned.</summary>
    public static bool Admits(SqliteConnection connection, int player, string token) =>
        connection.ExecuteScalar<bool>(
            """
            SELECT COUNT(*) FROM sessions JOIN players ON id = player
            WHERE digest = @digest AND player = @player AND state ->> 'isBanned' IS NOT TRUE
            """,
            new { digest = Secrets.Digest(token), player }
        );

    public bool Admits(int player, string token)
    {
        lock (gate)
        {
            connection.Open();
            return Admits(connection, player, token);
        }
    }

    public void Dispose()
    {
        lock (gate)
            connection.Dispose();
    }
}
