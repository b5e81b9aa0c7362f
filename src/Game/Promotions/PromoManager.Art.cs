using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// A promotion counts from the moment when its art is on the device.
public partial class PromoManager
{
    private const int NOT_ASKED_FOR = 0;
    private const int DOWNLOADING = 1;
    private const int DOWNLOADED = 2;
    private const int DAYS_ART_IS_KEPT = 14;

    /// <summary>No promotion's art is on its way.</summary>
    public static bool _allPromosDownloaded =>
        DownloadManager.instance.SourceIsReady(DownloadRequestSource.PromoDownload);

    private void DownloadPromo(PromoInfo info)
    {
        if (!AssetBundleUtility.IsBundleName(info._url))
        {
            Logger.LogError($"PromoManager: promo {info._id} names no bundle");
            OnPromoDownloadError(info);
            return;
        }
        info._downloadStatus = DOWNLOADING;
        var callbacks = new DownloadRequestCallbackGroup
        {
            _successCb = _ => OnPromoDownloaded(info._url),
            _errorCb = _ => OnPromoDownloadError(info),
        };
        DownloadManager.instance.DownloadPromo(info._url, DownloadRequestSource.PromoDownload, callbacks,
            userData: $"{info._segmentName}-{info._id}");
    }

    // By the bundle's name, since promotions may share their art and a newer list may have come meanwhile.
    // True, since any file that has come is accepted.
    private bool OnPromoDownloaded(string bundle)
    {
        Logger.Log("OnPromoDownloaded: Success! promo " + bundle);
        foreach (var info in _fullPromoList.Where(info => info._url == bundle))
            info._downloadStatus = DOWNLOADED;
        var arrived = _promosToDisplay.FindAll(info => info._url == bundle
            && !_promos.Exists(promo => promo._info._id == info._id));
        if (arrived.Count == 0)
            return true;
        _promos.AddRange(arrived.Select(info => new Promo(info)));
        _promos.Sort((a, b) => a._info.Place().CompareTo(b._info.Place()));
        OnCheckedForActivePromos();
        StartRoutine(UiManager.instance.CheckAndShowPromoAfterDelay(POP_UP_GAP));
        return true;
    }

    private void OnPromoDownloadError(PromoInfo failed)
    {
        foreach (var info in _fullPromoList.Append(failed).Where(info => info._url == failed._url))
            info._downloadStatus = NOT_ASKED_FOR;
        // Those who wait for a window learn that none will come.
        _onPromoWindowClosed.Raise(null);
    }

    private IEnumerator CheckForOldPromos()
    {
        while (!Brain._fullyLoaded)
            yield return null;
        // Long after the start, and bit by bit, so that play never stutters.
        yield return Wait.Seconds(120);
        var seen = DataPersister.instance._log!.seenPromoLog;
        var seenLongAgo = seen.Keys.Where(id => seen[id] < WallClock.UtcNow.AddDays(-DAYS_ART_IS_KEPT)).ToArray();
        foreach (var id in seenLongAgo)
        {
            DeleteOldArt(id);
            yield return Wait.Seconds(30);
        }
    }

    // Of a promotion that is no longer sent only the id is known, which servers also give to its art.
    private void DeleteOldArt(string id)
    {
        var bundle = Array.Find(_fullPromoList, info => info._id == id)?._url ?? id;
        if (!AssetBundleUtility.IsBundleName(bundle) || _promosToDisplay.Exists(info => info._url == bundle)
            || !DownloadManager.instance.IsFileDownloaded(DownloadManager.GetPromoPackageFilename(bundle)))
            return;
        Logger.Log("PromoManager: Deleting Old Promo - " + id);
        DownloadManager.instance.DeleteFile(DownloadManager.GetPromoPackageFilename(bundle));
        DownloadManager.instance._disk.DeleteDirectory(AssetBundleUtility.GetAssetBundleFolder(bundle, isPromo: true));
        DataPersister.instance._log!.seenPromoLog.Remove(id);
    }
}
