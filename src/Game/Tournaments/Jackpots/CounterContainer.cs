using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The shown amount of one jackpot.
/// It keeps climbing between the server's lists, about as fast as the pool has grown lately.
/// </summary>
public class CounterContainer
{
    /// <summary>Seconds from one step to the next.</summary>
    public const float INTERVAL = 2;

    private const int RATES_KEPT = 4;
    private const int LISTS_TO_CATCH_UP = 3;

    /// <summary>The views that show the amount.</summary>
    public readonly List<JackpotCounter> _counters = [];
    public double _currentAmount;

    /// <summary>The machines of the jackpot's tournament, under which the amount is saved.</summary>
    public string? _themeId;

    /// <summary>Calls <see cref="Step"/> while the jackpot counts.</summary>
    public Routine? _animCor;

    private readonly Queue<double> _rates = [];
    private double _targetPrizePool;
    private double _velocity;

    /// <summary>Jumps to an amount and forgets its pace.</summary>
    public void Reset(double amount)
    {
        _currentAmount = amount;
        _targetPrizePool = amount;
        Slow();
        foreach (var counter in _counters)
            counter.OrNull()?.SetAmount(amount, INTERVAL);
    }

    /// <summary>The given pool is smaller than the last one: the jackpot has been taken down.</summary>
    public bool FallsTo(double pool) => pool < _targetPrizePool;

    /// <summary>Takes the pool of a list that came some seconds after the last.</summary>
    public void SetPrizePool(double pool, int seconds)
    {
        if (FallsTo(pool))
            Reset(pool);
        var growth = pool - _targetPrizePool;
        _targetPrizePool = pool;
        if (pool < _currentAmount)
            Slow();
        else if (seconds > 0)
        {
            _rates.Enqueue(growth / seconds);
            if (_rates.Count > RATES_KEPT)
                _rates.Dequeue();
            var catchingUp = (pool - _currentAmount) / (LISTS_TO_CATCH_UP * seconds);
            _velocity = (catchingUp + _rates.Average()) / 2;
        }
    }

    /// <summary>Climbs by one interval's worth, but not beyond the pool, and by one coin at least.</summary>
    public void Step()
    {
        var step = Math.Max(1, Math.Min(_velocity * INTERVAL, _targetPrizePool - _currentAmount));
        _currentAmount += step;
        foreach (var counter in _counters)
            counter.OrNull()?.AddToCounter(step, INTERVAL);
    }

    private void Slow()
    {
        _velocity = 0;
        _rates.Clear();
        // Two rates of nothing let it gather pace gently.
        _rates.Enqueue(0);
        _rates.Enqueue(0);
    }
}
