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
        RefreshPurchaseData(sku: null, force: true);
    }

    /// <summary>
    /// Offers a paid product's goods once the screen is free, or over the open window. Unless forced, it does so once
    /// a run, and leaves it to a window that hands them over by itself.
    /// </summary>
    public void ShowPendingSkuDialog(string sku, bool force, bool overWindow)
    {
        if (!force && (_announced.Contains(sku) || IsWindowHandingOver))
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

    private static bool IsWindowHandingOver =>
        UiManager.instance.OrNull()?._currentFullScreenWindow?.HasCustomPendingSkuMessage() == true;

    private static bool IsScreenFree(bool overWindow)
    {
        if (!Brain._fullyLoaded || LoadingBackgroundController._instance != null || ExpManager._levelingUp)
            return false;
        var machine = SlotMachine.instance;
        if (machine?.IsLive == true && machine.IsFreeSpinning)
            return false;
        if (UiManager.instance is not { } frame)
            return false;
        if (frame.WaitingOnSlotMachine || frame._enteringLobbyAnimationsPlaying || frame._getNewestSave)
            return false;
        return overWindow || FullScreenWindow._windows.Count == 0;
    }

    private IEnumerator Collect(string sku)
    {
        // The message whose button was pressed closes first.
        while (UiManager.instance._currentFullScreenWindow is DownloadingAndErrorDialog)
            yield return null;
        // Restoring is asked for in the options, which would keep the goods from being shown.
        (UiManager.instance._currentFullScreenWindow as OptionsScreen)?.Hide();
        // Only the server's list knows what the product of an offer is worth.
        while (PromoManager.instance?._checkedPromos == false)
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
        RefreshPurchaseData(sku: null, force: true);
    }

    // The product of an offer that has ended brings the coins that its price would buy.
    private IAPPackageData? PackageFor(string sku)
    {
        if (Product(sku) is not { } product)
            return null;
        if (product.Keys > 0)
            return Package(product, 0);
        var sameWorth = Array.Find(_packageData, package => package.sku == sku)
            ?? _packageData.MinBy(package => Math.Abs(package.dollarPrice - product.Dollars));
        return sameWorth == null ? null : Package(product, sameWorth.baseCreditAmount);
    }

    private void EndRestoring(string title, string text)
    {
        _isRestoring = false;
        Brain.instance.ShowGenericInfoMessage(text, cb: null, "OK", title);
    }
}
