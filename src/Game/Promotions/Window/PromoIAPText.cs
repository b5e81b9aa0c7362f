using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Tells of the first package of a coin-store promotion:
/// {0} is its price, {1} its coins for the player's tier, {2} its bonus.
/// </summary>
public class PromoIAPText : PromoText
{
    protected override double Value(Promo promo)
    {
        var package = FirstPackage(promo);
        return package != null ? Math.Floor(package.FinalCoinAmount(Brain.instance._vipManagerModel)) : 0;
    }

    protected override string Fill(string text, Promo promo, double value)
    {
        if (FirstPackage(promo) is { } package)
            return text.Replace("{0}", package.dollarPrice.ToString("N2"))
                .Replace("{1}", value.ToString("N0"))
                .Replace("{2}", package.percentBonus.ToString("N0"));
        Logger.LogError("Promo does not contain an iAP package!");
        return "";
    }

    private static IAPPackageData? FirstPackage(Promo promo) => promo._info._iapPackageData?.FirstOrDefault();
}
