using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class IAPManager
{
    private const string RESTORE_FAILED_TITLE = "Restore Purchases Failed";

    // Told once a run, so that a receipt which the server keeps refusing does not greet every return to the lobby.
    private readonly HashSet<string> _announced = [];
    private Routine? _pendingDialog;

    /// <summary>Looks, at the player's wish, for what is paid and has not arrived.</summary>
    public void RestorePurchases()
    {
        if (!_billingSupported)
        {
            EndRestoring(RESTORE_FAILED_TITLE, SHOP_AWAY);
            return;
        }
        _isRestoring = true;
        RefreshPurchaseData(null, true);
    }

    /// <summary>Offers a paid product's goods once the screen is free, or over the open window; only forced does it come twice in a run.</summary>
    public void ShowPendingSkuDialog(string sku, bool force, bool overWindow)
    {
        if (!force
            && (_announced.Contains(sku)
                || UiManager.instance.OrNull()?._currentFullScreenWindow?.HasCustomPendingSkuMessage() == true))
            return;
        _pendingDialog?.Stop();
        _pendingDialog = StartRoutine(PendingDialogCor(Bare(sku), overWindow));
    }

    private IEnumerator PendingDialogCor(string sku, bool overWindow)
    {
        while (_isWorking || !IsScreenFree(overWindow))
            yield return null;
        if (!IsPending(sku))
            yield break;
        _announced.Add(sku);
        Brain.instance.ShowGenericInfoMessage("Your last purchase is waiting for you.",
            () => StartRoutine(Collect(sku)), "COLLECT", "Found Pending Purchase!");
    }

    private static bool IsScreenFree(bool overWindow) =>
        Brain._fullyLoaded && LoadingBackgroundController._instance == null && !ExpManager._levelingUp
            && SlotMachine.instance is not { IsLive: true, IsFreeSpinning: true }
        && UiManager.instance is { WaitingOnSlotMachine: false, _enteringLobbyAnimationsPlaying: false, _getNewestSave: false }
        && (overWindow || FullScreenWindow._windows.Count == 0);

    private IEnumerator Collect(string sku)
    {
        while (UiManager.instance._currentFullScreenWindow is DownloadingAndErrorDialog)
            yield return null;
        // Restoring is asked for in the options, which would keep the goods from being shown.
        (UiManager.instance._currentFullScreenWindow as OptionsScreen)?.Hide();
        // Only the server's list knows what the product of an offer is worth.
        while (PromoManager.instance is { _checkedPromos: false })
            yield return null;
        if (!IsPending(sku))
            yield break;
        var onShelf = Array.Find(GetPackageData(), package => Bare(package.sku) == sku);
        if (onShelf == null && PromoManager.instance.OrNull()?.SellerOf(sku) is { } promo)
            promo.Buy(promo._info._comboInfo!.Find(combo => combo._sku == sku)!, Thank);
        else if (Brain.instance._piggyBankModel is { } bank && PiggyBankModel.IsOpenedBy(sku))
            bank.Buy(sku, "pending", Thank);
        else if ((onShelf ?? PackageFor(sku)) is { } package)
            Checkout.Buy(package, TrackingEventType.coin_store, "pending", Thank);
    }

    private void Thank(PurchaseResult? result)
    {
        if (result == null)
            return;
        UiManager.instance.ShowIAPPostPurchase(result);
        RefreshPurchaseData(null, true);
    }

    // The product of an offer that has ended brings the coins that its price would buy.
    private IAPPackageData? PackageFor(string sku)
    {
        if (Product(sku) is not { } product)
            return null;
        var sameWorth = Array.Find(_packageData, package => package.sku == sku)
            ?? _packageData.MinBy(package => Math.Abs(package.dollarPrice - product.Dollars));
        return product.Keys > 0 ? Package(product, 0) : sameWorth == null ? null : Package(product, sameWorth.baseCreditAmount);
    }

    private void EndRestoring(string title, string text)
    {
        _isRestoring = false;
        Brain.instance.ShowGenericInfoMessage(text, null, "OK", title);
    }
}
