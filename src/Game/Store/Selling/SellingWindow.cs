using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A window that sells packages. It stays open while one is bought, and hands over those that are paid already.
/// </summary>
public abstract class SellingWindow : FullScreenWindow
{
    private const string NOTHING_IS_CHARGED = "Practice shop: the prices are make-believe and nothing is charged.";
    private const string SHOP_IS_AWAY = "The practice shop can't be reached right now.";

    public Label? _notice;

    // Each is tried once by itself, or a refused receipt would be checked for as long as the window is open.
    private readonly HashSet<BuyButton> _recovered = [];
    private bool _isBuying;

    protected static IAPManager Store => IAPManager.instance!;

    /// <summary>What is sold here.</summary>
    protected List<BuyButton> Offers { get; } = [];

    /// <summary>True while the player must not start anything else here.</summary>
    protected virtual bool IsBusy => _isBuying;

    /// <summary>The latest purchase was one that had been paid before.</summary>
    protected bool WasOwed { get; private set; }

    // True refuses to close.
    public override bool Advance() => IsBusy || base.Advance();

    public override bool HasCustomPendingSkuMessage() => Offers.Exists(IsToRecover);

    /// <summary>Takes the package through the checkout.</summary>
    protected abstract void Pay(BuyButton offer, Action<PurchaseResult?> done);

    /// <summary>The player has the goods.</summary>
    protected abstract void OnBought(PurchaseResult result);

    /// <summary>The offer is paid already, and this window should hand it over.</summary>
    protected virtual bool IsToRecover(BuyButton offer) =>
        Store.IsPending(offer.Package.sku) && !_recovered.Contains(offer);

    protected override void BeforeShow()
    {
        Store.AddCallbacks(purchaseSuccess: null, purchaseFail: null, OnInventory);
        ShowNotice();
    }

    protected override void AfterShow()
    {
        base.AfterShow();
        Store.RefreshPurchaseData(sku: null, force: false);
    }

    protected override void OnDestroyed()
    {
        IAPManager.instance?.RemoveCallbacks(purchaseSuccess: null, purchaseFail: null, OnInventory);
        base.OnDestroyed();
    }

    /// <summary>Buys an offer, unless the window is busy or on its way.</summary>
    protected void Buy(BuyButton offer)
    {
        if (!CanHide(overrideAdvance: false))
            return;
        WasOwed = Store.IsPending(offer.Package.sku);
        ShowBuying(offer);
        Pay(offer, result =>
        {
            if (!IsLive)
                return;
            ShowBuying(null);
            if (result != null)
                OnBought(result);
        });
    }

    private void ShowNotice() => _notice?.Text = Store._billingSupported ? NOTHING_IS_CHARGED : SHOP_IS_AWAY;

    private void OnInventory()
    {
        ShowNotice();
        if (IsLive)
            StartRoutine(Recover());
    }

    private IEnumerator Recover()
    {
        while (!CanHide(overrideAdvance: false) || UiManager.instance._currentFullScreenWindow != this)
            yield return null;
        if (Offers.Find(IsToRecover) is not { } offer)
            yield break;
        _recovered.Add(offer);
        Buy(offer);
    }

    private void ShowBuying(BuyButton? bought)
    {
        _isBuying = bought != null;
        foreach (var offer in Offers)
            offer.ShowBuying(bought);
    }
}
