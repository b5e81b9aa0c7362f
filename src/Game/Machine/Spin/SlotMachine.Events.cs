using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The steps of a spin, in the order in which they come. A blocking hook returns a
// routine that the machine waits for; of several subscribers the last one's counts,
// as does the last answer to a question. OnSpinStarted, OnReelStopLate, OnReelsStopped
// and OnAfterSpinResultCalculation come at the same moment as the one above each.
public sealed partial class SlotMachine
{
    public Action? OnResetForSpin;
    public Func<IEnumerator>? OnBeforeSpinReelsBlocking;
    public Action? OnBeforeSpinReels;
    public Action? OnSpinStart;
    public Action? OnSpinStarted;
    public Action<int>? OnReelStop;
    public Action<int>? OnReelStopLate;
    public Action? OnBeforeReelsStopped;
    public Action? OnReelsStopped;
    public Func<IEnumerator>? OnReelsStopBlocking;
    public Action<List<PaylineResult>>? OnBeforeSpinResultCalculation;
    public Action<List<PaylineResult>, SpinResultSummary>? OnPostProcessSpinResults;
    public Action<List<PaylineResult>, SpinResultSummary>? OnAfterSpinResultCalculation;
    public Action<MiniGameBase, TreasurePrize?>? OnEndMinigame;
    public Action<int>? OnStartFreeSpins;
    public Action<int>? OnRetriggerFreeSpins;
    public Func<int, IEnumerator>? OnStartFreeSpinsBlocking;

    /// <summary>Raised in every spin, also in one that wins nothing.</summary>
    public Action? OnPayout;
    public Action? OnBeforeShowPaylineResults;
    public Action<PaylineSymbolPositions, PaylineController.PaylineAnimationState, int>? OnPaylineAnimate;
    public Func<IEnumerator>? OnAfterShowPaylineResultsBlocking;

    /// <summary>The balance is about to show a win, which the record has already.</summary>
    public Action? OnBeforeCreditsAssign;

    // These three tell what the free spins have won in all.
    public Action<double>? OnBeforeFreeSpinsSummary;
    public Action<double>? OnEndFreeSpins;
    public Action<double>? OnAfterFreeSpinsSummary;

    /// <summary>The wins have been shown; raised in every spin, with or without a big win.</summary>
    public Action? onBigWinSequenceDone;
    public Action? OnEndOfSpinSequenceDone;

    // Around the spins.
    public Action? OnEarlyLoad;
    public Action<SlotMachineThemeConfig>? OnLoad;
    public Action<UiManagerSlotMachine>? OnLoadUi;
    public Action<UiManagerSlotMachine>? OnUnloadUi;
    public Action? OnBeforeDisable;

    /// <summary>The lobby has covered the machine: what had to stay in sight until then can go.</summary>
    public Action? OnLeft;
    public Action? OnBetChange;

    /// <summary>Raised with the shown bet.</summary>
    public Action<double>? OnBetAmountChange;
    public Action? OnMaxBet;

    // Questions that themes may answer with no.
    public Func<bool>? ShouldStartMinigame;
    public Func<bool>? ShouldPlayBonusGameWinAccent;
    public Func<bool>? ShouldPlayFreeSpinsWinAccent;
    public Func<bool>? ShouldUseDefaultFreeSpinsEffect;
    public Func<bool>? ShouldPlayWinLineWhooshSound;

    /// <summary>Subscribes once, and calls at once when free spins are left.</summary>
    public void AddStartFreeSpinsCallback(Action<int>? callback)
    {
        if (callback == null)
            return;
        OnStartFreeSpins -= callback;
        OnStartFreeSpins += callback;
        var left = _model?._numFreeSpins ?? 0;
        if (left > 0)
            callback(left);
    }

    /// <summary>Subscribes, and calls at once when the controls exist already.</summary>
    public void AddOnUiLoadCallback(Action<UiManagerSlotMachine> callback)
    {
        OnLoadUi += callback;
        if (_uiManagerSlotMachine.Exists())
            callback(_uiManagerSlotMachine);
    }
}
