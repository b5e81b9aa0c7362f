/*
 * Sells or gives away the offers in a promotion's window. Sell ties a buy button to its offer, and
 * a click leads through StartSKUBundleIAP to Buy, while Pay looks up the same pairing to charge
 * for it. OnBought then thanks the player and closes. Free offers go through Take, which wraps the
 * giving done by GiveComboGift or FinalizePromo in shared checks, a save and a delayed close.
 */
using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// An offer is bought or taken once; then the window closes.
public partial class FullScreenPromo
{
    private const float CHEER_TIME = 1.1f;

    private readonly Dictionary<BuyButton, PromoInfo.ComboInfo> _combos = [];

    /// <summary>Buys the offer at that place.</summary>
    [Bindable]
    public void StartSKUBundleIAP(int index)
    {
        Logger.Log("Promo.StartSKUBundleIAP: " + index);
        var combo = _promo._info.GetCombo(index);
        // Sell pairs buttons with real offers only, so a null combo matches none and the method
        // returns before combo is used.
        var offer = Offers.Find(button => _combos[button] == combo);
        if (!CanHide(overrideAdvance: false) || offer == null)
            return;
        if (Promo._unconsumedPurchase)
        {
            // The flag serves one click: it is cleared here, and this click skips both the report
            // and Buy.
            Promo._unconsumedPurchase = false;
            Store.PurchaseWithoutConsume(combo!._sku!);
            Logger.Log("added sku as unconsumed: " + combo._sku);
            return;
        }
        _promo.Report("click", offer.Package.baseSku);
        Buy(offer);
    }

    /// <summary>Takes the free offer at that place with all its goods.</summary>
    [Bindable]
    public void GiveComboGift(int index) => Take(index, combo =>
    {
        if (_promo._info.ClaimGift(combo))
            PromoGoods.GiveCreditsForPurchase(combo, _promo._info);
    });

    /// <summary>Takes only the actions of the offer at that place.</summary>
    [Bindable]
    public void FinalizePromo(int index) => Take(index, combo =>
    {
        var info = _promo._info;
        // Other types skip the claim. A failed claim leaves only this callback; Take still saves,
        // reports and closes.
        if (info._promoType == PromoInfo.PromoType.Gift && !info.ClaimGift(combo))
            return;
        GlobalSounds.Play(sounds => sounds._prizeWinSound);
        info.HandlePurchased();
        combo.TriggerActions(info._id!);
        PromoManager.instance!.CheckForActivePromos();
    });

    protected override void Pay(BuyButton offer, Action<PurchaseResult?> done) => _promo.Buy(_combos[offer], done);

    protected override void OnBought(PurchaseResult result)
    {
        _isSpent = true;
        UiManager.instance._wayToCoinStore.NotePurchase();
        StartRoutine(Thank(result));
    }

    private void Sell(BuyButton button, int index)
    {
        var combo = _promo._info.GetCombo(index);
        if (combo == null || combo._sku.IsEmpty() || combo._coinAmount <= 0)
            return;
        button.Package = Promo.GetIAPPackageData(combo);
        button._button.Clicked += () => StartSKUBundleIAP(index);
        // Each button in Offers needs its entry here, or the lookups in StartSKUBundleIAP and Pay
        // would throw.
        _combos[button] = combo;
        Offers.Add(button);
    }

    private IEnumerator Thank(PurchaseResult result)
    {
        if (WasOwed)
        {
            Brain.instance.ShowGenericInfoMessage(
                "There was an error with your last purchase. We've given you your coins.", cb: null, "OK",
                "Quillmarsh");
            // Holds the thanks back until this window is the current one, so that they don't cover
            // the message.
            while (UiManager.instance._currentFullScreenWindow != this)
                yield return null;
        }
        UiManager.instance.ShowIAPPostPurchase(result);
        Hide(overrideAdvance: true);
    }

    private void Take(int index, Action<PromoInfo.ComboInfo> give)
    {
        if (!CanHide(overrideAdvance: false))
            return;
        // Set even if the offer proves invalid below; the window closes after the delay all the
        // same.
        _isSpent = true;
        // Asked again, since the gift may have been taken while the window was open.
        if (_promo._info.InitAndValidate() && _promo._info.GetCombo(index) is { } combo)
        {
            give(combo);
            if (combo._gift?.claimed == true)
                FreeGiftManager.instance!.ClaimPromoGift(combo._gift);
            // Saved after giving, so that the goods and the claim are stored together.
            DataPersister.instance.SaveData();
            _promo.Report("click");
            _cheer?.Play();
        }
        Tweens.After(this, CHEER_TIME, () => Hide(overrideAdvance: true));
    }
}
