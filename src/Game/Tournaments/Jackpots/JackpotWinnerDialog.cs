namespace Quillmarsh.Game;

/// <summary>What a window that celebrates a jackpot must do. While it is open the reels wait and the counter stands.</summary>
public abstract class JackpotWinnerDialog : FullScreenWindow
{
    public static JackpotWinnerDialog? instance;

    /// <summary>The machine waits until the window lets it go on.</summary>
    public static bool _blockReels;

    /// <summary>Shows the amount: of a tournament's jackpot, or without a key of the daily wheel's.</summary>
    public abstract void Init(string? tournamentKey, double jackpotAmount);

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }
}
