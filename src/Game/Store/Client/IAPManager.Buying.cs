using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class IAPManager
{
    private const string SHOP_AWAY = "The store can't be reached right now. Please try again in a moment.";
    private const string MAY_BE_PAID = "If it went through, it will be waiting for you.";
    private const string UNCONFIRMED = "Your purchase could not be confirmed yet. " + MAY_BE_PAID;
    private const string TIMED_OUT = "Purchase timeout.";

    /// <summary>A purchase has begun and its callbacks have not answered yet.</summary>
    public bool IsPurchasing { get; private set; }

    // The work outlasts the player's wait when that is given up: its receipt must not be checked twice side by side.
    private bool _isWorking;

    /// <summary>Buys a package; one of the callbacks answers. What is paid already comes without a charge.</summary>
    public void Purchase(IAPPackageData package, TrackingEvent tracking) => Purchase(Bare(package.sku), tracking);

    /// <summary>For developers: pays for a product and leaves it owed, as no callback hands it over.</summary>
    public void PurchaseWithoutConsume(string sku)
    {
        _onPurchaseFail -= LogFailure;
        _onPurchaseFail += LogFailure;
        Purchase(Bare(sku), new TrackingEvent(TrackingEventCategory.debug) { sku = sku, dev = true });
    }

    /// <summary>The game is back in front; a purchase that was under way gets a last while to end.</summary>
    public void OnResumePause() => Brain.instance.OrNull()?.RunIapFailWaiter(TIMED_OUT);

    /// <summary>Gives up waiting for the purchase under way. Should it succeed later, it is owed.</summary>
    public void AfterFailWait(string error)
    {
        if (!IsPurchasing)
            return;
        Logger.Log("IAPManager: PurchaseFailedEvent - AfterFailWait: " + error);
        Fail($"{error} {MAY_BE_PAID}", error);
    }

    private static void LogFailure(string message) => Logger.Log("PurchaseWithoutConsume failed: " + message);

    private void Purchase(string sku, TrackingEvent tracking)
    {
        // A failure reported now would be taken for the outcome of the purchase under way.
        if (IsPurchasing)
        {
            Logger.Log($"IAPManager: not buying {sku}: already purchasing");
            return;
        }
        var refusal = ReasonNotToSell(sku);
        if (refusal != null)
        {
            Logger.Log($"IAPManager: purchase of {sku} refused: {refusal}");
            _onPurchaseFail.Raise(refusal);
            return;
        }
        Brain.instance.RunIapFailWaiter(TIMED_OUT);
        IsPurchasing = true;
        _isWorking = true;
        tracking.mmpName = "IAP";
        // The shop's own pages may stand upright.
        SocialNetworkFacebook.SetPortraitEnabled();
        StartRoutine(PurchaseCor(sku, tracking));
    }

    private string? ReasonNotToSell(string sku)
    {
        if (_isWorking)
            return "Another purchase is still under way.";
        if (UiManager.instance.OrNull()?._getNewestSave == true || RemoteSaves.instance?._apiLocked == true)
            return "Your game is being fetched from another device. Please try again afterwards.";
        if (!_billingSupported)
            return SHOP_AWAY;
        return IsValidSku(sku) ? null : "This offer is no longer available.";
    }

    private IEnumerator PurchaseCor(string sku, TrackingEvent tracking)
    {
        if (HasOwedSku(sku))
        {
            yield return null;
            Succeed(new GenericStoreProduct(sku, ""));
            yield break;
        }

        // An earlier attempt may have been paid without its answer getting here.
        var shop = new ShopRequest();
        yield return shop.AskForOpenOrders();
        if (shop.Error != null)
        {
            End(SHOP_AWAY, shop.Error);
            yield break;
        }
        var order = TakeOpenOrders(shop.Orders).Find(open => Bare(open.sku) == sku);
        if (order == null)
        {
            shop = new ShopRequest();
            yield return shop.Buy(sku);
            if (shop.Error != null)
            {
                End(UNCONFIRMED, shop.Error);
                RefreshPurchaseData(sku, force: true);
                yield break;
            }
            order = shop.Orders[0];
            _unconsumedPurchases.Add(sku);
        }
        var check = new IapSignatureCheck(order.sku!, order.orderId!, order.receipt!, tracking,
            onSuccess: Verified, onError: (reason, _) => End(UNCONFIRMED, reason));
        check.Verify();
    }

    private void Verified(IapSignatureCheck check)
    {
        _unconsumedPurchases.Remove(Bare(check.sku));
        CloseOrder(check.orderId);
        Succeed(new GenericStoreProduct(Bare(check.sku), check.orderId));
    }

    private void Succeed(GenericStoreProduct product)
    {
        var awaited = IsPurchasing;
        IsPurchasing = false;
        _isWorking = false;
        Brain.instance.CancelIapFailWaiter();
        SocialNetworkFacebook.SetPortraitDisabled();
        if (!awaited)
        {
            _onInventory.Raise();
            ShowPendingSkuDialog(product.productId, force: true, overWindow: false);
            return;
        }
        _onPurchaseSuccess.Raise(product);
        if (!HasOwedSku(product.productId))
            AnnounceDelivery(product.productId);
        // Only now: the end of the debt and the goods must reach the disk together.
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    private void End(string message, string reason)
    {
        _isWorking = false;
        if (IsPurchasing)
            Fail(message, reason);
    }

    private void Fail(string message, string reason)
    {
        IsPurchasing = false;
        Brain.instance.CancelIapFailWaiter();
        SocialNetworkFacebook.SetPortraitDisabled();
        Logger.LogWarning("IAPManager: purchase failed: " + reason);
        var report = new TrackingEvent(TrackingEventCategory.iap, TrackingEventType.purchase_failed)
        {
            txt_val = reason,
            cnt = 1,
        };
        TrackingEngine.UploadEvent(report, sendToOurTrackingSystem: true);
        RemoteSaves.instance?.UploadUserError("IAP", reason, alsoSendLogDump: false);
        _onPurchaseFail.Raise(message);
    }
}
