namespace Quillmarsh.Game;

/// <summary>The rules of the pick game: boxes are opened until one ends the round. What a box holds is drawn as it opens.</summary>
public sealed class ProgressivePickGameModel
{
    /// <summary>What a box holds that ends the round.</summary>
    public const double END = 0;

    /// <summary>The next game gives every prize before it ends.</summary>
    public static bool _fullGameTrigger;

    private readonly double[] _contents;
    private readonly MersenneTwister _random;
    private readonly bool _isFullGame;

    /// <summary>What the closed boxes hold, prizes first.</summary>
    private readonly List<double> _closed = [];

    /// <summary>Lays out a game of so many rounds, with prizes in multiples of a unit; the boxes beyond the prizes end a round.</summary>
    public ProgressivePickGameModel(float[] prizes, int boxes, int rounds, double unit, MersenneTwister random)
    {
        _contents = new double[Math.Max(boxes, prizes.Length)];
        for (var i = 0; i < prizes.Length; i++)
            _contents[i] = Math.Max(Math.Round(prizes[i] * unit), 1);
        (Rounds, _random) = (Math.Max(rounds, 1), random);
        (_isFullGame, _fullGameTrigger) = (_fullGameTrigger, false);
    }

    public int Rounds { get; }

    /// <summary>The running round, from 1.</summary>
    public int Round { get; private set; }
    public bool IsRoundOver { get; private set; } = true;

    /// <summary>The prizes of all rounds so far.</summary>
    public double Total { get; private set; }

    /// <summary>How many boxes the player has opened in all rounds.</summary>
    public int Picks { get; private set; }

    /// <summary>Closes all boxes for another round; false when none is left.</summary>
    public bool NextRound()
    {
        if (Round == Rounds)
            return false;
        Round++;
        _closed.Clear();
        _closed.AddRange(_contents);
        IsRoundOver = _closed.Count == 0;
        return true;
    }

    /// <summary>Opens a box and tells its prize, or <see cref="END"/>. The first of a round always holds a prize.</summary>
    public double Pick()
    {
        if (IsRoundOver)
            return END;
        var prizes = _closed.LastIndexOf(END) < 0 ? _closed.Count : _closed.IndexOf(END);
        var isSafe = prizes > 0 && (_isFullGame || _closed.Count == _contents.Length);
        var prize = Take(isSafe ? prizes : _closed.Count);
        Picks++;
        Total += prize;
        IsRoundOver = prize == END || _closed.Count == 0;
        return prize;
    }

    /// <summary>Tells, once the round is over, what one more of the closed boxes held.</summary>
    public double Reveal() => Take(_closed.Count);

    /// <summary>Plays all rounds to their end and tells the total.</summary>
    public double PlayOut()
    {
        while (NextRound())
            while (!IsRoundOver)
                Pick();
        return Total;
    }

    private double Take(int among)
    {
        var index = _random.Range(0, among);
        var content = _closed[index];
        _closed.RemoveAt(index);
        return content;
    }
}
