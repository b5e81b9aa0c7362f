using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Passes on what the controls ask of the machine, and what it asks of them and of its message line.
public partial class UiManager
{
    // The player acts: spins or opens the paytable.
    private event Action? _onMakeAction;

    private const int MAX_LINES_PLAYED_MESSAGES = 3;

    private int _messageRotator;

    /// <summary>Calls back whenever the player acts: spins or opens the paytable.</summary>
    public void AddOnMakeActionCallback(Action cb) => _onMakeAction += cb;

    /// <summary>No longer calls back when the player acts.</summary>
    public void RemoveOnMakeActionCallback(Action cb) => _onMakeAction -= cb;

    /// <summary>Spins, or stops the spin that is under way.</summary>
    [Bindable]
    public void SpinReels()
    {
        _onMakeAction.Raise();
        if (_slotMachine.Exists())
            _slotMachine.SpinReels(alsoStopReels: _slotMachine._allowForceStop);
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
            BigWinText.instance.OrNull()?.HideBigWinMessage(killImmediately: false);
    }

    /// <summary>Greys out the button for a higher bet, with its sparkle, when there is none.</summary>
    public void SetBetPlusGrey(bool isGrey)
    {
        if (!_slotMachineUi.Exists())
            return;
        _slotMachineUi._betPlus?.Interactable = !isGrey;
        _slotMachineUi._betPlusFX?.Active = !isGrey;
        _slotMachineUi._betMaxFX?.Active = !isGrey;
    }

    /// <summary>Greys out the button for the highest bet while it would do nothing.</summary>
    public void SetMaxBetGrey(bool isGrey) => _slotMachineUi.OrNull()?._maxBet?.Interactable = !isGrey;

    /// <summary>Greys out the button for a lower bet when there is none.</summary>
    public void SetBetMinusGrey(bool isGrey) => _slotMachineUi.OrNull()?._betMinus?.Interactable = !isGrey;

    /// <summary>Tells how many free spins are left.</summary>
    public void ShowFreeSpinsRemaining(int cnt) => ShowXPaysY($"{cnt} free spins remaining.");

    /// <summary>Tells what one line pays.</summary>
    public void ShowTextXPaysY(int cnt, string symbolName, double winAmount, int paylineId) =>
        ShowXPaysY($"{cnt} x {symbolName} pays {winAmount:N0}.");

    /// <summary>Tells what all lines pay together.</summary>
    public void ShowTextXPaylinesWinsY(int numPaylines, double winAmount) =>
        ShowYouWonX(numPaylines == 1
            ? $"{numPaylines} payline wins {winAmount:N0}!"
            : $"{numPaylines} paylines win {winAmount:N0}!");

    /// <summary>Tells a win in the caller's words.</summary>
    public void ShowTextYouWonX(string win) => ShowYouWonX($"You won {win}!");

    /// <summary>Tells why the reels stand still.</summary>
    public void ShowOutOfCoins()
    {
        Tracking.CompleteObjective(TrackingObjective.SawOutOfMoneyMessage);
        ShowYouWonX("You're out of coins. Get more now!");
    }

    /// <summary>Brings back the line of the last win.</summary>
    public void ShowTextJackpotLevel() => ShowYouWonX(null);

    /// <summary>Wishes luck, or says something else.</summary>
    public void ShowLinesPlayed(string? otherMsg = null) => ShowYouWonX(otherMsg ?? "Playing 30 lines - Good Luck!");

    /// <summary>Shows the next of a few hints.</summary>
    public void ShowMessageRotation()
    {
        var hint = (_messageRotator % MAX_LINES_PLAYED_MESSAGES) switch
        {
            1 => "Level up to unlock scene!",
            2 => "Bigger bets level up faster!",
            _ => null,
        };
        _messageRotator++;
        ShowLinesPlayed(hint);
    }

    private void ShowXPaysY(string text) =>
        ShowLine(_slotMachineUi.OrNull()?._xPaysY, _slotMachineUi.OrNull()?._youWonX, text);

    private void ShowYouWonX(string? text) =>
        ShowLine(_slotMachineUi.OrNull()?._youWonX, _slotMachineUi.OrNull()?._xPaysY, text);

    private static void ShowLine(TextBoxProxy? shown, TextBoxProxy? other, string? text)
    {
        if (text != null)
            shown?.text = text;
        shown?.Node.Active = true;
        other?.Node.Active = false;
    }
}
