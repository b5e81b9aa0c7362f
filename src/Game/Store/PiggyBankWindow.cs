namespace Quillmarsh.Game;

/// <summary>The piggy bank, to be broken for a price.</summary>
public partial class PiggyBankWindow : FullScreenWindow
{
    public static PiggyBankWindow? instance;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    /// <summary>Runs when the window closes.</summary>
    public static Action? _onCloseCallback;
    public static bool _triedShowingPiggyBankBeforeIapScreen;

    /// <summary>The player bought here and needs no store.</summary>
    public static bool _cancelShowingCoinstore;

    public static bool ShouldShowPiggyBankOnCreditButtonClick() => false;
}
