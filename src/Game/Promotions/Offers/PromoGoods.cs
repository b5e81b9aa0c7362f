using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Hands over what an offer holds, whether it was bought, given or due as a day's prize.</summary>
public static class PromoGoods
{
    /// <summary>
    /// Gives the goods and carries out the actions; the promotion, if there is one, may begin a streak.
    /// The caller saves.
    /// </summary>
    public static PurchaseResult GiveCreditsForPurchase(PromoInfo.ComboInfo combo, PromoInfo? promo)
    {
        var brain = Brain.instance;
        var package = Promo.GetIAPPackageData(combo);
        var coins = Math.Max(0, combo._coinAmount);
        promo?.HandlePurchased();
        if (coins > 0)
            GiveCoins(coins);
        if (combo._expAmount > 0)
            brain._xp!.AddExperienceRaw(combo._expAmount, addToView: true);
        var points = brain._vipManagerModel!.AddPointsNoMult(package.GetFinalVIPPointsAmount(),
            TrackingEventSub2.purchase, ServerTimeManager.GetServerTimeUtcNow(safe: true), setPurchaseDate: true);
        if (combo._keyAmount > 0)
            brain._keyManager!.AddKeys(combo._keyAmount, updateView: true);
        combo.TriggerActions(promo?._id ?? "");
        PromoManager.instance.OrNull()?.CheckForActivePromos();
        return new PurchaseResult(coins, points, package);
    }

    /// <summary>
    /// Carries out an offer's actions. They are read anew, since those of a day's prize are saved as text only.
    /// </summary>
    public static void TriggerActions(this PromoInfo.ComboInfo combo, string promoId)
    {
        foreach (var text in (combo._actions ?? "").Split('|'))
            PromoActionText.Parse(promoId, text)?.TriggerAction();
    }

    /// <summary>A consecutive-days promotion begins to pay its days; false when it does so already.</summary>
    public static bool HandlePurchased(this PromoInfo promo)
    {
        if (promo._promoType != PromoInfo.PromoType.ConsecutiveDays)
            return true;
        var record = DataPersister.instance._data!;
        if (promo.IsCollecting())
        {
            Logger.LogError("Error Purchasing ConsecutiveDays promo: already claiming daily prizes from id : "
                + promo._id);
            return false;
        }
        var today = ConsecPromoInfo.Today;
        var streak = new ConsecPromoInfo
        {
            _promoId = promo._id,
            startDate = today,
            // The purchase itself brings the first day's prize.
            lastClaimedDate = today,
            dailyPrizes = [.. promo._comboInfo!],
        };
        record.consecPromoInfo = [.. record.consecPromoInfo ?? [], streak];
        return true;
    }

    private static void GiveCoins(double coins)
    {
        if (!TickingCoins.TryGive(coins))
        {
            GlobalSounds.Play(sounds => sounds._rewardCoins);
            Brain.instance._credits!.AddCredits(coins, addToView: true);
        }
        RegularWinMessages.instance.OrNull()?.ShowWinAmount(coins, particleDestroyTime: 1.6f, destroyTime: 1);
    }
}
