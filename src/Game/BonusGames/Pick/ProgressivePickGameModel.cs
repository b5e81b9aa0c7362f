namespace Quillmarsh.Game;

/// <summary>
/// The rules of the pick game: boxes are opened until one ends the round.
/// Whichever the player opens next holds the next of the contents.
/// </summary>
public sealed class ProgressivePickGameModel : IBonusGameResult
{
    /// <summary>What a box holds that ends the round.</summary>
    public const double END = 0;

    /// <summary>The next game gives every prize before it ends.</summary>
    public static bool _fullGameTrigger;

    /// <summary>What the boxes of each round hold, in the order in which they will be opened.</summary>
    private readonly double[][] _contents;
    private int _opened;

    /// <summary>
    /// Draws a game of so many rounds, with prizes in multiples of a unit;
    /// the boxes beyond the prizes end a round.
    /// </summary>
    public ProgressivePickGameModel(float[] prizes, int boxes, int rounds, double unit, MersenneTwister random)
    {
        var contents = new double[Math.Max(boxes, prizes.Length)];
        for (var i = 0; i < prizes.Length; i++)
            contents[i] = Math.Max(Math.Round(prizes[i] * unit), 1);
        _contents = new double[Math.Max(rounds, 1)][];
        for (var round = 0; round < _contents.Length; round++)
            _contents[round] = Shuffle(contents, prizesFirst: _fullGameTrigger ? prizes.Length : 1, random);
        Total = _contents.Sum(round => round.TakeWhile(content => content != END).Sum());
        _fullGameTrigger = false;
    }

    public int Rounds => _contents.Length;

    /// <summary>The running round, from 1.</summary>
    public int Round { get; private set; }
    public bool IsRoundOver { get; private set; } = true;

    /// <summary>The prizes of all rounds, each up to its end.</summary>
    public double Total { get; }

    /// <summary>The prizes that have been opened.</summary>
    public double Won { get; private set; }

    /// <summary>How many boxes the player has opened in all rounds.</summary>
    public int Picks { get; private set; }

    /// <summary>Closes all boxes for another round; false when none is left.</summary>
    public bool NextRound()
    {
        if (Round == Rounds)
            return false;
        _opened = 0;
        IsRoundOver = _contents[Round].Length == 0;
        Round++;
        return true;
    }

    /// <summary>
    /// Opens a box and tells its prize, or <see cref="END"/>.
    /// The first of a round always holds a prize.
    /// </summary>
    public double Pick()
    {
        if (IsRoundOver)
            return END;
        var prize = Reveal();
        Picks++;
        Won += prize;
        IsRoundOver = prize == END || _opened == _contents[Round - 1].Length;
        return prize;
    }

    /// <summary>Opens a box without counting it, as for those still closed when the round is over.</summary>
    public double Reveal() => _contents[Round - 1][_opened++];

    // The first boxes to be opened hold so many prizes, and only then may an end come.
    private static double[] Shuffle(double[] contents, int prizesFirst, MersenneTwister random)
    {
        List<double> closed = [.. contents];
        var order = new double[contents.Length];
        for (var i = 0; i < order.Length; i++)
        {
            var prizes = closed.Count(content => content != END);
            var mustBePrize = i < prizesFirst && prizes > 0;
            // The prizes stand before the ends.
            var next = random.Range(0, mustBePrize ? prizes : closed.Count);
            order[i] = closed[next];
            closed.RemoveAt(next);
        }
        return order;
    }
}
