using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// The package of coins beside the result, chosen by what the player has bought before.
public partial class TournamentResultsSlideout
{
    public Node _offer = null!;
    public Node _bonusArea = null!;
    public Label _bonusText = null!;
    public Label _coinPackAmountText = null!;
    public Label _buyButtonText = null!;

    private IAPPackageData? _iapData;

    /// <summary>
    /// The store's smallest package that costs less than the player's highest purchase;
    /// the third largest for one who never bought.
    /// </summary>
    public static IAPPackageData? ChoosePackage(IAPPackageData[] packages, float highest)
    {
        var largestFirst = packages.OrderByDescending(package => package.baseCreditAmount);
        return highest > 0
            ? largestFirst.LastOrDefault(package => package.dollarPrice < highest)
            : largestFirst.ElementAtOrDefault(2);
    }

    /// <summary>Buys the offer.</summary>
    [Bindable]
    public void DoPurchase()
    {
        if (_iapData is not { } package)
            return;
        Logger.Log("TournamentResultsSlideout: PurchaseIAPPackage: " + package.sku);
        var report = Checkout.Report(package, TrackingEventType.tournament, "tournament slideout");
        report.tournament = "tournament";
        Checkout.Buy(package, report, () => GiveCreditsForPurchase(package), bought =>
        {
            if (bought != null)
                UiManager.instance.ShowIAPPostPurchase(bought);
        });
    }

    /// <summary>
    /// Of a sale, whose offers are listed from cheap to dear, the dearest that costs no more than the player's highest
    /// purchase; the last but one for one who never bought.
    /// </summary>
    private static PromoInfo.ComboInfo? ChooseCombo(List<PromoInfo.ComboInfo> combos, float highest)
    {
        if (highest <= 0)
            return combos.ElementAtOrDefault(Math.Max(0, combos.Count - 2));
        var dearest = combos.FindLast(combo =>
            combo._sku.IsNotEmpty() && IAPManager.GetUsdPriceForSku(combo._sku) <= highest);
        return dearest ?? combos.FirstOrDefault();
    }

    private static PurchaseResult GiveCreditsForPurchase(IAPPackageData package)
    {
        if (!GameSettings.instance._isPellham)
            GlobalSounds.Play(sounds => sounds.GetSoundForPrize(TreasurePrizeType.CoinVariableAmount));
        TournamentPrize.ShowAmount(package.FinalCoinAmount(Brain.instance._vipManagerModel));
        return Checkout.GiveGoods(package, mayTick: true);
    }

    private void SetCoinPackData()
    {
        var store = IAPManager.instance!;
        var bought = DataPersister.instance._data!.GetHighestSkuPurchased();
        var highest = bought.IsNotEmpty() ? IAPManager.GetUsdPriceForSku(bought) : 0;
        var combo = ChooseCombo(PromoManager.instance.OrNull()?.GetSalePromo()?._info._comboInfo ?? [], highest);
        var isOnSale = combo?._bonusPercent > 0 && combo._sku.IsNotEmpty();
        _iapData = isOnSale ? Promo.GetIAPPackageData(combo!) : ChoosePackage(store.GetPackageData(), highest);
        if (isOnSale)
            _iapData!.percentBonus = combo!._bonusPercent;
        _offer.Active = _iapData != null;
        if (_iapData == null)
        {
            Logger.Log("TournamentResultsSlideout: iapData is null!");
            return;
        }
        _bonusArea.Active = _iapData.percentBonus > 0;
        _bonusText.SetNumber(_iapData.percentBonus, "+", "% FREE");
        _coinPackAmountText.SetNumber(_iapData.FinalCoinAmount(Brain.instance._vipManagerModel), _spritePrefix);
        _buyButtonText.Text = store.GetPriceForSku(_iapData.sku);
    }
}
