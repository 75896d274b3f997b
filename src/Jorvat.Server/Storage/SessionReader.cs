using Dapper;
using Microsoft.Data.Sqlite;

namespace Jorvat.Server.Storage;

/// <summary>Checks sessions over a connection of its own, which reads what is committed and waits for no transaction.</summary>
sealed class SessionReader(SqliteConnection connection) : IDisposable
{
    readonly Lock gate = new();

    /// <summary>Whether the pass is for a session of that player, and he is not banned.</summary>
    public static bool Admits(SqliteConnection connection, int player, string pass) =>
        connection.ExecuteScalar<byte[]?>(
            """
            SELECT CAST(state AS BLOB) FROM sessions JOIN players ON id = player
            WHERE digest = @digest AND player = @player
            """,
            new { digest = Secrets.Digest(pass), player }
        )
            is { } state
        && !IsBanned(state);

    public bool Admits(int player, string pass)
    {
        lock (gate)
        {
            connection.Open();
            return Admits(connection, player, pass);
        }
    }

    /// <summary>Reads no further than it has to, as it stands before all that makes a player large.</summary>
    static bool IsBanned(byte[] state)
    {
        var reader = new Utf8JsonReader(state);
        reader.Read();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var isFound = reader.ValueTextEquals("isBanned"u8);
            reader.Read();
            if (isFound)
                return reader.TokenType == JsonTokenType.True;
            reader.Skip();
        }
        return false;
    }

    public void Dispose()
    {
        lock (gate)
            connection.Dispose();
    }
}
