using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// What the developer panel does to promotions.
public partial class PromoManager
{
    private readonly List<PromoInfo> _forcePromoList = [];

    /// <summary>
    /// Puts a promotion on display whatever its rules say, and beside those forced before unless they are cleared.
    /// </summary>
    public void ForcePromo(string promoId, bool clearAllOldForcedPromos, string? segmentId)
    {
        Logger.Log($"PromoManager: ForcePromo: {promoId}, {segmentId}");
        if (_fullPromoList.Length == 0)
            Logger.LogError("NO PROMOS LOADED IN CLIENT!");
        var info = Array.Find(_fullPromoList, promo =>
            promo._id == promoId && (segmentId.IsEmpty() || promo._segmentName == segmentId));
        if (info == null)
        {
            Logger.LogError("Could not find promo on the client! ID: " + promoId);
            return;
        }
        Logger.Log($"Found promo with id {promoId} on the client");
        if (clearAllOldForcedPromos)
            _forcePromoList.Clear();
        _promos.RemoveAll(promo => !IsForcedPromo(promo._info));
        DataPersister.instance._log!.seenPromoLog.Remove(promoId);
        _lastShowTimes.Remove(promoId);
        _forcePromoList.Add(info);
        CheckForActivePromos();
    }

    /// <summary>Whether a developer has put the promotion on display.</summary>
    public bool IsForcedPromo(PromoInfo info)
    {
        foreach (var forced in _forcePromoList)
            if (forced._id == info._id && forced._segmentName == info._segmentName)
                return true;
        return false;
    }

    /// <summary>Forgets all promotions, their views and their art, until the server sends them again.</summary>
    public static void ResetPromos()
    {
        Logger.Log("Removing all active and inactive promos");
        DataPersister.instance._log!.seenPromoLog.Clear();
        DownloadManager.instance.DeletePromoFolder();
        if (instance.OrNull() is not { } manager)
            return;
        manager._fullPromoList = [];
        manager._forcePromoList.Clear();
        manager.ClearAllPromos();
        manager.CheckForActivePromos();
    }

    /// <summary>Takes all promotions off display, and locks the machines again that they had unlocked.</summary>
    public void ClearAllPromos()
    {
        _promos.Clear();
        _machineUnlockPromos.Clear();
        _lastShowTimes.Clear();
    }

    /// <summary>Lets the promotions that were skipped take their turns again.</summary>
    public void ResetSkippedPromos()
    {
        Logger.Log("PromoManager: ResetSkippedPromos");
        foreach (var info in _fullPromoList)
            info._forceSkip = false;
        _promos.Clear();
        _lastShowTimes.Clear();
        CheckForActivePromos();
    }

    /// <summary>Each segment moves on to its next promotion.</summary>
    public void SkipCurrentlyDisplaying()
    {
        Logger.Log("PromoManager: SkipCurrentlyDisplaying");
        foreach (var info in _fullPromoList)
        {
            var isOnDisplay = _promos.Exists(promo => promo._info._id == info._id);
            if (!isOnDisplay)
                continue;
            info._forceSkip = true;
            DataPersister.instance._log!.promoSegmentBlocks.Remove(info._segmentName ?? "");
        }
        _promos.Clear();
        CheckForActivePromos();
    }
}
