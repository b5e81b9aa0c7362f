using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion whose art is on the device. It holds nothing of that art, so it outlives its window.</summary>
public class Promo(PromoInfo info)
{
    /// <summary>For developers: the next offer bought is paid and left owed.</summary>
    public static bool _unconsumedPurchase;

    public readonly PromoInfo _info = info;

    /// <summary>The machine that the promotion's art opens, if any.</summary>
    public string? _validTheme;

    /// <summary>Where the player came from, for reports.</summary>
    public string _refer = "";

    /// <summary>When the promotion's countdown ends; set when its window opens.</summary>
    public DateTime _endTIme;

    private readonly double _madeAt = Time.Real;

    /// <summary>The promotion may come by itself now; one that only changes the coin store never does.</summary>
    public bool ReadyToShow =>
        !_info.IsCoinStorePromo() && _info.IsCurrentlyActivePromo()
            && (WallClock.UtcNow - LastShows.GetValueOrDefault(_info._id!)).TotalMinutes > _info._showTime;

    private static Dictionary<string, DateTime> LastShows => PromoManager.instance!._lastShowTimes;

    /// <summary>What the store sells for an offer.</summary>
    public static IAPPackageData GetIAPPackageData(PromoInfo.ComboInfo combo) =>
        IAPManager.FixedPackage(combo._sku, combo._coinAmount, combo._vipPoints);

    /// <summary>
    /// Shows the promotion unasked, if the time is right; false when it does not come, or comes later.
    /// After true, the callback runs when its window has closed or failed to come.
    /// </summary>
    public bool TryShowFullScreenWindow(Action? onClose)
    {
        if (!PromoManager.ShouldShowPromo() || !ReadyToShow)
            return false;
        var comes = UiManager.instance.ShowPromoPopup(this, onClose, refer: "auto", clickedObject: null);
        if (!comes)
            return false;
        LastShows[_info._id!] = WallClock.UtcNow;
        return true;
    }

    /// <summary>The promotion's art or one of its actions opens that machine.</summary>
    public bool Unlocks(string themeId) => Themes.Same(_validTheme, themeId)
        || _info.GetActionsOfType(PromoAction.ActionType.TryEnterMachine).Any(action => action.ContainsTheme(themeId));

    /// <summary>Buys one of the promotion's offers; calls back as the checkout does.</summary>
    public void Buy(PromoInfo.ComboInfo combo, Action<PurchaseResult?> done)
    {
        var package = GetIAPPackageData(combo);
        Checkout.Buy(package, GetTrackingEvent(package, combo),
            () => PromoGoods.GiveCreditsForPurchase(combo, _info), done);
    }

    /// <summary>Tells analytics what the player did in the promotion's window.</summary>
    public void Report(string interaction, string? sku = null)
    {
        var report = new TrackingEvent(TrackingEventCategory.dialog, TrackingEventType.promo)
        {
            interaction = interaction,
            sku = sku,
            val = 1,
        };
        TrackingEngine.UploadEvent(Describe(report), sendToOurTrackingSystem: true);
    }

    private TrackingEvent GetTrackingEvent(IAPPackageData package, PromoInfo.ComboInfo combo)
    {
        var report = Describe(Checkout.Report(package, TrackingEventType.promo, _refer));
        report.key_source = (ulong)Math.Max(0, combo._keyAmount);
        report.exp_source = (ulong)combo._expAmount;
        return report;
    }

    private TrackingEvent Describe(TrackingEvent report)
    {
        report.promo = _info._id;
        report.segment = _info._segmentName;
        report.refer = _refer;
        report.secs = (float)(Time.Real - _madeAt);
        return report;
    }
}
