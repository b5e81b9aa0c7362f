using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// What the store and the lobby ask.
public partial class PromoManager
{
    /// <summary>The offer that changes the coin store now.</summary>
    public Promo? GetCoinStorePromo() => FirstActive(static promo => promo.IsCoinStorePromo());

    /// <summary>The sale that the coin store holds now; null while it sells as usual.</summary>
    public Promo? GetStoreSale()
    {
        var promo = GetCoinStorePromo();
        return promo?._info._saleType == PromoInfo.SaleType.Default ? null : promo;
    }

    /// <summary>The offer that sells something in its own window now.</summary>
    public Promo? GetSalePromo() => FirstActive(static promo => promo.IsSalePromo());

    /// <summary>The product is one of a running promotion, which knows what it is worth.</summary>
    public bool IsPromoSku(string? sku) => sku.IsNotEmpty() && FirstActive(promo => Sells(promo, sku)) != null;

    /// <summary>The promotion that a paid product was bought from: of those that sell it, the one seen last.</summary>
    public Promo? SellerOf(string sku)
    {
        var sellers = _fullPromoList.Where(info => info._comboInfo?.Exists(combo => combo?._sku == sku) == true);
        var seenLast = sellers.MaxBy(info => info.SeenTime() ?? default);
        return seenLast != null ? new Promo(seenLast) { _refer = "pending" } : null;
    }

    /// <summary>What the lobby's tile for offers leads to; null while it would lead nowhere.</summary>
    public Promo? GetTilePromo() => FirstActive(static promo => promo.IsSalePromo() || promo.IsCoinStorePromo());

    /// <summary>Opens the tile's promotion out of the tile; false when none comes.</summary>
    public bool PromoTileClicked(Node tile) =>
        GetTilePromo() is { } promo
            && UiManager.instance.ShowPromoPopup(promo, onCloseCallback: null, refer: "lobby_tile", tile);

    /// <summary>Shows an offer on the way to the store; the callback runs when its window has closed.</summary>
    public bool ShowPromoBeforeCoinStore(Action onCloseCallback, string refer) =>
        (GetSalePromo() ?? GetStoreSale()) is { } promo
            && UiManager.instance.ShowPromoPopup(promo, onCloseCallback, refer, clickedObject: null);

    private static bool Sells(PromoInfo promo, string sku)
    {
        if (promo.IsSalePromo())
            return promo._comboInfo!.Exists(combo => combo._sku == sku);
        return promo._iapPackageData?.Exists(package => package.sku == sku) == true;
    }

    private Promo? FirstActive(Func<PromoInfo, bool> fits)
    {
        foreach (var promo in _promos)
            if (fits(promo._info) && promo._info.IsCurrentlyActivePromo())
                return promo;
        return null;
    }
}
