using System.Collections;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// Promotions that wait for a moment of play: the first visit, an empty purse, a great win.
public partial class PromoManager
{
    private ILookup<PromoInfo.TriggerType, PromoInfo>? _triggerPromoInfos;

    /// <summary>An offer for a moment of play is on its way or open.</summary>
    public bool _blockTriggers { get; private set; }

    private static bool IsShortOfCoins => SlotMachineModel.Current?.CanPayBet == false;

    // A window would hold up free spins while the tournament in which they count runs out.
    private static bool IsScreenTaken =>
        !UiManager.instance.IsFree || SlotMachine.instance?.IsAtRest == false;

    /// <summary>
    /// Shows the first promotion that waits for that moment of play,
    /// as soon as its art is there and no window is in its way.
    /// </summary>
    public void TriggerPromoType(PromoInfo.TriggerType trigger)
    {
        if (_blockTriggers)
        {
            Logger.Log($"PromoManager: Not triggering {trigger}. Already waiting on a promo to download");
            return;
        }
        if (_triggerPromoInfos?.Contains(trigger) != true)
        {
            Logger.LogDetail($"PromoManager: No promo for trigger {trigger}");
            return;
        }
        var info = _triggerPromoInfos[trigger]
            .FirstOrDefault(promo => promo.IsCurrentlyActivePromo() && !promo.IsBlockedBySegment());
        if (info == null)
        {
            Logger.Log($"PromoManager: All Promos for trigger {trigger} are on cooldown/invalid");
            return;
        }
        Logger.Log($"PromoManager: Found promo {info._id} for trigger {trigger}");
        StartRoutine(ShowAfterDownload(info));
    }

    private IEnumerator ShowAfterDownload(PromoInfo info)
    {
        _blockTriggers = true;
        var wasShortOfCoins = IsShortOfCoins;
        if (info._downloadStatus == NOT_ASKED_FOR)
            DownloadPromo(info);
        // A newer list may come meanwhile, with the same offer in a record of its own.
        PromoInfo? Latest() => Array.Find(_fullPromoList, promo => promo._id == info._id);
        while (Latest()?._downloadStatus == DOWNLOADING || IsScreenTaken)
            yield return null;
        // A window that the player had to close first may have filled his purse.
        var isLate = wasShortOfCoins && !IsShortOfCoins;
        var latest = Latest();
        if (isLate || latest?._downloadStatus != DOWNLOADED)
        {
            _blockTriggers = false;
            yield break;
        }
        // If the window comes, it holds other offers back until it has closed.
        _blockTriggers = new Promo(latest).TryShowFullScreenWindow(() => _blockTriggers = false);
    }
}
