namespace Quillmarsh.Game;

/// <summary>What the way to the coin store asks of the piggy bank's window, in an edition that has one.</summary>
public abstract class PiggyBankWindow : FullScreenWindow
{
    /// <summary>It has come on this way to the store, so the way leads on.</summary>
    public static bool _triedShowingPiggyBankBeforeIapScreen;

    /// <summary>The player bought here and needs no store.</summary>
    public static bool _cancelShowingCoinstore;

    /// <summary>There is a window to show, and a player who is out of coins to show it to.</summary>
    public static bool ShouldShowPiggyBankOnCreditButtonClick() =>
        GameSettings.instance._footprint?.piggyBankWindow.IsNotEmpty() == true && SlotMachine.instance is { IsLive: true } machine && machine.CheckForOutOfCoins(false, false);
}
