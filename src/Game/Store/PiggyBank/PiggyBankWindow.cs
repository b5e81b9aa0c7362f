namespace Quillmarsh.Game;

/// <summary>The piggy bank's place on the way to the coin store. No edition has its window, so the way leads past it.</summary>
public static class PiggyBankWindow
{
    /// <summary>Runs when the window closes.</summary>
    public static Action? _onCloseCallback;
    public static bool _triedShowingPiggyBankBeforeIapScreen;

    /// <summary>The player bought here and needs no store.</summary>
    public static bool _cancelShowingCoinstore;

    /// <summary>There is a window to show, and a player who is out of coins to show it to.</summary>
    public static bool ShouldShowPiggyBankOnCreditButtonClick() =>
        GameSettings.instance._footprint?.piggyBankWindow.IsNotEmpty() == true && SlotMachine.instance is { IsLive: true } machine && machine.CheckForOutOfCoins(false, false);
}
