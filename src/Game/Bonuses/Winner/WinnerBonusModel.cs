using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Rewards winning much within a round of paid spins. All progress is in the player's record.</summary>
public static partial class WinnerBonusModel
{
    /// <summary>The edition has no winner bonus or no window to give it in, or the player is through with it.</summary>
    public static bool IsOver => !IsOffered || (Ready && WinnerBonusStartLevel > _allLevelsData.Length);

    /// <summary>Nothing counts, since the bonus is over, or record or table are missing.</summary>
    public static bool _bonusOff => IsOver || !Ready;

    // A record that never had the bonus says level 0.
    public static int WinnerBonusLevel => Math.Max(Record.winnerBonusLevel, 1);

    /// <summary>The level at which the present round began.</summary>
    public static int WinnerBonusStartLevel => Math.Max(Record.winnerBonusStartLevel, 1);

    /// <summary>The paid spins that the present round has seen.</summary>
    public static int WinnerBonusSpins => Record.winnerBonusSpins;

    /// <summary>The level of the present goal; the last one still when all are passed.</summary>
    public static int WinnerBonusCurrentLevel => Math.Min(WinnerBonusLevel, _allLevelsData.Length);

    /// <summary>The coins that count towards the present goal.</summary>
    public static double WinnerBonusCoins => Record.winnerBonusCoinsWon;
    public static double WinnerBonusCurrentGoal => Current.goal;

    /// <summary>The paid spins that the present round lasts.</summary>
    public static int WinnerBonusSpinsThisRound => Current.spins;

    /// <summary>The coins for passing the present goal.</summary>
    public static double WinnerBonusCurrentReward => Current.reward;

    /// <summary>The coins that the last round fell short of a goal; 0 when it passed one.</summary>
    public static double MissedBy { get; private set; }

    /// <summary>The last goal has been passed.</summary>
    public static bool IsMaxLevel => WinnerBonusLevel > _allLevelsData.Length;

    private static bool IsOffered =>
        GameSettings.instance._useWinnerBonus
        && !string.IsNullOrEmpty(GameSettings.instance._footprint?.winnerBonusWindow);

    private static PersistedData Record => DataPersister.instance._data!;

    private static WinnerBonusData Current => _allLevelsData[WinnerBonusCurrentLevel - 1];

    private static IEnumerable<WinnerBonusData> PassedInRound =>
        _allLevelsData.Take((WinnerBonusStartLevel - 1)..(WinnerBonusLevel - 1));

    /// <summary>Counts a paid spin towards the round's end.</summary>
    public static void IncreaseWinnerBonusSpins()
    {
        if (!_bonusOff)
            Record.winnerBonusSpins++;
    }

    /// <summary>Counts coins towards the goals; whether they pass one is seen when the spin is over.</summary>
    public static void CountWin(double coinAmount)
    {
        if (_bonusOff || coinAmount <= 0 || IsMaxLevel)
            return;
        Record.winnerBonusCoinsWon += coinAmount;
        WinnerBonusView._gotWin = true;
    }

    /// <summary>Counts further coins, passes goals, and ends the round when its spins are used up.</summary>
    public static void UpdateWinnerBonus(double coinAmount)
    {
        if (_bonusOff)
            return;
        CountWin(coinAmount);
        PassGoals();
        if (WinnerBonusSpins < WinnerBonusSpinsThisRound)
            return;
        if (WinnerBonusLevel > WinnerBonusStartLevel)
            WinnerBonusView._gotReward = true;
        else
            EndRound(reward: 0);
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
    public static double CalculateReward() => PassedInRound.Sum(level => level.reward);

    /// <summary>All that was won in this round.</summary>
    public static double CalculateTotalCoinsWon() => WinnerBonusCoins + PassedInRound.Sum(level => level.goal);

    /// <summary>
    /// Pays for the goals passed in this round, begins the next, and answers the coins, for the caller to show.
    /// </summary>
    public static double GiveRewardAndReset()
    {
        var reward = CalculateReward();
        Brain.instance._credits!.AddCredits(reward, addToView: false, CreditBalanceModel.Giver.SlotMachineWin);
        EndRound(reward);
        Redraw();
        DataPersister.instance.SaveData();
        return reward;
    }

    /// <summary>For developers: the next paid spin is the round's last.</summary>
    public static void SetWinnerBonusSpinsToOne()
    {
        if (!_bonusOff)
            Record.winnerBonusSpins = WinnerBonusSpinsThisRound - 1;
        Redraw();
    }

    /// <summary>For developers: the goal counts as passed.</summary>
    public static void LevelUpWinnerBonus()
    {
        if (!_bonusOff)
            Record.winnerBonusLevel = WinnerBonusLevel + 1;
        Redraw();
    }

    private static void Redraw() => WinnerBonusView.instance.OrNull()?.SetUpProgressBarPrefab();

    private static void PassGoals()
    {
        if (IsMaxLevel || WinnerBonusCoins <= WinnerBonusCurrentGoal)
            return;
        // Up to the table's end: a later goal may be smaller, and then counts in place of one that is missed.
        foreach (var level in _allLevelsData[(WinnerBonusLevel - 1)..])
            if (level.goal < WinnerBonusCoins)
            {
                Record.winnerBonusCoinsWon = WinnerBonusCoins - level.goal;
                Record.winnerBonusLevel = WinnerBonusLevel + 1;
            }
        WinnerBonusView._gotLevelUp = true;
    }

    private static void EndRound(double reward)
    {
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.dialog, TrackingEventType.winner_bonus)
        {
            success = true,
            spins = (ulong)WinnerBonusSpins,
            val = CalculateTotalCoinsWon(),
            sub3 = WinnerBonusLevel.ToString(),
            coin_source = (ulong)reward,
        }, sendToOurTrackingSystem: true);
        // A goal must be passed, not only reached.
        MissedBy = WinnerBonusLevel > WinnerBonusStartLevel
            ? 0
            : Math.Max(1, WinnerBonusCurrentGoal - WinnerBonusCoins);
        Record.winnerBonusStartLevel = WinnerBonusLevel;
        Record.winnerBonusSpins = 0;
        Record.winnerBonusCoinsWon = 0;
        WinnerBonusView._gotReward = false;
        WinnerBonusView._gotLevelUp = false;
        WinnerBonusView._gotWin = false;
        WinnerBonusView._reset = true;
    }
}
