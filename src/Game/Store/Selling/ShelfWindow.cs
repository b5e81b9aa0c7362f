using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A window that sells a row of packages.</summary>
public abstract class ShelfWindow : SellingWindow
{
    public Node _shelf = null!;
    public Template _card = null!;
    public float _cardPitch;

    /// <summary>Under which name its purchases are reported.</summary>
    protected abstract TrackingEventType Kind { get; }

    /// <summary>Where the player came from, for the reports of purchases.</summary>
    protected abstract string Refer { get; }

    /// <summary>Sets an empty card at its place in a centred row.</summary>
    protected StoreCard AddCard(int index, int count)
    {
        var card = _card.Spawn(_shelf).Get<StoreCard>()!;
        card.Node.Box!.AnchoredPosition = new Vector2((index - (count - 1) / 2f) * _cardPitch, 0);
        card._button.Clicked += () => Buy(card);
        Offers.Add(card);
        return card;
    }

    protected override void BeforeShow()
    {
        base.BeforeShow();
        foreach (var (i, card) in Offers.OfType<StoreCard>().Index())
            card.Enter(0.4f * _showTime + 0.05f * i);
    }

    // Only the promotion itself knows what its product is worth.
    protected override bool IsToRecover(BuyButton offer) =>
        base.IsToRecover(offer) && PromoManager.instance.OrNull()?.IsPromoSku(offer.Package.sku) != true;

    protected override void Pay(BuyButton offer, Action<PurchaseResult?> done) =>
        Checkout.Buy(offer.Package, Kind, Refer, done);

    // Closed at once, so that a double click buys once.
    protected override void OnBought(PurchaseResult result)
    {
        UiManager.instance.ShowIAPPostPurchase(result);
        Hide(overrideAdvance: true);
    }
}
