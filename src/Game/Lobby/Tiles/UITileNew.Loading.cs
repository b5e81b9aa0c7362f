using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The card comes from the game's own content or from a bundle, and may be unwanted by the time it arrives.
public partial class UITileNew
{
    private const DownloadRequestSource SOURCE = DownloadRequestSource.ThemeSelector;

    private GameObjectLoadingRequest? _goRequest;

    /// <summary>The card's bundle, while this tile uses it.</summary>
    private DownloadRequest? _dlRequest;

    private bool _loadingAborted;

    /// <summary>The tile waits for its turn to load its card.</summary>
    internal bool _addToQueue;

    private bool WantsCard => this.Exists() && !_loadingAborted && IsCleared;

    /// <summary>Begins to load the card; false when it is there or on its way.</summary>
    public bool SetThemeTileArt()
    {
        _addToQueue = false;
        _loadingAborted = false;
        if (_goRequest?._loading == true || _dlRequest != null || !IsCleared || _theme == null)
            return false;
        if (_theme._dlLobby)
            DownloadManager.instance.DownloadLobbyCard(_theme._id, SOURCE,
                new() { _successCb = OpenCardBundle, _assetBundleLoadedCb = OnCardBundleOpen });
        else
            RequestCard(_lobby._config.GetLobbyCardResourceName(_theme._id));
        return true;
    }

    /// <summary>Makes this the promotion's tile, with the card of the given name.</summary>
    public void SetPromoTileArt(string name)
    {
        _isPromo = true;
        RequestCard(LobbyConfig.DEFAULT_LOBBY_CARD_RESOURCE_PREFIX + name);
    }

    /// <summary>Lets the card go; one that is on its way is dropped.</summary>
    public void ClearTile(bool hidingLobby, bool clearUnusedResources)
    {
        _loadingAborted = true;
        _addToQueue = false;
        if (hidingLobby)
        {
            _enterAfterArtLoad = false;
            AsynchronousLoadingManager.StopGameObjectLoad(_goRequest);
        }
        _dlRequest?.DoneWithAssetBundle(SOURCE, clearUnusedResources);
        _dlRequest = null;
        if (!IsCleared)
            RemoveCard();
    }

    private void RequestCard(string name) =>
        _goRequest = AsynchronousLoadingManager.RequestTemplateLoad(name, OnLobbyCardResourceLoaded);

    private bool OpenCardBundle(DownloadRequest request)
    {
        if (WantsCard && _dlRequest == null)
        {
            _dlRequest = request;
            request.LoadAssetBundle(SOURCE);
        }
        return true;
    }

    private void OnCardBundleOpen(DownloadRequest request)
    {
        if (request == _dlRequest)
            StartRoutine(LoadCardFromBundle(request));
    }

    private IEnumerator LoadCardFromBundle(DownloadRequest request)
    {
        var load = Assets.LoadAsync<Template>(LobbyConfig.DEFAULT_LOBBY_CARD_RESOURCE_PREFIX
            + ThemeId.ToLowerInvariant());
        yield return load;
        if (request == _dlRequest)
            OnLobbyCardResourceLoaded(load.Result as Template);
    }

    private void OnLobbyCardResourceLoaded(Template? template)
    {
        if (!WantsCard)
        {
            var card = _isPromo ? "PromoCard" : ThemeId;
            Logger.LogWarning($"UITileNew.SetThemeTileArt: Not running SetTileArt ({card}), "
                + $"_loadingAborted == {_loadingAborted} || _cleared == {IsCleared}");
        }
        else if (template?.Get<ThemeSelectorCard>() == null)
            Logger.LogError($"Lobby card is null {Name}: {ThemeId}");
        else
            SetTileArt(template);
    }
}
