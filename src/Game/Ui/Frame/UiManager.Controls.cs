using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The machine and its controls reach each other only through here.
public partial class UiManager
{
    private event Action? _onMakeAction;

    /// <summary>Calls back whenever the player acts: spins or opens the paytable.</summary>
    public void AddOnMakeActionCallback(Action cb) => _onMakeAction += cb;
    public void RemoveOnMakeActionCallback(Action cb) => _onMakeAction -= cb;

    /// <summary>Spins, or stops the spin that is under way.</summary>
    [Bindable]
    public void SpinReels()
    {
        _onMakeAction.Raise();
        if (_slotMachine.Exists())
            _slotMachine.SpinReels(_slotMachine._allowForceStop);
    }

    public void BetMax() => _slotMachine.OrNull()?.BetMax();
    public void BetIncrease() => _slotMachine.OrNull()?.BetIncrease();
    public void BetDecrease() => _slotMachine.OrNull()?.BetDecrease();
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

    public void SetBetPlusGrey(bool isGrey)
    {
        if (!_slotMachineUi.Exists())
            return;
        _slotMachineUi._betPlus?.Interactable = !isGrey;
        _slotMachineUi._betPlusFX?.Active = !isGrey;
        _slotMachineUi._betMaxFX?.Active = !isGrey;
    }

    public void SetMaxBetGrey(bool isGrey) => _slotMachineUi.OrNull()?._maxBet?.Interactable = !isGrey;

    public void SetBetMinusGrey(bool isGrey) => _slotMachineUi.OrNull()?._betMinus?.Interactable = !isGrey;
}
