using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>What a package is worth to this player.</summary>
public static class IAPPackageDataExtensions
{
    /// <summary>The coins for the player's VIP tier; a fixed package gives what it says.</summary>
    public static double FinalCoinAmount(this IAPPackageData package, VipManagerModel? vipModel) =>
        package.noMultiplier || vipModel == null
            ? package.finalCreditAmount
            // By way of decimal, or a multiplier of 1.1 would add odd coins to a round amount.
            : Math.Round(package.finalCreditAmount * (double)(decimal)vipModel.GetCurrentCoinPackageMultiplier());

    /// <summary>The VIP points for the player's tier; a package that names none gives those of its product.</summary>
    public static float GetFinalVIPPointsAmount(this IAPPackageData package)
    {
        var points = package.vipPoints > 0 ? package.vipPoints : IAPManager.GetVipPointsForSku(package.sku);
        return package.noMultiplier
            ? points
            : MathF.Round(points * (Brain.instance._vipManagerModel?.GetCurrentPointMultiplier() ?? 1));
    }
}
