using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Fills the texts of one offer, so that one piece of art serves any amounts. What the offer lacks is hidden.
/// </summary>
public class DynamicPromoText : Component
{
    /// <summary>The offer's place in its promotion.</summary>
    public int _comboId;
    public CustomFont? _coinAmount;
    public CustomFont? _expAmount;
    public CustomFont? _keysAmount;
    public CustomFont? _vipAmount;
    public CustomFont? _price;
    public CustomFont? _strikeThrough;
    public CustomFont? _bonusPercent;

    /// <summary>The button that buys the offer, if it is sold here.</summary>
    public BuyButton? _buyButton;

    /// <summary>Shows that offer; without one, nothing at all.</summary>
    public void Show(PromoInfo.ComboInfo? combo)
    {
        Node.Active = combo != null;
        if (combo == null)
            return;
        UpdateText(_coinAmount, combo._coinAmount);
        UpdateText(_expAmount, combo._expAmount);
        UpdateText(_keysAmount, combo._keyAmount);
        UpdateText(_vipAmount, Promo.GetIAPPackageData(combo).GetFinalVIPPointsAmount());
        UpdateText(_bonusPercent, combo._bonusPercent);
        UpdatePrice(_price, combo._sku);
        // Crossed out is either a number or the price of another product.
        if (double.TryParse(combo._strikeThrough, CultureInfo.InvariantCulture, out var before))
            UpdateText(_strikeThrough, before);
        else
            UpdatePrice(_strikeThrough, combo._strikeThrough);
    }

    private static void UpdateText(CustomFont? box, double value)
    {
        if (value != 0)
            box?.SetTextSpecial(value);
        else
            box?.SetActiveRoot(false);
    }

    private static void UpdatePrice(CustomFont? box, string? sku)
    {
        if (IAPManager.instance!.IsValidSku(sku))
            box?.SetPriceText(IAPManager.instance.GetPriceForSku(sku));
        else
            box?.SetActiveRoot(false);
    }
}
