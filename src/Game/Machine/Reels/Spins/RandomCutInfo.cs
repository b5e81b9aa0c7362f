namespace Quillmarsh.Game;

/// <summary>The moments at which one block of one reel may jump, drawn one after the other.</summary>
public sealed class RandomCutInfo
{
    public const int MAX_NUM_RANDOM_CUTS = 30;

    private readonly ShuffleBag<float> _cutShuffleBag = new(() => Brain.instance._rnd);
    private readonly int _numCuts;
    private int _cutCounter;

    public RandomCutInfo(string name, ReelSpinInfo info)
    {
        _name = name;
        // A moment for each symbol that passes, or for every second one on a fast reel; the last five are left out.
        var speed = Math.Abs(info._speed > 20 ? info._speed * 0.5f : info._speed);
        var step = speed == 0 ? 1 : 1 / speed;
        var steps = (int)(info._totalTime / step);
        _numCuts = steps >= 5 ? steps - 5 : 1;
        for (var i = 0; i < _numCuts; i++)
            _cutShuffleBag.Add(i * step);
    }

    public string _name { get; }

    public float _currentCutTime { get; private set; }

    /// <summary>The moment whose boards paid least on the way.</summary>
    public float _lowestPayoutCutTime { get; set; }

    /// <summary>Another moment is left to try.</summary>
    public bool HasMoreCuts() => _cutCounter < _numCuts && _cutCounter < MAX_NUM_RANDOM_CUTS;

    /// <summary>Draws the next moment.</summary>
    public void SetRandomCutTime()
    {
        _cutCounter++;
        _currentCutTime = _cutShuffleBag.Next();
    }

    public float GetCutTime() => _currentCutTime;
}
