using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts hours, minutes and seconds down to a universal time, by the device's clock.</summary>
public class CountdownTimer : Component
{
    private const int FRAMES_BETWEEN_LOOKS = 5;
    private const string NOTHING_LEFT = "00:00:00";

    public TextBoxProxy? _timerText;

    private DateTime _startTime;
    private DateTime _endTime;
    private double _lastSeconds;
    private bool _running;
    private Action? _onTimerFinishedCb;

    /// <summary>Counts towards an end; the callback runs there, or at once when that has passed.</summary>
    public void StartTimer(DateTime startTime, DateTime endTime, Action? onTimerFinishedCb)
    {
        _startTime = startTime;
        _endTime = endTime;
        _onTimerFinishedCb = onTimerFinishedCb;
        RunOrFinish();
    }

    /// <summary>Moves the end.</summary>
    public void UpdateTime(DateTime endTime)
    {
        _endTime = endTime;
        RunOrFinish();
    }

    /// <summary>Stops and forgets both times.</summary>
    public void Reset()
    {
        _running = false;
        _startTime = default;
        _endTime = default;
        _lastSeconds = 0;
        _timerText?.text = NOTHING_LEFT;
    }

    /// <summary>Clears the text; a timer that runs goes on with its next look at the clock.</summary>
    public void StopTimer() => _timerText?.text = NOTHING_LEFT;

    /// <summary>The start lies in the past.</summary>
    public bool AlreadyStarted() => _startTime < WallClock.UtcNow;

    /// <summary>The whole span from start to end.</summary>
    public double SecondsInTournament() => (_endTime - _startTime).TotalSeconds;

    /// <summary>The share of the span that is still to come: 1 at the start, 0 at the end.</summary>
    public float PercentComplete() => (float)((_endTime - WallClock.UtcNow).TotalSeconds / SecondsInTournament());

    protected override void OnEnabled() => RunOrFinish();

    protected override void OnUpdate()
    {
        if (!_running || Time.Frame % FRAMES_BETWEEN_LOOKS != 0)
            return;
        var left = _endTime - WallClock.UtcNow;
        if (left <= TimeSpan.Zero)
        {
            // The last look may lie hours back, if the computer has slept.
            StopTimer();
            RunOrFinish();
            return;
        }
        var seconds = Math.Floor(left.TotalSeconds);
        if (seconds == _lastSeconds)
            return;
        _lastSeconds = seconds;
        Span<char> shown = stackalloc char[16];
        ((int)left.TotalHours).TryFormat(shown, out var hoursLength, "00");
        left.TryFormat(shown[hoursLength..], out var restLength, @"\:mm\:ss");
        _timerText?.Show(shown[..(hoursLength + restLength)]);
    }

    // The callback runs when the end has passed.
    private void RunOrFinish()
    {
        _running = _endTime > WallClock.UtcNow;
        if (!_running)
            _onTimerFinishedCb?.Invoke();
    }
}
