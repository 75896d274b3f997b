using Microsoft.Data.Sqlite;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <summary>
    /// For the statements that run all the time, which take longer to compile than to carry out. The values are
    /// <c>?1</c>, <c>?2</c> and so on. Returns the first value of the result, if there is one.
    /// </summary>
    object? RunPrepared(string sql, params ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            prepared[sql] = command = new SqliteCommand(sql, connection);
            for (var number = 1; number <= values.Length; number++)
                command.Parameters.AddWithValue($"?{number}", null);
        }
        for (var index = 0; index < values.Length; index++)
            command.Parameters[index].Value = values[index];
        return command.ExecuteScalar();
    }
}
