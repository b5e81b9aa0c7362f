using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Answers "now" by the server's clock, so that no bonus comes early on a device set forward.</summary>
public class ServerTimeManager
{
    public static ServerTimeManager? instance;

    /// <summary>The server's clock minus the device's; the least span while it is unknown.</summary>
    public TimeSpan _serverUtcTimeOffset = TimeSpan.MinValue;
    public bool _hasServerTime;

    private Action? _onSetServerTime;

    public ServerTimeManager()
    {
        instance = this;
        BrainForPausing.instance?.AddBackFromPauseCallback(RefreshServerTime);
    }

    /// <summary>The universal time of the server; while it is unknown, the device's when <paramref name="safe"/>, else an error.</summary>
    public static DateTime GetServerTimeUtcNow(bool safe = false)
    {
        if (instance is { } clock && clock._serverUtcTimeOffset != TimeSpan.MinValue)
            return DateTime.UtcNow + clock._serverUtcTimeOffset;
        return safe
            ? DateTime.UtcNow
            : throw new InvalidOperationException("ServerTimeManager: trying to GetServerTimeUtcNow but we don't have it. "
                + $"tuning data downloaded = {TuningDataManager.instance?._tuningDataDownloaded == true}");
    }

    /// <summary>The server's time on the clock of the player's time zone.</summary>
    public static DateTime GetServerTimeLocal(bool safe = false) => GetServerTimeUtcNow(safe) + (DateTime.Now - DateTime.UtcNow);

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

    public void SetServerTime(DateTime dt)
    {
        _hasServerTime = HelperMethods.IsSet(dt);
        _serverUtcTimeOffset = _hasServerTime ? DateTime.SpecifyKind(dt, DateTimeKind.Utc) - DateTime.UtcNow : TimeSpan.Zero;
        if (!_hasServerTime)
            return;
        var waiting = _onSetServerTime;
        _onSetServerTime = null;
        waiting.Raise();
    }

    public void RefreshServerTime() => RemoteSaves.instance?.GetServerTime(SetServerTime);
}
