using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

/// <summary>Rewards winning much within a round of paid spins. All progress is in the player's record.</summary>
public static partial class WinnerBonusModel
{
    private static (string? Text, Level[] Levels) _table = (null, []);

    private readonly record struct Level(double Goal, double Reward, double Spins);

    /// <summary>The edition has no winner bonus or no window to give it in, or the player is through with it.</summary>
    public static bool _bonusOff => GameSettings.instance is not { _useWinnerBonus: true, _footprint.winnerBonusWindow.Length: > 0 }
        || Levels.Length == 0 || Record.winnerBonusStartLevel > Levels.Length;

    private static PersistedData Record => DataPersister.instance._data!;

    private static Level[] Levels
    {
        get
        {
            if (TuningDataManager._data?._winnerBonusData is var text && text != _table.Text)
                _table = (text, [.. Line().Matches(text ?? "").Select(line => new Level(Number(line, 1), Number(line, 2), Number(line, 3)))]);
            return _table.Levels;
        }
    }

    // A record that never had the bonus says level 0.
    private static int Reached => Math.Max(Record.winnerBonusLevel, 1) - 1;

    private static int ReachedAtStart => Math.Max(Record.winnerBonusStartLevel, 1) - 1;

    /// <summary>Counts a paid spin towards the round's end.</summary>
    public static void IncreaseWinnerBonusSpins()
    {
        if (!_bonusOff)
            Record.winnerBonusSpins++;
    }

    /// <summary>Counts a spin's coins towards the goals, and ends the round when its spins are used up.</summary>
    public static void UpdateWinnerBonus(double coinAmount)
    {
        if (_bonusOff)
            return;
        if (Reached < Levels.Length)
            Record.winnerBonusCoinsWon += coinAmount;
        while (Reached < Levels.Length && Record.winnerBonusCoinsWon > Levels[Reached].Goal)
        {
            Record.winnerBonusCoinsWon -= Levels[Reached].Goal;
            Record.winnerBonusLevel = Reached + 2;
            WinnerBonusView._gotLevelUp = true;
        }
        if (Record.winnerBonusSpins < Levels[Math.Min(Reached, Levels.Length - 1)].Spins)
            return;
        if (Reached > ReachedAtStart)
            WinnerBonusView._gotReward = true;
        else
            BeginRound();
    }

    /// <summary>Asks for the reward's window when a reward waits.</summary>
    public static bool PotentiallyShowRewardScreen()
    {
        if (!WinnerBonusView._gotReward || _bonusOff)
            return false;
        UiManager.instance.ShowWinnerBonusRewardScreen();
        return true;
    }

    /// <summary>The coins for the goals passed in this round.</summary>
    public static double CalculateReward() => Levels.Take(ReachedAtStart..Reached).Sum(level => level.Reward);

    /// <summary>Pays for the goals passed in this round, begins the next, and answers the coins; showing them is the caller's.</summary>
    public static double GiveRewardAndReset()
    {
        var reward = CalculateReward();
        Brain.instance._credits!.AddCredits(reward, false, CreditBalanceModel.Giver.SlotMachineWin);
        BeginRound();
        return reward;
    }

    private static void BeginRound()
    {
        (Record.winnerBonusStartLevel, Record.winnerBonusSpins, Record.winnerBonusCoinsWon) = (Record.winnerBonusLevel, 0, 0);
        WinnerBonusView._gotReward = WinnerBonusView._gotLevelUp = false;
    }

    private static double Number(Match line, int group) => double.Parse(line.Groups[group].Value, CultureInfo.InvariantCulture);

    [GeneratedRegex("([0-9]+),([0-9]+),([0-9]+)")]
    private static partial Regex Line();
}
