using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The machine and its controls reach each other only through here.
public partial class UiManager
{
    private event Action? _onMakeAction;

    /// <summary>Calls back whenever the player acts: spins or opens the paytable.</summary>
    public void AddOnMakeActionCallback(Action cb) => _onMakeAction += cb;

    /// <summary>No longer calls back.</summary>
    public void RemoveOnMakeActionCallback(Action cb) => _onMakeAction -= cb;

    /// <summary>Spins, or stops the spin that is under way.</summary>
    [Bindable]
    public void SpinReels()
    {
        _onMakeAction.Raise();
        if (_slotMachine.Exists())
            _slotMachine.SpinReels(_slotMachine._allowForceStop);
    }

    /// <summary>Passes the wish for the highest bet on to the machine.</summary>
    public void BetMax() => _slotMachine.OrNull()?.BetMax();

    /// <summary>Passes on the wish for the next higher bet.</summary>
    public void BetIncrease() => _slotMachine.OrNull()?.BetIncrease();

    /// <summary>Passes on the wish for the next lower bet.</summary>
    public void BetDecrease() => _slotMachine.OrNull()?.BetDecrease();

    /// <summary>Passes on the wish for the next bet, the lowest after the highest.</summary>
    public void BetCycle() => _slotMachine.OrNull()?.BetCycle();

    /// <summary>Switches the machine's controls on or off; once on, the machine may spin on by itself.</summary>
    public void SetSlotMachineButtonStatus(bool status, bool hideBigWinMessage)
    {
        if (!_slotMachineUi.Exists() || _slotMachineUi._slotMachineButtonStatus == status)
            return;
        _slotMachineUi._slotMachineButtonStatus = status;
        foreach (var button in _slotMachineUi._slotMachineButtons)
            if (button.Exists())
                button.Enabled = status;
        foreach (var button in _slotMachineUi._reelBgButtons)
            if (button.Exists())
                button.Enabled = status;

        if (status)
        {
            _slotMachine.OrNull()?.SpinAgain();
            _slotMachine.OrNull()?.SetBetButtonsNormal();
        }
        else if (hideBigWinMessage && !ExpManager._levelingUp)
            BigWinText.instance.OrNull()?.HideBigWinMessage(false);
    }

    /// <summary>Greys the button out, with its sparkle, when there is no higher bet.</summary>
    public void SetBetPlusGrey(bool isGrey)
    {
        if (!_slotMachineUi.Exists())
            return;
        _slotMachineUi._betPlus?.Interactable = !isGrey;
        _slotMachineUi._betPlusFX?.Active = !isGrey;
        _slotMachineUi._betMaxFX?.Active = !isGrey;
    }

    /// <summary>Greys the button out when the bet is the highest.</summary>
    public void SetMaxBetGrey(bool isGrey) => _slotMachineUi.OrNull()?._maxBet?.Interactable = !isGrey;

    /// <summary>Greys the button out when there is no lower bet.</summary>
    public void SetBetMinusGrey(bool isGrey) => _slotMachineUi.OrNull()?._betMinus?.Interactable = !isGrey;
}
