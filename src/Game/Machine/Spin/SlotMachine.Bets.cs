using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The shown bet is the chosen one with the tournament's share on top.
public sealed partial class SlotMachine
{
    private double ShownBet => CreditBalance.instanceBetAmount.OrNull()?.GetCredits() ?? 0;

    /// <summary>The next higher bet, if there is one.</summary>
    public void BetIncrease() => ChangeBetIndex(step: 1, dropToLowestIfOutOfRange: false);

    /// <summary>The next lower bet, if there is one.</summary>
    public void BetDecrease() => ChangeBetIndex(step: -1, dropToLowestIfOutOfRange: false);

    /// <summary>The next higher bet; after the highest comes the lowest.</summary>
    public void BetCycle() => ChangeBetIndex(step: 1, dropToLowestIfOutOfRange: true);

    /// <summary>Moves so many steps through the bets and shows the one that it comes to.</summary>
    public void ChangeBetIndex(int step, bool dropToLowestIfOutOfRange)
    {
        if (_model is not { } model || model._betAmounts.Length == 0)
            return;
        if (model._numSpecialSpins > 0 || model._numFreeSpins > 0)
            return;
        var index = model._currentBetAmountIndex + step;
        var last = model._betAmounts.Length - 1;
        if (index > last)
            index = dropToLowestIfOutOfRange ? 0 : last;
        ShowBet(model, Math.Max(index, 0));
    }

    public void BetMax() => ChangeBetIndexToMaxAffordable();

    /// <summary>The highest bet that the player's coins cover; none of them changes nothing.</summary>
    public void ChangeBetIndexToMaxAffordable()
    {
        if (_model is not { } model || model._numFreeSpins > 0)
            return;
        var index = model.MaxAffordableBetIndex;
        if (index < 0)
            return;
        ShowBet(model, index);
        OnMaxBet.Raise();
    }

    /// <summary>Raises a small bet to the highest one below a tenth of the player's coins.</summary>
    public void AdjustCurrentBetIndex()
    {
        if (_model is not { } model || model._betAmounts.Length == 0)
            return;
        var coins = CreditBalance.instanceTotalCredits.OrNull()?.GetCredits() ?? model._data.numCoins;
        var sensible = coins / 10;
        if (model.GetBetAmount(dropToLowestIfOutOfRange: false) < sensible)
        {
            var highest = Array.FindLastIndex(model._betAmounts, bet => bet < sensible);
            ShowBet(model, Math.Max(0, highest));
        }
        else if (model._betAmounts[0] >= sensible)
            // The bet stays; showing it anew warns a player whose coins don't cover it.
            ChangeBetIndex(step: 0, dropToLowestIfOutOfRange: false);
    }

    /// <summary>Greys the bet buttons that lead nowhere.</summary>
    public void SetBetButtonsNormal()
    {
        if (UiManager.instance.OrNull() is { } ui && _model is { } model)
        {
            ui.SetBetPlusGrey(model.IsMaxBetIndex());
            ui.SetBetMinusGrey(model._currentBetAmountIndex <= 0);
        }
        OnBetChange.Raise();
    }

    private void GreyBetButtons(bool grey)
    {
        if (!grey)
            SetBetButtonsNormal();
        else if (UiManager.instance.OrNull() is { } ui)
        {
            ui.SetBetMinusGrey(isGrey: true);
            ui.SetBetPlusGrey(isGrey: true);
        }
    }

    private void ShowBet(SlotMachineModel model, int index)
    {
        var shown = ShownBet;
        model._currentBetAmountIndex = index;
        var bet = model.GetBetAmount(dropToLowestIfOutOfRange: false);
        bet += model._tdm?.GetBetAnteAmount(bet, checkBet: true) ?? 0;
        CreditBalance.instanceBetAmount.OrNull()?.AddCredits(bet - shown, immediately: true);
        CheckForOutOfCoins(showDialog: true, processOutOfCoinsEvent: true);
        SetBetButtonsNormal();
        if (bet != shown)
            OnBetAmountChange.Raise(bet);
    }

    /// <summary>Keeps the chosen bet for the next visit.</summary>
    public void SaveData()
    {
        var theme = _themeId;
        var log = DataPersister.Existing?._log;
        if (!_loaded || _model == null || log == null || string.IsNullOrEmpty(theme))
            Logger.LogDetail("SlotMachine: not saving because something is null");
        else if (!GameSettings.instance._isBrisbow)
        {
            log.betAmounts[theme] = _model._currentBetAmountIndex;
            log.chosenBets[theme] = _model._currentBetAmount;
        }
        else if (_model._currentBetAmount > 0)
            log.lastBetAmount = _model._currentBetAmount;
    }

    private void DataPersisterOnDataLoaded(PersistedData data)
    {
        var theme = _themeId;
        var log = DataPersister.instance._log;
        if (_model is not { } model || log == null || string.IsNullOrEmpty(theme))
            return;
        var last = Math.Max(0, model._betAmounts.Length - 1);
        model._currentBetAmountIndex = Math.Clamp(GetKeptBetIndex(model, log, theme), 0, last);
        if (Node.ActiveInTree && model._betAmounts.Length > 0)
            ShowBet(model, model._currentBetAmountIndex);
    }

    private static int GetKeptBetIndex(SlotMachineModel model, PersistedDataLog log, string theme)
    {
        var isBrisbow = GameSettings.instance._isBrisbow;
        var bet = isBrisbow ? log.lastBetAmount : log.chosenBets.GetValueOrDefault(theme);
        if (model._numFreeSpins > 0)
            bet = model.KeptFreeSpins.bet;
        // The amount counts, since each level moves it to another place.
        if (bet > 0)
            return model.GetBetAmountIndexForBet(bet);
        // Older logs have the place alone, perhaps of a longer table.
        if (!isBrisbow && log.betAmounts.TryGetValue(theme, out var place))
            return place;
        return BetAmountManager.GetDefaultBetAmountIndex(theme);
    }
}
