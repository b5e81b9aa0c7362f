using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// A promotion's window is the template in its bundle that has the bundle's name.
public partial class PromoManager
{
    private Promo? _loading;
    private Action<FullScreenWindow?>? _loadedPromoOnShow;

    /// <summary>Opens a promotion's window for the callback, which gets null when none comes. One at a time.</summary>
    public void LoadPromoBundle(PromoInfo promoInfo, string refer, Action<FullScreenWindow?> onShow)
    {
        if (_loading != null)
        {
            Logger.Log($"Tried to load {promoInfo._id} but it looks like {_loading._info._id} is already loading");
            onShow(null);
            return;
        }
        var promo = new Promo(promoInfo) { _refer = refer };
        _loading = promo;
        _loadedPromoOnShow = onShow;
        var callbacks = new DownloadRequestCallbackGroup
        {
            _successCb = request => OpenArt(promo, request),
            _assetBundleLoadedCb = request => StartRoutine(OnPromoBundleLoadedCor(promo, request)),
            _errorCb = _ => GiveUp(promo),
        };
        DownloadManager.instance.DownloadPromo(promoInfo._url!, DownloadRequestSource.PromoShow,
            callbacks, userData: promoInfo._url!);
    }

    // True, since any file that has come is accepted.
    private bool OpenArt(Promo promo, DownloadRequest request)
    {
        Logger.Log($"DownloadPromo success: promo {request._What}, path {request._path}");
        if (_loading == promo)
            request.LoadAssetBundle(DownloadRequestSource.PromoShow);
        return true;
    }

    private IEnumerator OnPromoBundleLoadedCor(Promo promo, DownloadRequest request)
    {
        // A bundle that is still open calls back at once; the window comes after the call that asked for it.
        yield return null;
        var errorsBefore = Assets.Errors.Count;
        var template = Assets.TryLoad<Template>(promo._info._url!);
        var art = template?.Get<FullScreenPromo>();
        // Art that was made for another version of the game may name what this one lacks.
        if (Assets.Errors.Count != errorsBefore)
            art = null;
        if (art != null && InitializePromo(promo, art))
        {
            var window = template!.Spawn().Get<FullScreenPromo>()!;
            window.Init(promo, request);
            window.AddOnCloseCallback(() => _onPromoWindowClosed.Raise(promo));
            EndLoading(window);
            yield break;
        }
        request.DoneWithAssetBundle(DownloadRequestSource.PromoShow, clearUnusedResources: true);
        if (art != null)
        {
            // The art is sound, but its machine is not in this game: perhaps another promotion suits.
            EndLoading(null);
            CheckForActivePromos();
            yield break;
        }
        var error = $"could not load promo: {promo._info._url}, {request._filename}";
        Logger.LogError(error);
        RemoteSaves.instance?.UploadLogDump(error, RemoteSaves.LogDumpType.GenericError);
        DownloadManager.instance.DeleteFile(request._filename);
        GiveUp(promo);
    }

    // False when the art is about a machine that this game does not have.
    private bool InitializePromo(Promo promo, FullScreenPromo art)
    {
        var info = promo._info;
        if (!IsForcedPromo(info) && !CheckValidTheme(info, art))
            return false;
        Logger.Log($"Initializing promo Id({info._id}) Segment({info._segmentName}) Url({info._url})");
        promo._endTIme = info.GetAndSetEndTimeForPromoId();
        ProcessNewPromo(promo, art);
        // At once: a product that a crash leaves owed belongs to the promotion that was seen last.
        DataPersister.instance.SaveData();
        return true;
    }

    private void GiveUp(Promo promo)
    {
        if (_loading != promo)
            return;
        OnPromoDownloadError(promo._info);
        EndLoading(null);
    }

    private void EndLoading(FullScreenWindow? window)
    {
        var onShow = _loadedPromoOnShow;
        _loading = null;
        _loadedPromoOnShow = null;
        onShow?.Invoke(window);
    }
}
