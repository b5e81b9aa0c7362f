using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadRequest
{
    /// <summary>How many bundles are being closed now; nothing is opened meanwhile.</summary>
    public static int _unloadRefCount;

    /// <summary>The opened bundle; while it is open, its content is found like all other.</summary>
    public PackedContent? _assetBundle;

    public bool _loadingAssetBundle;
    public bool _isUnloading;

    /// <summary>How often each part uses the bundle.</summary>
    public readonly Dictionary<DownloadRequestSource, int> _assetBundleUsage = [];

    /// <summary>The file's content when the disk did not take it.</summary>
    internal byte[]? _unsaved;

    /// <summary>Counts a use and opens the bundle if need be; the part's callback tells when it is open.</summary>
    public void LoadAssetBundle(DownloadRequestSource source)
    {
        var uses = _assetBundleUsage.GetValueOrDefault(source) + 1;
        _assetBundleUsage[source] = uses;
        if (_assetBundle == null || _isUnloading)
        {
            if (!_loadingAssetBundle) DownloadManager.instance.StartRoutine(LoadAssetBundleCor());
            return;
        }
        Logger.LogDetail($"LoadAssetBundle: already loaded: {_What}, {source}, cnt={uses}");
        if (_callbacks.TryGetValue(source, out var callbacks)) callbacks._assetBundleLoadedCb(this);
    }

    /// <summary>Counts a use less; the last one closes the bundle with all that was loaded from it.</summary>
    public void DoneWithAssetBundle(DownloadRequestSource source, bool clearUnusedResources)
    {
        if (BrainForPausing._appIsQuitting) return;
        var uses = _assetBundleUsage.GetValueOrDefault(source);
        if (uses > 1) _assetBundleUsage[source] = uses - 1;
        else _assetBundleUsage.Remove(source);
        if (_assetBundle == null)
        {
            Logger.Log($"DoneWithAssetBundle: no asset bundle: {_What}, {source}");
            return;
        }
        if (_assetBundleUsage.Count > 0)
        {
            Logger.LogDetail("DoneWithAssetBundle: Asset bundle still in use, not unloading. "
                + $"{_What} x {_assetBundleUsage.ToFancyString()}");
            return;
        }
        if (!_isUnloading) DownloadManager.instance.StartRoutine(UnloadAssetBundle(clearUnusedResources));
    }

    private IEnumerator LoadAssetBundleCor()
    {
        _loadingAssetBundle = true;
        yield return DownloadManager.WaitForAssetBundleUnloaded();
        // machines are large: neither reading nor checking one may hold up a frame
        var opening = Background.Run(() =>
        {
            var bytes = _unsaved ?? File.ReadAllBytes(_path);
            return AssetBundleUtility.Open(_filename, bytes).Files;
        });
        do yield return null;
        while (!opening.IsCompleted);
        _loadingAssetBundle = false;
        if (opening.IsFaulted)
        {
            var reason = opening.Exception.InnerException?.Message;
            Logger.LogError($"LoadAssetBundleCor: could not load asset bundle {_What}: {reason}");
            // whoever gets the next copy counts its use anew
            _assetBundleUsage.Clear();
            DownloadManager.instance.DownloadAgain(this);
            yield break;
        }
        _assetBundle = new PackedContent(opening.Result);
        Assets.Mount(_assetBundle);
        Logger.Log("LoadAssetBundleCor: done: " + _What);
        // parts that used it at an earlier time wait for nothing
        var waiting = _callbacks.Where(group => _assetBundleUsage.ContainsKey(group.Key))
            .Select(group => group.Value._assetBundleLoadedCb);
        foreach (var loaded in waiting.Distinct().ToArray()) loaded.Raise(this);
        if (_assetBundleUsage.Count == 0 && !_isUnloading) yield return UnloadAssetBundle(clearUnusedResources: false);
    }

    private IEnumerator UnloadAssetBundle(bool clearUnusedResources)
    {
        _isUnloading = true;
        _unloadRefCount++;
        if (clearUnusedResources) yield return Assets.ReleaseUnused();
        Logger.Log("UnloadAssetBundle: closing " + _What);
        if (_assetBundle != null) Assets.Unmount(_assetBundle);
        _assetBundle = null;
        yield return null;
        if (clearUnusedResources) yield return Assets.ReleaseUnused();
        _isUnloading = false;
        _unloadRefCount--;
    }
}
