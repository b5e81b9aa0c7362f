using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>How much experience a bet brings and a level takes.</summary>
public class LevelTable
{
    private List<(double Level, double Xp)> _requirements = [];
    private double[] _xpPerBet = [];
    private double _power = 1;

    /// <summary>The highest level there is.</summary>
    public int Cap { get; private set; } = int.MaxValue;

    /// <summary>Takes over the tables of a tuning; one without levels changes nothing.</summary>
    public void Take(TuningData tuning)
    {
        var requirements = ProgressTuning.Pairs(tuning.xpLevels);
        if (requirements.Count == 0)
            return;
        _requirements = requirements;
        _xpPerBet = [.. ProgressTuning.Split(tuning.xpPerBet, ',').Select(ProgressTuning.Amount)];
        _power = tuning.xpPowerMod > 0 ? tuning.xpPowerMod : 1;
        Cap = tuning.levelCap > 0 ? tuning.levelCap : int.MaxValue;
    }

    /// <summary>
    /// The experience that leads from a level to the next;
    /// a level without a row takes the one below it. Without a table there is no next.
    /// </summary>
    public double Requirement(int level)
    {
        for (var i = _requirements.Count - 1; i >= 0; i--)
            if (_requirements[i].Level <= level || i == 0)
                return _requirements[i].Xp;
        return double.PositiveInfinity;
    }

    /// <summary>
    /// The experience of one spin:
    /// by the bet's place among the level's bets, else by its size beside the highest.
    /// </summary>
    public double ForBet(int betIndex, double bet, double maxBet)
    {
        if (_xpPerBet.Length > 0)
            return _xpPerBet[Math.Clamp(betIndex, 0, _xpPerBet.Length - 1)];
        return bet > 1 && maxBet > 1
            ? Math.Ceiling(maxBet * Math.Pow(Math.Log10(bet) / Math.Log10(maxBet), _power))
            : 0;
    }
}
