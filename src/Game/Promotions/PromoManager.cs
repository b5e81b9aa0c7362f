using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The server's promotions.</summary>
public partial class PromoManager : Component
{
    public static PromoManager? instance;

    /// <summary>A reply with or without promotions has arrived.</summary>
    public bool _checkedPromos;

    public event Action? _onCheckedForActivePromos;

    public void OnCheckedForActivePromos() => _onCheckedForActivePromos.Raise();

    public static bool _allPromosDownloaded => DownloadManager.instance.SourceIsReady(DownloadRequestSource.PromoDownload);

    protected override void OnCreated() => instance = this;

    /// <summary>Asks the server for promotions at once.</summary>
    public static void RefreshPromos()
    {
        Logger.Log("Grabbing new promos from the server with our current promo save");
        ResetCheckTime();
        DataPersister.instance.SaveData(true);
    }

    /// <summary>A promotion has come by itself in this run.</summary>
    public static bool _seenPromo;
    public static bool _triedShowingPromoBeforeIapScreen;

    /// <summary>The player bought from an offer and needs no store.</summary>
    public static bool _cancelShowingCoinStore;

    /// <summary>Opens the next thing that waits for the player in the lobby.</summary>
    public void TryShowingLobbyPopUps()
    {
    }

    /// <summary>Shows an offer on the way to the store; the callback runs when it is closed without a purchase.</summary>
    public bool ShowPromoBeforeCoinStore(Action noPurchaseCloseCb, string refer) => false;

    /// <summary>The offer that changes the coin store now.</summary>
    public Promo? GetCoinStorePromo() => null;

    /// <summary>An offer that runs now sells the product.</summary>
    public bool IsPromoSku(string sku) => GetCoinStorePromo()?._info._iapPackageData?.Exists(package => package.sku == sku) == true;

    /// <summary>Loads a promotion's art and opens its window; the callback gets the window, or null.</summary>
    public void LoadPromoBundle(PromoInfo promoInfo, string refer, Action<FullScreenWindow?> onShow) => onShow(null);

    /// <summary>Shows the offers that wait for such a moment.</summary>
    public void TriggerPromoType(PromoInfo.TriggerType trigger)
    {
    }
}
