/*
 * Drives the lamps of up to seven cabinet buttons from the slot machine's events. A spin start
 * darkens them all; a payout with a win lights them all and starts a countdown, while one without
 * goes straight to the resting look. The countdown ends by time or by a click on any of the
 * buttons, and the resting look then returns only if no new spin is under way. The buttons come
 * from the controls handed to OnLoadUi, so until then the fields are null and every call on them
 * is skipped.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lights and darkens a cabinet's buttons through a spin; any of them cuts a win's counting short.</summary>
public sealed class CustomSlotMachineButtonsBehaviour : Component
{
    // The coin-store button blinks while the coins are enough for fewer bets than this.
    private const double _BUY_BUTTON_BLINK_WAGER = 10;
    private const float _BUY_BUTTON_ON_TIME = 1.5f;
    private const float _BUY_BUTTON_OFF_TIME = 0.5f;

    private CustomSlotMachineButton? _spin, _maxBet, _buyCoins, _payTable, _betCycle, _betPlus, _betMinus;
    private SlotMachine _slotMachine = null!;
    private UiManagerSlotMachine? _controls;
    private bool _winCountUp;
    private float _winCountUpTimeLeft;

    /// <summary>
    /// Built anew at each read, so it holds the buttons that are in the fields at that moment.
    /// </summary>
    private CustomSlotMachineButton?[] Buttons =>
        [_spin, _maxBet, _buyCoins, _payTable, _betCycle, _betPlus, _betMinus];

    private bool IsBetweenSpins => !_slotMachine._isSpinning
        && _slotMachine._state is SlotMachine.State.HandlingResults or SlotMachine.State.Idle;

    /// <summary>
    /// Without a model nothing counts as short, so the coin-store button is lit steadily.
    /// </summary>
    private bool IsShortOfCoins
    {
        get
        {
            var model = _slotMachine._model;
            if (model == null)
                return false;
            var bet = model._currentBetAmount;
            // A bet of 0 counts as short and never reaches the division. With a bet of 100, 900
            // coins give 9 and blink, 1000 give 10 and do not.
            return bet <= 0 || model._data.numCoins / bet < _BUY_BUTTON_BLINK_WAGER;
        }
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _slotMachine.OnEarlyLoad += OnEarlyLoad;
        _slotMachine.OnLoad += OnLoad;
        _slotMachine.OnSpinStarted += OnSpinStarted;
        _slotMachine.OnPayout += OnPayout;
        _slotMachine.OnBeforeFreeSpinsSummary += ShowWin;
        _slotMachine.OnBetChange += OnBetChange;
        UiManager.instance._onPaytableClosed += ShowRest;
        _slotMachine.AddOnUiLoadCallback(OnLoadUi);
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnEarlyLoad -= OnEarlyLoad;
        _slotMachine.OnLoad -= OnLoad;
        _slotMachine.OnSpinStarted -= OnSpinStarted;
        _slotMachine.OnPayout -= OnPayout;
        _slotMachine.OnBeforeFreeSpinsSummary -= ShowWin;
        _slotMachine.OnBetChange -= OnBetChange;
        _slotMachine.OnLoadUi -= OnLoadUi;
        UiManager.instance?._onPaytableClosed -= ShowRest;
        LetGoOfControls();
    }

    protected override void OnUpdate()
    {
        if (_winCountUp)
        {
            _winCountUpTimeLeft -= Time.Delta;
            if (_winCountUpTimeLeft <= 0)
                EndWin();
        }
        // Written every frame, so the spin button looks held down for as long as auto-spin lasts,
        // and comes up by itself afterwards.
        _spin?.SetPressedOverride(_slotMachine._isAutoSpinning);
    }

    private void OnLoadUi(UiManagerSlotMachine controls)
    {
        // The old buttons must be released before the fields are overwritten, or they would go on
        // calling OnButtonClick.
        LetGoOfControls();
        _controls = controls;
        controls._onBuyButtonUpdated += OnBuyButtonUpdated;
        _spin = Take(controls._spinButton);
        _maxBet = Take(controls._maxBet);
        _buyCoins = Take(controls._buyCredits);
        _payTable = Take(controls._payTable);
        _betCycle = Take(controls._betCycle);
        _betPlus = Take(controls._betPlus);
        _betMinus = Take(controls._betMinus);
    }

    private CustomSlotMachineButton? Take(SpriteButtonWrapper? wrapper)
    {
        // A control that is missing or has no cabinet lamp yields null, and is left out from then
        // on.
        var button = wrapper.OrNull()?.Get<CustomSlotMachineButton>();
        button?.OnClick += OnButtonClick;
        return button;
    }

    private void LetGoOfControls()
    {
        _controls?._onBuyButtonUpdated -= OnBuyButtonUpdated;
        foreach (var button in Buttons)
            button?.OnClick -= OnButtonClick;
    }

    private void OnBuyButtonUpdated()
    {
        // Unsubscribing first keeps a button that is chosen again from being subscribed twice.
        _buyCoins?.OnClick -= OnButtonClick;
        _buyCoins = Take(_controls!._buyCredits);
    }

    private void OnEarlyLoad() => SetAll(lit: GameSettings.instance._isBrisbow);

    private void OnLoad(SlotMachineThemeConfig theme) => ShowRest();

    private void OnSpinStarted()
    {
        // Drops a count that is still running, so that its end cannot act during the new spin.
        _winCountUp = false;
        SetAll(lit: false);
    }

    /// <summary>
    /// A missing result summary counts as a win of 0.
    /// </summary>
    private void OnPayout() => ShowWin(_slotMachine._model!._currentSpinResultSummary?._totalPayout ?? 0);

    private void ShowWin(double amount)
    {
        if (amount <= 0)
        {
            ShowRest();
            return;
        }
        _winCountUp = true;
        _winCountUpTimeLeft = CreditBalance.AnimationTimeForWinAmountSpew((float)amount, overrideBetAmount: 0, tag: "");
        // Even a bet button at its limit is lit here, since a click on it ends the count; ShowRest
        // sets the limits again.
        SetAll(lit: true);
    }

    private void OnButtonClick(CustomSlotMachineButton button)
    {
        // Outside a count a click does nothing here; the button's own action is handled elsewhere.
        if (!_winCountUp)
            return;
        _slotMachine.StopCountUp();
        EndWin();
    }

    private void EndWin()
    {
        _winCountUp = false;
        // During a spin the lamps stay as OnSpinStarted left them.
        if (IsBetweenSpins)
            ShowRest();
    }

    /// <summary>
    /// The coin-store button and the two bet steps are set apart from the others, as their light
    /// depends on the coins and the bet. Repeated calls do not restart a blinking that already
    /// runs.
    /// </summary>
    private void ShowRest()
    {
        SetPlayButtons(lit: true);
        ShowBetLimits();
        if (IsShortOfCoins)
            _buyCoins?.StartBlinking(_BUY_BUTTON_ON_TIME, _BUY_BUTTON_OFF_TIME);
        else
            _buyCoins?.SetHighlighted(lit: true);
    }

    private void OnBetChange()
    {
        // A bet changed during a spin lights nothing; the next ShowRest catches up.
        if (IsBetweenSpins)
            ShowBetLimits();
    }

    private void ShowBetLimits()
    {
        // Without a model both comparisons are false, so both buttons go dark. At index 0 the
        // minus button is dark, and the plus button is lit unless 0 is also the highest index.
        _betPlus?.SetHighlighted(_slotMachine._model?.IsMaxBetIndex() == false);
        _betMinus?.SetHighlighted(_slotMachine._model?._currentBetAmountIndex > 0);
    }

    private void SetPlayButtons(bool lit)
    {
        foreach (var button in (ReadOnlySpan<CustomSlotMachineButton?>)[_spin, _maxBet, _payTable, _betCycle])
            button?.SetHighlighted(lit);
    }

    private void SetAll(bool lit)
    {
        foreach (var button in Buttons)
            button?.SetHighlighted(lit);
    }
}
