using System.Globalization;
using Microsoft.Data.Sqlite;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Opens the database's file, and mends a damaged one first.</summary>
internal static class DatabaseFile
{
    /// <summary>Opens the file, a missing one anew.</summary>
    public static SqliteConnection Open(string file, Action<string>? log)
    {
        var folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
        Directory.CreateDirectory(folder);
        File.Open(file, FileMode.OpenOrCreate).Dispose();
        // Whatever the database writes beside its file becomes as private as that.
        foreach (var part in Directory.GetFiles(folder, Path.GetFileName(file) + "*"))
            OwnerOnly.CloseToOthers(part);
        if (IsDamaged(file))
            Mend(file, log);
        return OpenWhole(file);
    }

    private static bool IsDamaged(string file)
    {
        try
        {
            using var connection = Connect(file);
            using var check = new SqliteCommand("PRAGMA quick_check(1)", connection);
            return (string)check.ExecuteScalar()! != "ok";
        }
        catch (SqliteException e) when (e.SqliteErrorCode is 11 or 26) // damaged, or no database at all
        {
            return true;
        }
    }

    // The new file is made apart and takes its place as a whole, so that a mending that is cut short begins again.
    private static void Mend(string file, Action<string>? log)
    {
        var mended = file + ".mended";
        var aside = $"{file}.damaged-{DateTime.UtcNow.ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture)}";
        File.Delete(mended);
        DeleteLogs(mended);
        int rows;
        using (var fresh = OpenWhole(mended))
            rows = CarryOver(file, fresh);
        OwnerOnly.CloseToOthers(mended);
        DeleteLogs(file);
        File.Replace(mended, file, aside);
        log?.Invoke($"game server: {file} was damaged; {rows} rows could still be read,"
            + $" and the damaged file is kept as {Path.GetFileName(aside)}");
    }

    // A log that were left beside another file would be played into it.
    private static void DeleteLogs(string file)
    {
        File.Delete(file + "-wal");
        File.Delete(file + "-shm");
    }

    private static int CarryOver(string file, SqliteConnection fresh)
    {
        using var sql = new Sql(fresh);
        var rows = 0;
        sql.Run("BEGIN");
        foreach (var row in sql.Rows("SELECT name FROM sqlite_schema WHERE type = 'table'"))
        {
            var table = (string)row[0]!;
            // A damaged page ends the reading, so the rows behind it are read from the other end.
            rows += CarryOver(file, sql, table, "ASC");
            rows += CarryOver(file, sql, table, "DESC");
        }
        sql.Run("COMMIT");
        return rows;
    }

    private static int CarryOver(string file, Sql fresh, string table, string order)
    {
        var rows = 0;
        try
        {
            using var damaged = Connect(file);
            using var read = new SqliteCommand($"SELECT * FROM {table} ORDER BY rowid {order}", damaged);
            using var reader = read.ExecuteReader();
            var values = new object[reader.FieldCount];
            var places = string.Join(", ", values.Select((_, i) => $"${i + 1}"));
            var insert = $"INSERT OR IGNORE INTO {table} VALUES ({places})";
            while (reader.Read())
            {
                reader.GetValues(values);
                rows += fresh.Run(insert, values);
            }
        }
        catch (SqliteException e) when (e.SqliteErrorCode is 11 or 19 or 26) // also a row that no longer fits its table
        {
        }
        return rows;
    }

    private static SqliteConnection OpenWhole(string file)
    {
        var connection = Connect(file);
        try
        {
            const string settings = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;";
            const string tables = Schema.Text + Accounts.Tables + WinNotices.Tables;
            using var command = new SqliteCommand(settings + tables, connection);
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private static SqliteConnection Connect(string file)
    {
        var address = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false };
        var connection = new SqliteConnection(address.ToString());
        connection.Open();
        return connection;
    }
}
