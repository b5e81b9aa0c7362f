namespace Quillmarsh.Game;

/// <summary>Celebrates a won jackpot.</summary>
public partial class JackpotWinnerDialog : FullScreenWindow
{
    public static JackpotWinnerDialog? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    /// <summary>The machine waits until the window lets it go on.</summary>
    public static bool _blockReels;

    public bool _isDailyWheel;
    public long _coinAmount;

    public void Init(string? tournamentKey, double jackpotAmount)
    {
    }
}
