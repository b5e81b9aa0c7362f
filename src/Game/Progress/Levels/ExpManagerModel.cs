using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The player's experience and level.</summary>
public class ExpManagerModel : ISpinExperience
{
    private readonly LevelTable _table = new();
    private PersistedData? _pd;

    /// <summary>Raised with the new level.</summary>
    public event Action<int>? _onLevelIncreased;

    /// <summary>Raised when another record or another table holds.</summary>
    public event Action? _onReloaded;

    /// <summary>The experience inside the present level; more than it takes while a level-up is due.</summary>
    public double _expAmount => _pd?.xpAmount ?? 0;

    /// <summary>The player's level; 1 before the record is there.</summary>
    public int _expLevel => _pd?.xpLevel ?? 1;

    /// <summary>The experience that leads to the next level.</summary>
    public double _nextExpAmount => _table.Requirement(_expLevel);

    /// <summary>The way to the next level, from 0 to 1.</summary>
    public double _levelUpPercent => Math.Clamp(_expAmount / _nextExpAmount, 0, 1);

    /// <summary>There is no higher level, and experience no longer counts.</summary>
    public bool IsAtLevelCap => _expLevel >= _table.Cap;

    /// <summary>Begins to follow the player's record and the server's tables.</summary>
    public void Init()
    {
        ProgressTuning.Follow(GotTuningData);
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
    }

    /// <summary>Whether the player's record has been taken in.</summary>
    public bool PersistedDataLoaded() => _pd != null;

    /// <summary>Adds what a spin at that bet brings and answers it; showing it is the caller's.</summary>
    public double AddExperienceFromBetAmount(double bet, double xpMod)
    {
        var machine = SlotMachineModel.Current;
        var vip = Brain.instance._vipManagerModel?.GetCurrentXpMultiplier() ?? 1;
        var betIndex = machine?._currentUnfilteredBetAmountIndex ?? 0;
        var plain = _table.ForBet(betIndex, bet, machine?._maxBetAmount ?? bet);
        // A decimal, so that the multiplier is 1.1 and not the float next to it.
        var xp = plain * (double)(decimal)vip * xpMod;
        AddExperienceRaw(xp, addToView: false);
        return xp;
    }

    /// <summary>Adds experience, and starts the level-up when one is due and the machine is ready for it.</summary>
    public void AddExperienceRaw(double xp, bool addToView)
    {
        if (_pd == null || IsAtLevelCap || !double.IsFinite(xp) || xp <= 0)
            return;
        SetExperience(_pd, _pd.xpAmount + xp);
        if (addToView)
            ExpManager.instance.OrNull()?.AddExperienceToView(xp);
        CheckForLevelUp();
    }

    /// <summary>How much of a prize of experience the player would get.</summary>
    public double Gained(double xp) => IsAtLevelCap ? 0 : xp;

    /// <summary>Whether what has been earned so far will raise the level.</summary>
    public bool WillLevelUp() => _pd != null && !IsAtLevelCap && _expAmount >= _nextExpAmount;

    /// <summary>True while the level rises, or when it begins to now.</summary>
    public bool CheckForLevelUp()
    {
        if (ExpManager._levelingUp)
            return true;
        if (!WillLevelUp() || UiManager.instance.OrNull()?._parentState != UiState.SlotMachine
            || !ExpManager.instance.Exists() || SlotMachineModel.Current?.IsFreeForLevelUp != true)
            return false;
        ExpManager.instance.ActivateJackpot();
        return true;
    }

    /// <summary>Raises the level by one; experience beyond what it took counts towards the next.</summary>
    public void IncrementLevel()
    {
        if (_pd == null || IsAtLevelCap)
            return;
        var surplus = Math.Max(0, _expAmount - _nextExpAmount);
        _pd.xpLevel++;
        SetExperience(_pd, IsAtLevelCap ? 0 : surplus);
        Brain.instance._keyManager.OrNull()?.UnlockThemesOnLevelUp();
        _onLevelIncreased.Raise(_pd.xpLevel);
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    private void SetExperience(PersistedData record, double xp)
    {
        record.xpAmount = xp;
        record.xpPercent = _levelUpPercent;
    }

    private void GotTuningData(TuningData tuning)
    {
        _table.Take(tuning);
        _onReloaded.Raise();
    }

    private void OnDataLoaded(PersistedData record)
    {
        _pd = record;
        _onReloaded.Raise();
    }
}
