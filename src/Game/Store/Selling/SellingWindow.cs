using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A window with a shelf of packages. It stays open while one is bought, and hands over those that are paid already.</summary>
public abstract class SellingWindow : FullScreenWindow
{
    private const string NOTHING_IS_CHARGED = "Practice shop: the prices are make-believe and nothing is charged.";
    private const string SHOP_IS_AWAY = "The practice shop can't be reached right now.";

    public Node _shelf = null!;
    public Template _card = null!;
    public float _cardPitch;
    public Label _notice = null!;

    private readonly List<StoreCard> _cards = [];

    // Each is tried once by itself, or a refused receipt would be checked for as long as the window is open.
    private readonly HashSet<StoreCard> _recovered = [];
    private bool _isBuying;

    /// <summary>Under which name its purchases are reported.</summary>
    protected abstract TrackingEventType Kind { get; }

    /// <summary>Where the player came from, for the same reports.</summary>
    protected abstract string Refer { get; }

    protected static IAPManager Store => IAPManager.instance!;

    /// <summary>True while the player must not start anything else here.</summary>
    protected virtual bool IsBusy => _isBuying;

    public override bool Advance() => IsBusy || base.Advance();

    public override bool HasCustomPendingSkuMessage() => _cards.Exists(IsToRecover);

    /// <summary>The player has the goods.</summary>
    protected abstract void OnBought(PurchaseResult result);

    /// <summary>Sets an empty card at its place in a centred row.</summary>
    protected StoreCard AddCard(int index, int count)
    {
        var card = _card.Spawn(_shelf).Get<StoreCard>()!;
        card.Node.Box!.AnchoredPosition = new Vector2((index - (count - 1) / 2f) * _cardPitch, 0);
        card._button.Clicked += () => Buy(card);
        _cards.Add(card);
        return card;
    }

    protected override void BeforeShow()
    {
        Store.AddCallbacks(null, null, OnInventory);
        ShowNotice();
        for (var i = 0; i < _cards.Count; i++)
            _cards[i].Enter(0.4f * _showTime + 0.05f * i);
    }

    protected override void AfterShow()
    {
        base.AfterShow();
        Store.RefreshPurchaseData(null, false);
    }

    protected override void OnDestroyed()
    {
        IAPManager.instance?.RemoveCallbacks(null, null, OnInventory);
        base.OnDestroyed();
    }

    private void ShowNotice() => _notice.Text = Store._billingSupported ? NOTHING_IS_CHARGED : SHOP_IS_AWAY;

    private bool IsToRecover(StoreCard card) =>
        Store.IsPending(card.Package.sku) && !_recovered.Contains(card) && PromoManager.instance.OrNull()?.IsPromoSku(card.Package.sku!) != true;

    private void OnInventory()
    {
        ShowNotice();
        if (IsLive)
            StartRoutine(Recover());
    }

    private IEnumerator Recover()
    {
        while (!CanHide(false) || UiManager.instance._currentFullScreenWindow != this)
            yield return null;
        if (_cards.Find(IsToRecover) is not { } card)
            yield break;
        _recovered.Add(card);
        Buy(card);
    }

    private void Buy(StoreCard card)
    {
        if (!CanHide(false))
            return;
        ShowBuying(card);
        Checkout.Buy(card.Package, Kind, Refer, result =>
        {
            if (!IsLive)
                return;
            ShowBuying(null);
            if (result != null)
                OnBought(result);
        });
    }

    private void ShowBuying(StoreCard? bought)
    {
        _isBuying = bought != null;
        foreach (var card in _cards)
            card.ShowBuying(bought);
    }
}
