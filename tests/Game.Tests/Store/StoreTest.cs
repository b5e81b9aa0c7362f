using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

/// <summary>A started game, the hands of a customer, and a look into the shop's books.</summary>
public abstract class StoreTest : PlayedTest
{
    protected const string CHEAPEST = "coin1_99";
    protected const double CHEAPEST_COINS = 1_200_000;
    private const int CHEAPEST_VIP_POINTS = 10;

    private readonly double _firstCoins;

    protected StoreTest()
    {
        Start();
        _firstCoins = Game.Record.numCoins;
    }

    protected Faults Faults => Game.ServerOptions.Faults;

    protected double CoinsGained => Game.Record.numCoins - _firstCoins;

    /// <summary>How often the player has paid.</summary>
    protected long Charges => (long)Game.OnServer("SELECT count(*) FROM orders")!;

    protected long OpenOrders => (long)Game.OnServer("SELECT count(*) FROM orders WHERE consumed = 0")!;

    protected static IAPManager Store => IAPManager.instance!;

    protected void Start()
    {
        Game.Start();
        Game.Until(() => Store._billingSupported);
    }

    /// <summary>Ends the run without another write, as a power cut does; the next one has a sound server.</summary>
    protected void CrashAndStart()
    {
        StopSaving();
        Game.Quit();
        Mend();
        Start();
    }

    protected static void StopSaving() => DataPersister.instance._allowSaves = false;

    protected void Mend()
    {
        Faults.Unavailable = false;
        Faults.BrokenJson = false;
        Faults.WrongHash = false;
        Faults.OtherDevice = false;
    }

    protected IAPScreen OpenStore()
    {
        Game.Until(UiManager.IsInLobby);
        Game.Click(LobbyTopBar.instance!._addCreditsButton!);
        return Game.Window<IAPScreen>();
    }

    protected void ClickOffer(SellingWindow window, int place) =>
        Game.Click(window.Node.GetAllBelow<StoreCard>()[place]._button.Node);

    /// <summary>Waits for a message with that title and presses its button.</summary>
    protected void Answer(string title)
    {
        var dialog = Game.Window<DownloadingAndErrorDialog>();
        Assert.Equal(title, dialog._title!.text);
        Game.Click(dialog._oneButtonText!.Node);
        Game.Until(() => !dialog.Exists());
    }

    protected void TakeThanks()
    {
        var thanks = Game.Window<PostPurchaseDialog>();
        // PLAY ON, where the window has it.
        Game.Click(683, 618);
        Game.Until(() => !thanks.Exists());
    }

    /// <summary>The goods of every charge are there once, and neither a new start nor restoring brings more.</summary>
    protected void AssertSettled(int purchases)
    {
        CrashAndStart();
        Store.RestorePurchases();
        Answer("Restore Purchases");
        Game.Until(() => OpenOrders == 0);
        Assert.Equal(purchases, Charges);
        Assert.Equal(purchases * CHEAPEST_COINS, CoinsGained);
        Assert.Equal(purchases * CHEAPEST_VIP_POINTS, Game.Record.vipPoints);
        Assert.Equal(purchases, Game.Record.numPurchases);
        Assert.Empty(Game.Record.owedSkus);
        Game.AssertNoErrors();
    }
}
