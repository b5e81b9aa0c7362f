using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The shown bet is the chosen one with the tournament's share on top.
public sealed partial class SlotMachine
{
    private double ShownBet => CreditBalance.instanceBetAmount.OrNull()?.GetCredits() ?? 0;

    /// <summary>The next higher bet, if there is one.</summary>
    public void BetIncrease() => ChangeBetIndex(1, false);

    /// <summary>The next lower bet, if there is one.</summary>
    public void BetDecrease() => ChangeBetIndex(-1, false);

    /// <summary>The next higher bet; after the highest comes the lowest.</summary>
    public void BetCycle() => ChangeBetIndex(1, true);

    /// <summary>Moves so many steps through the bets and shows the one that it comes to.</summary>
    public void ChangeBetIndex(int step, bool dropToLowestIfOutOfRange)
    {
        if (_model is not { _betAmounts.Length: > 0 } model || model._numSpecialSpins > 0 || model._numFreeSpins > 0)
            return;
        var index = model._currentBetAmountIndex + step;
        var last = model._betAmounts.Length - 1;
        ShowBet(model, index > last ? dropToLowestIfOutOfRange ? 0 : last : Math.Max(index, 0));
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
        if (_model is not { _betAmounts.Length: > 0 } model)
            return;
        var sensible = (CreditBalance.instanceTotalCredits.OrNull()?.GetCredits() ?? model._data.numCoins) / 10;
        if (model.GetBetAmount(false) < sensible)
            ShowBet(model, Math.Max(0, Array.FindLastIndex(model._betAmounts, bet => bet < sensible)));
        else if (model._betAmounts[0] >= sensible)
            ChangeBetIndex(0, false);
    }

    /// <summary>Greys the bet buttons that lead nowhere.</summary>
    public void SetBetButtonsNormal()
    {
        if (UiManager.instance.OrNull() is { } ui && _model is { } model)
        {
            ui.SetMaxBetGrey(false);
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
            ui.SetBetMinusGrey(true);
            ui.SetBetPlusGrey(true);
            ui.SetMaxBetGrey(true);
        }
    }

    private void ShowBet(SlotMachineModel model, int index)
    {
        var shown = ShownBet;
        model._currentBetAmountIndex = index;
        var bet = model.GetBetAmount(false);
        bet += model._tdm?.GetBetAnteAmount(bet, true) ?? 0;
        CreditBalance.instanceBetAmount.OrNull()?.AddCredits(bet - shown, immediately: true);
        CheckForOutOfCoins(true, true);
        SetBetButtonsNormal();
        if (bet != shown)
            OnBetAmountChange.Raise(bet);
    }

    /// <summary>Keeps the chosen bet for the next visit.</summary>
    public void SaveData()
    {
        if (_themeId is not { Length: > 0 } theme || !_loaded || DataPersister.Existing?._log is not { } log
            || _model is not { } model)
            Logger.LogDetail("SlotMachine: not saving because something is null");
        else if (!GameSettings.instance._isBrisbow)
        {
            log.betAmounts[theme] = model._currentBetAmountIndex;
            log.chosenBets[theme] = model._currentBetAmount;
        }
        else if (model._currentBetAmount > 0)
            log.lastBetAmount = model._currentBetAmount;
    }

    private void DataPersisterOnDataLoaded(PersistedData data)
    {
        if (_model is not { } model || _themeId is not { Length: > 0 } theme
            || DataPersister.instance._log is not { } log)
            return;
        var bet = model._numFreeSpins > 0 ? model.KeptFreeSpins.bet : GameSettings.instance._isBrisbow ? log.lastBetAmount : log.chosenBets.GetValueOrDefault(theme);
        // The amount counts, since each level moves it to another place. Older logs have the place alone, perhaps of a longer table.
        var index = bet > 0 ? model.GetBetAmountIndexForBet(bet)
            : !GameSettings.instance._isBrisbow && log.betAmounts.TryGetValue(theme, out var place) ? place : BetAmountManager.GetDefaultBetAmountIndex(theme);
        model._currentBetAmountIndex = Math.Clamp(index, 0, Math.Max(0, model._betAmounts.Length - 1));
        if (Node.ActiveInTree && model._betAmounts.Length > 0)
            ShowBet(model, model._currentBetAmountIndex);
    }
}
