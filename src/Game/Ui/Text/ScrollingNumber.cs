using System.Collections;
using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Digits on wheels for a number that grows. Between two readings they roll on at a guessed pace, so they are no place
/// for a prize.
/// </summary>
public sealed partial class ScrollingNumber : Component
{
    /// <summary>The least seconds between two readings that count.</summary>
    private const float UPDATE_TIME = 10;

    /// <summary>After so many seconds without a reading, digits that have passed the last one go back to it.</summary>
    private const float SAFETY_TIME = 20;

    /// <summary>After so many equal readings the digits stop.</summary>
    private const int SAME_READINGS = 10;

    /// <summary>Bounds of the guessed pace, a second.</summary>
    public float _minimumIncreaseRate = 1;
    public float _maxIncreaseRate = 50000;

    /// <summary>Feeds itself a series of readings.</summary>
    public bool _testNumber;

    private bool _active;
    private bool _locked;
    private bool _showsMaxNext;
    private double _digitsPerSecond = 50000;

    // The last reading, or the number that is locked in.
    private double _maxNumber;
    private double _safetyTimer;
    private double _lastProcessedNumber;
    private double? _lastProcessedNumberTime;
    private int _numberOfSameNumbersProcessed;

    /// <summary>A reading that waited. Until a newer one comes, it is taken again and again.</summary>
    private double _queuedNumber;
    private double _queuedNumberTime;

    /// <summary>Takes a reading; one that comes too soon waits.</summary>
    public void ProcessNewNumber(double number)
    {
        if (_locked)
            return;
        if (number >= Math.Pow(10, _maxLength))
        {
            Logger.LogError("Scrolling number has exceeded max length! "
                + number.ToString(CultureInfo.InvariantCulture));
            return;
        }
        if (_lastProcessedNumberTime is not { } lastTime)
        {
            _maxNumber = number;
            SetNumber(number);
            Remember(number);
            return;
        }
        _safetyTimer = Time.Now + SAFETY_TIME;
        if (_queuedNumberTime > Time.Now)
            _queuedNumber = number;
        else
            Follow(number, Time.Now - lastTime);
    }

    /// <summary>Shows a number from the next frame on, and takes no readings.</summary>
    public void Lock(double number)
    {
        _maxNumber = number;
        _locked = true;
        Stop();
    }

    /// <summary>Takes readings again.</summary>
    public void Unlock()
    {
        _locked = false;
        _safetyTimer = Time.Now + SAFETY_TIME;
    }

    /// <summary>Stops rolling, and shows the last reading from the next frame on.</summary>
    public void Stop()
    {
        _active = false;
        _showsMaxNext = true;
    }

    protected override void OnStart()
    {
        if (_testNumber)
            StartRoutine(FeedTestNumbers());
    }

    protected override void OnUpdate()
    {
        if (_showsMaxNext)
            SetNumber(_maxNumber);
        _showsMaxNext = false;
        if (_locked)
            return;
        if (_queuedNumberTime < Time.Now && _queuedNumber > 0)
            ProcessNewNumber(_queuedNumber);
        if (!_active)
            return;
        Roll(Time.Delta);
        if (!_testNumber && _safetyTimer < Time.Now && _maxNumber < GetCurrentNumber())
            Stop();
    }

    private void Follow(double number, double seconds)
    {
        _queuedNumberTime = Time.Now + UPDATE_TIME;
        _maxNumber = number;

        // A reading that waited is older than this one, and would pull the digits back.
        if (_queuedNumber > 0)
            _queuedNumber = number;
        _numberOfSameNumbersProcessed = number == _lastProcessedNumber ? _numberOfSameNumbersProcessed + 1 : 0;
        var stalls = _numberOfSameNumbersProcessed > SAME_READINGS;
        if (number < _lastProcessedNumber || stalls && _active)
            Stop();
        else if (!stalls)
        {
            _active = true;
            _digitsPerSecond = Math.Clamp((number - GetCurrentNumber()) / seconds,
                _minimumIncreaseRate, _maxIncreaseRate);
        }
        Remember(number);
    }

    private void Remember(double number)
    {
        _lastProcessedNumber = number;
        _lastProcessedNumberTime = Time.Now;
    }

    private IEnumerator FeedTestNumbers()
    {
        double[] readings = [1e2, 1e5, 1e6, 1e7, 1e8, 1e9];
        yield return Wait.Seconds(1);
        foreach (var (extra, pause) in new[] { (0, 5), (50000, 2) })
        {
            foreach (var reading in readings)
            {
                ProcessNewNumber(reading + extra);
                yield return Wait.Seconds(pause);
            }
            yield return Wait.Seconds(10);
        }
    }
}
