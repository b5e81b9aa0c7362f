using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManagerSlotMachine
{
    public SpriteButtonWrapper? _betPlus;
    public SpriteButtonWrapper? _betMinus;
    public SpriteButtonWrapper? _betCycle;
    public SpriteButtonWrapper? _maxBet;

    /// <summary>Shown while a higher bet is possible.</summary>
    public Node? _betPlusFX;
    public Node? _betMaxFX;

    /// <summary>Asks before the highest bet is made; without it nobody asks.</summary>
    public Template? _confirmMaxBetDialogPrefab;

    /// <summary>Lies on the button for a lower bet while the coins cover only such a one.</summary>
    public Template? _lowerBetSignPrefab;

    private Routine? _maxBetButtonCor;
    private Node? _lowerBetSign;

    [Bindable]
    public void ButtonBetDecrease() => UiManager.instance.BetDecrease();

    [Bindable]
    public void ButtonBetIncrease() => UiManager.instance.BetIncrease();

    [Bindable]
    public void ButtonBetCycle()
    {
        if (!IsBetRefused)
            UiManager.instance.BetCycle();
    }

    /// <summary>Makes the highest bet that the coins cover; where the edition asks first, a yes also spins.</summary>
    [Bindable]
    public void ButtonMaxBet()
    {
        if (IsMaxBetRefused)
            return;
        if (!AsksForMaxBet)
        {
            UiManager.instance.BetMax();
            return;
        }
        var question = _confirmMaxBetDialogPrefab!.Spawn().Get<MessageBoxDialog>();
        if (question == null)
            return;
        question._expandFromPosition = _maxBet?.Node;
        question.SetData("", "Confirm Max Bet", OnMaxBetAnswered);
        if (_slotMachine._model is { } model)
            question._amountText?.SetNumber(model._betAmounts[Math.Max(0, model.MaxAffordableBetIndex)]);
    }

    protected override void OnUpdate()
    {
        // Controls without a machine have nothing to bet on.
        if (_slotMachine == null!)
            return;
        var model = _slotMachine._model;
        // In a cabinet the lamps tell, and a press that is refused may still cut a win's counting short.
        var isDead = IsMaxBetRefused && _maxBet?.Get<CustomSlotMachineButton>() == null;
        UiManager.instance.SetMaxBetGrey(isDead || model?._numFreeSpins > 0);
        var isNeeded = _slotMachine._themeLoaded && _slotMachine.IsAtRest
            && model != null && !model.CanPayBet && model.CanPayLowestBet
            && UiManager.instance._currentFullScreenWindow == null;
        if (isNeeded == _lowerBetSign.Exists())
            return;
        _lowerBetSign?.Destroy();
        _lowerBetSign = isNeeded ? _lowerBetSignPrefab?.Spawn(_betMinus?.Node) : null;
    }

    private bool IsBetRefused =>
        GameSettings.instance._isPellham && (_slotMachine._isSpinning || BigWinText.IsRunning);

    private bool AsksForMaxBet => _confirmMaxBetDialogPrefab != null && GameSettings.instance._confirmMaxBet;

    // The question waits until a spin is over.
    private bool IsMaxBetRefused => IsBetRefused || AsksForMaxBet && _slotMachine.IsSpinningOrEndOfSpin;

    private void OnMaxBetAnswered(string buttonId)
    {
        if (buttonId != "ok")
            return;
        _maxBetButtonCor?.Stop();
        _maxBetButtonCor = StartRoutine(MaxBetButtonCor());
    }

    private IEnumerator MaxBetButtonCor()
    {
        yield return Wait.Seconds(0.5);
        _slotMachine._triedToSpin = true;
        UiManager.instance.BetMax();
        UiManager.instance.SpinReels();
    }
}
