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

    /// <summary>
    /// Raised on the database's own thread when work was taken back, so that
    /// nobody remembers what the file does not hold.
    /// </summary>
    public event Action? TakenBack;

    public Database(string file, Action<string>? log)
    {
        _connection = DatabaseFile.Open(file, log);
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
        // While another program holds the file, each job takes half a minute to fail. None of them was answered, so a
        // closing game leaves them to the end of its process.
        if (!_thread.Join(TimeSpan.FromSeconds(1)))
            return;
        _sql.Dispose();
        _connection.Dispose();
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
                TakeAllBack();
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
            TakenBack?.Invoke();
            _sql.Run("ROLLBACK TO one");
        }
        _sql.Run("RELEASE one");
    }

    private void TakeAllBack()
    {
        TakenBack?.Invoke();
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
