namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Starts with a player who has every machine, coins enough, and a long way to the next level.</summary>
    public void StartAsRegular()
    {
        Start();
        Record.xpLevel = 37;
        // The gifts of the levels up to here are paid.
        Record.lastMysteryGiftLevel = 35;
        Record.numCoins = 5_000_000;
        foreach (var theme in GameSettings.instance._themes)
            Brain.instance._keyManager!.UnlockTheme(theme._id, null);
        Quit();
        Start();
    }
}
