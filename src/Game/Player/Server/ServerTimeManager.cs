using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Answers "now" by the server's clock, so that no bonus comes early on a device set forward.</summary>
public class ServerTimeManager
{
    private static readonly TimeSpan LONGEST_DRIFT = TimeSpan.FromMinutes(1);

    public static ServerTimeManager? instance;

    public bool _hasServerTime;

    // Counted on a clock that nobody can set; the device's own is only watched for jumps.
    private double? _heardAt;
    private DateTime _heard;
    private DateTime _deviceTimeThen;
    private Action? _onSetServerTime;

    public ServerTimeManager()
    {
        instance = this;
        BrainForPausing.instance?.AddBackFromPauseCallback(RefreshServerTime);
    }

    /// <summary>
    /// The universal time of the server. Until it has answered, the device's when <paramref name="safe"/>, else an
    /// error.
    /// </summary>
    public static DateTime GetServerTimeUtcNow(bool safe = false)
    {
        if (instance?._heardAt is { } heardAt)
            return instance.Now(TimeSpan.FromSeconds(Time.Real - heardAt));
        if (safe)
            return WallClock.UtcNow;
        throw new InvalidOperationException("ServerTimeManager: trying to GetServerTimeUtcNow but we don't have it. "
            + $"tuning data downloaded = {TuningDataManager.HasTuning}");
    }

    /// <summary>The server's time on the clock of the player's time zone.</summary>
    public static DateTime GetServerTimeLocal(bool safe = false) =>
        GetServerTimeUtcNow(safe) + TimeZoneInfo.Local.GetUtcOffset(WallClock.UtcNow);

    /// <summary>Calls back once the server's time is known: now, or when it arrives.</summary>
    public static void AddOnSetServerTimeCb(Action cb)
    {
        if (instance is not { } clock)
            return;
        if (clock._hasServerTime)
        {
            cb();
            return;
        }
        clock._onSetServerTime -= cb;
        clock._onSetServerTime += cb;
    }

    /// <summary>Goes by the time that a reply brought; if it brought none, by the device's until one does.</summary>
    public void SetServerTime(DateTime dt)
    {
        _hasServerTime = HelperMethods.IsSet(dt);
        _deviceTimeThen = WallClock.UtcNow;
        _heard = _hasServerTime ? DateTime.SpecifyKind(dt, DateTimeKind.Utc) : _deviceTimeThen;
        _heardAt = Time.Real;
        if (!_hasServerTime)
            return;
        var waiting = _onSetServerTime;
        _onSetServerTime = null;
        waiting.Raise();
    }

    public void RefreshServerTime() => RemoteSaves.instance?.GetServerTime(SetServerTime);

    private DateTime Now(TimeSpan passed)
    {
        var drift = WallClock.UtcNow - _deviceTimeThen - passed;
        // The clock was set, or the computer has slept: only the server knows which.
        if (drift.Duration() > LONGEST_DRIFT)
        {
            _deviceTimeThen += drift;
            RefreshServerTime();
        }
        return _heard + passed;
    }
}
