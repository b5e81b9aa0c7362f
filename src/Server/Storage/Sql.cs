using Microsoft.Data.Sqlite;

namespace Quillmarsh.Server;

/// <summary>Statements on the open transaction; values only ever travel as parameters $1, $2, ...</summary>
internal sealed class Sql(SqliteConnection connection) : IDisposable
{
    private readonly Dictionary<string, SqliteCommand> _prepared = [];

    /// <summary>Runs a statement and counts the rows it changed.</summary>
    public int Run(string statement, params object?[] values) => Prepare(statement, values).ExecuteNonQuery();

    /// <summary>The first value that a query finds, or the default.</summary>
    public T? One<T>(string query, params object?[] values) =>
        Rows(query, values).FirstOrDefault() is { } row ? Get<T>(row[0]) : default;

    /// <summary>Everything that a query finds.</summary>
    public List<object?[]> Rows(string query, params object?[] values)
    {
        using var reader = Prepare(query, values).ExecuteReader();
        var rows = new List<object?[]>();
        while (reader.Read())
        {
            var row = new object?[reader.FieldCount];
            for (var i = 0; i < row.Length; i++)
                row[i] = reader.IsDBNull(i) ? null : reader.GetValue(i);
            rows.Add(row);
        }
        return rows;
    }

    public static T? Get<T>(object? value) => value == null ? default : (T)value;

    public void Dispose()
    {
        foreach (var command in _prepared.Values)
            command.Dispose();
    }

    private SqliteCommand Prepare(string statement, object?[] values)
    {
        if (!_prepared.TryGetValue(statement, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = statement;
            _prepared[statement] = command;
        }
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue("$" + (i + 1), values[i] ?? DBNull.Value);
        return command;
    }
}
