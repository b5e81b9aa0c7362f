using System.Collections.Concurrent;

namespace Quillmarsh.Engine;

/// <summary>A message that the device shows outside the game's window.</summary>
public sealed record Notification(int Id, string Title, string Text, bool HasSound = false,
    IReadOnlyDictionary<string, string>? UserData = null, int Badge = 0);

/// <summary>A device's service for notifications. This one only keeps the plan; a desktop's also shows them.</summary>
public class Notifications
{
    private readonly ConcurrentQueue<(Notification Notification, bool IsClick)> _news = [];
    private readonly List<(Notification Notification, DateTime Due)> _planned = [];
    private volatile int _badge;
    private volatile bool _isInFront;
    private bool _wantsWindow;

    public event Action? Initialized;

    /// <summary>Raised for each that falls due, even if the game is in front and the desktop shows none.</summary>
    public event Action<Notification>? Received;

    public event Action<Notification>? Clicked;

    /// <summary>What was scheduled since the last cancelling.</summary>
    internal IReadOnlyList<(Notification Notification, DateTime Due)> Planned => _planned;

    /// <summary>The number that the program wears since the last notification was shown; none below 1.</summary>
    public int Badge
    {
        get => _badge;
        set => _badge = value;
    }

    /// <summary>The player has the game before him: it hears of notifications, and the desktop shows none.</summary>
    public bool IsInFront
    {
        get => _isInFront;
        set => _isInFront = value;
    }

    public void Initialize() => Initialized.Raise();

    public virtual void Schedule(Notification notification, DateTime due) => _planned.Add((notification, due));

    public virtual void CancelAll() => _planned.Clear();

    /// <summary>Notes, from any thread, that one fell due or was clicked.</summary>
    public void Report(Notification notification, bool isClick)
    {
        // Not left to Deliver: a minimised game has no frames, and the badge is meant for just that time.
        if (isClick)
            Volatile.Write(ref _wantsWindow, true);
        else if (notification.Badge > 0 && !IsInFront)
            Badge = notification.Badge;
        _news.Enqueue((notification, isClick));
    }

    /// <summary>True once after a click: whoever clicks wants to see the game, which may be minimised.</summary>
    public bool TakeWindowCall() => Interlocked.Exchange(ref _wantsWindow, false);

    /// <summary>Raises the events for what was reported; call it in each frame.</summary>
    public void Deliver()
    {
        while (_news.TryDequeue(out var news))
            (news.IsClick ? Clicked : Received).Raise(news.Notification);
    }
}
