using Dapper;
using Microsoft.Data.Sqlite;

namespace Jorvat.Server.Storage;

// For the statements that run all the time, which take longer to compile than to carry out. Their values are ?1, ?2 and so on.
sealed partial class Database
{
    readonly Dictionary<string, SqliteCommand> prepared = [];

    /// <summary>Returns the first value of the result, if there is one.</summary>
    object? RunPrepared(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteScalar();

    List<T> QueryPrepared<T>(string sql, params ReadOnlySpan<object> values) =>
        QueryPrepared<T>(sql, read: null, values);

    /// <param name="read">For long lists, since it takes half the time.</param>
    List<T> QueryPrepared<T>(string sql, Func<SqliteDataReader, T>? read, params ReadOnlySpan<object> values)
    {
        using var rows = Prepare(sql, values).ExecuteReader();
        if (read == null)
            return [.. rows.Parse<T>()];
        List<T> found = [];
        while (rows.Read())
            found.Add(read(rows));
        return found;
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out var command))
        {
            prepared[sql] = command = new SqliteCommand(sql, connection);
            for (var number = 1; number <= values.Length; number++)
                command.Parameters.AddWithValue($"?{number}", null);
        }
        for (var index = 0; index < values.Length; index++)
            command.Parameters[index].Value = values[index];
        return command;
    }
}
