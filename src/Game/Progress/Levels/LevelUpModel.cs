using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The prizes of a new level.</summary>
public class LevelUpModel
{
    private const int PRIZES_TO_PICK = 2;

    private readonly Brain _brain;
    private readonly List<TreasurePrize> _picked = [];
    private List<(double Level, TreasurePrize[] Prizes)> _rows = [];

    public LevelUpModel(Brain brain)
    {
        _brain = brain;
        brain._levelUpModel = this;
        ProgressTuning.Follow(GotTuningData);
    }

    /// <summary>What was picked last.</summary>
    public IReadOnlyList<TreasurePrize> _prizes => _picked;

    /// <summary>
    /// Raises the player's level and gives him its prizes, in one step:
    /// no save holds the one without the other.
    /// </summary>
    public void LevelUp()
    {
        GeneratePrizes();
        foreach (var prize in _picked)
            TreasurePrizeDefinitions.Of(prize._type)?.Book(prize._quantity, TrackingEventSub2.level_up);
        _brain._xp!.IncrementLevel();
    }

    /// <summary>Picks two prizes from the row of the level that the player is about to leave.</summary>
    public void GeneratePrizes()
    {
        var level = _brain._xp?._expLevel ?? 1;
        var random = _brain._secureRnd ?? _brain._rnd;
        List<TreasurePrize> left = [.. _rows.FindLast(row => row.Level <= level).Prizes ?? []];
        _picked.Clear();
        while (_picked.Count < PRIZES_TO_PICK && left.Count > 0)
        {
            var index = random.Range(0, left.Count);
            _picked.Add(left[index]._type == TreasurePrizeType.MaxBet ? MaxBetAt(level + 1) : left[index]);
            left.RemoveAt(index);
        }
    }

    /// <summary>The next level that can bring such a prize; null when none ahead does.</summary>
    public int? NextLevelWith(TreasurePrizeType type)
    {
        var level = (double)(_brain._xp?._expLevel ?? 1);
        for (var i = 0; i < _rows.Count; i++)
        {
            // A row holds until the next one begins.
            var levelBefore = Math.Max(level, _rows[i].Level);
            var isOver = i + 1 < _rows.Count && levelBefore >= _rows[i + 1].Level;
            if (!isOver && Array.Exists(_rows[i].Prizes, prize => prize._type == type))
                return (int)levelBefore + 1;
        }
        return null;
    }

    /// <summary>Whether such a prize is among those picked.</summary>
    public bool CheckForPrizeType(TreasurePrizeType type) => _picked.Exists(prize => prize._type == type);

    /// <summary>Brings what was picked onto the machine's counters.</summary>
    public void ShowPrizes()
    {
        foreach (var prize in _picked)
            TreasurePrizeDefinitions.Of(prize._type)?.Show(prize._quantity);
    }

    private static TreasurePrize MaxBetAt(int level)
    {
        var machine = SlotMachineModel.Current;
        var bets = BetAmountManager.GetBetAmountsForLevelAndTheme(level, machine?._themeConfig?._id, forLevelUp: false);
        return new(TreasurePrizeType.MaxBet, bets?[^1] ?? 0);
    }

    private void GotTuningData(TuningData tuning)
    {
        List<(double Level, TreasurePrize[] Prizes)> rows = [];
        foreach (var line in ProgressTuning.Split(tuning.jackpotPrizesPick2, '\n'))
        {
            var parts = ProgressTuning.Split(line, ':');
            if (parts.Length != 2)
                continue;
            var level = ProgressTuning.Amount(parts[0]);
            var entries = ProgressTuning.Split(parts[1], ';');
            if (level > 0)
                rows.Add((level, [.. entries.Select(ReadPrize).OfType<TreasurePrize>()]));
        }
        if (rows.Count > 0)
            _rows = [.. rows.OrderBy(row => row.Level)];
    }

    private static TreasurePrize? ReadPrize(string entry) => ProgressTuning.Split(entry, ' ') switch
    {
        ["maxbet"] => new(TreasurePrizeType.MaxBet, 0),
        [_, var amount] when ProgressTuning.Amount(amount) == 0 => null,
        ["coins", var amount] => new(TreasurePrizeType.CoinVariableAmount, ProgressTuning.Amount(amount)),
        ["xp", var amount] => new(TreasurePrizeType.ExperienceVariableAmount, ProgressTuning.Amount(amount)),
        ["vip", var amount] => new(TreasurePrizeType.VIPPoints, ProgressTuning.Amount(amount)),
        ["keys", var amount] => new(TreasurePrizeType.Key, ProgressTuning.Amount(amount)),
        _ => null,
    };
}
