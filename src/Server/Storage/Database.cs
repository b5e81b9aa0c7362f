using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Quillmarsh.Server;

/// <summary>
/// The server's memory. One thread does all the work; requests that wait together share one flush to disk,
/// and none is answered before that flush.
/// </summary>
internal sealed class Database : IDisposable
{
    private const int MostInOneFlush = 200;

    private readonly BlockingCollection<Job> _jobs = [];
    private readonly SqliteConnection _connection;
    private readonly Sql _sql;
    private readonly Thread _thread;

    public Database(string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        _connection = Open(file);
        _sql = new Sql(_connection);
        _thread = new Thread(Work) { IsBackground = true, Name = "game server database" };
        _thread.Start();
    }

    /// <summary>Does some work as one whole: all of it lasts, or none.</summary>
    public Task<T> Run<T>(Func<Sql, T> work)
    {
        var job = new Job<T>(work);
        _jobs.Add(job);
        return job.Result;
    }

    public void Dispose()
    {
        _jobs.CompleteAdding();
        _thread.Join();
        _sql.Dispose();
        _connection.Dispose();
    }

    private static SqliteConnection Open(string file)
    {
        try
        {
            return OpenOnce(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is 11 or 26) // damaged, or no database at all
        {
            // every game still has its own save and sends it again
            File.Move(file, $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}", true);
            File.Delete(file + "-wal");
            File.Delete(file + "-shm");
            return OpenOnce(file);
        }
    }

    private static SqliteConnection OpenOnce(string file)
    {
        var source = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false };
        var connection = new SqliteConnection(source.ToString());
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;" + Schema.Text + Accounts.Tables + WinNotices.Tables;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private void Work()
    {
        var group = new List<Job>();
        while (_jobs.TryTake(out var job, Timeout.Infinite))
        {
            group.Clear();
            group.Add(job);
            try
            {
                _sql.Run("BEGIN IMMEDIATE");
                DoOne(job);
                while (group.Count < MostInOneFlush && _jobs.TryTake(out job))
                {
                    group.Add(job);
                    DoOne(job);
                }
                _sql.Run("COMMIT");
            }
            catch (SqliteException e)
            {
                foreach (var failed in group)
                    failed.Error = e;
                Forget();
            }
            foreach (var done in group)
                done.Answer();
        }
    }

    private void DoOne(Job job)
    {
        _sql.Run("SAVEPOINT one");
        try
        {
            job.Do(_sql);
        }
        catch (Exception e)
        {
            job.Error = e;
            _sql.Run("ROLLBACK TO one");
        }
        _sql.Run("RELEASE one");
    }

    private void Forget()
    {
        try
        {
            _sql.Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // the failure has ended the transaction already
        }
    }

    private abstract class Job
    {
        public Exception? Error;
        public abstract void Do(Sql sql);
        public abstract void Answer();
    }

    private sealed class Job<T>(Func<Sql, T> work) : Job
    {
        private readonly TaskCompletionSource<T> _result = new(TaskCreationOptions.RunContinuationsAsynchronously);
        private T _value = default!;

        public Task<T> Result => _result.Task;

        public override void Do(Sql sql) => _value = work(sql);

        public override void Answer()
        {
            if (Error == null)
                _result.SetResult(_value);
            else
                _result.SetException(Error);
        }
    }
}
