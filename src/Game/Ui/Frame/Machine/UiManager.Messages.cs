using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The machine's message line: two texts in one place, of which one shows.
public partial class UiManager
{
    private const int MAX_LINES_PLAYED_MESSAGES = 3;

    private int _messageRotator;

    /// <summary>Tells how many free spins are left.</summary>
    public void ShowFreeSpinsRemaining(int cnt) => ShowXPaysY($"{cnt} free spins remaining.");

    /// <summary>Tells what one line pays.</summary>
    public void ShowTextXPaysY(int cnt, string symbolName, double winAmount, int paylineId) =>
        ShowXPaysY($"{cnt} x {symbolName} pays {winAmount:N0}.");

    /// <summary>Tells what all lines pay together.</summary>
    public void ShowTextXPaylinesWinsY(int numPaylines, double winAmount) =>
        ShowYouWonX(numPaylines == 1 ? $"{numPaylines} payline wins {winAmount:N0}!" : $"{numPaylines} paylines win {winAmount:N0}!");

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
    public void ShowMessageRotation() => ShowLinesPlayed((_messageRotator++ % MAX_LINES_PLAYED_MESSAGES) switch
    {
        1 => "Level up to unlock scene!",
        2 => "Bigger bets level up faster!",
        _ => null,
    });

    private void ShowXPaysY(string text) => ShowLine(_slotMachineUi.OrNull()?._xPaysY, _slotMachineUi.OrNull()?._youWonX, text);

    private void ShowYouWonX(string? text) => ShowLine(_slotMachineUi.OrNull()?._youWonX, _slotMachineUi.OrNull()?._xPaysY, text);

    private static void ShowLine(TextBoxProxy? shown, TextBoxProxy? other, string? text)
    {
        if (text != null)
            shown?.text = text;
        shown?.Node.Active = true;
        other?.Node.Active = false;
    }
}
