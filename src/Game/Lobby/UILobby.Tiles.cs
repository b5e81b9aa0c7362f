using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// The tiles follow the theme list.
public partial class UILobby
{
    // Each keeps the cell below a tall card free.
    private readonly List<Node> _placeholders = [];
    private SlotMachineLobbyConfig[] _themes = [];
    private UITileNew? _promoTile;

    /// <summary>A new list came while the lobby was away or leaving.</summary>
    private bool _rebuildDue;

    /// <summary>The tiles in the order of the theme list, behind the promotion's tile if there is one.</summary>
    public List<UITileNew> _tiles { get; } = [];

    /// <summary>The tags that the theme list gives, by theme.</summary>
    public Dictionary<string, ThemeTagData> _themeTagOverrides { get; } = new(StringComparer.OrdinalIgnoreCase);

    private static bool HasPromoCell => !GameSettings.instance._isPellham && !GameSettings.instance._isMoonbrook;

    /// <summary>Shows anew which machines are locked and what their tiles announce.</summary>
    public void ResetTags(bool forceResetData)
    {
        if (!Node.Active)
            return;
        foreach (var tile in _tiles)
            tile.Refresh(forceResetData);
    }

    /// <summary>A promotion that unlocks a machine came or went.</summary>
    public void SetThemeUnlockPromo() => ResetTags(forceResetData: false);

    /// <summary>Takes over a new theme list.</summary>
    public void UpdateLobbyData()
    {
        SetUpThemeTagOverrides();
        if (_themes.SequenceEqual(GameSettings.instance._themes))
            ResetTags(forceResetData: true);
        else
            RebuildLobby();
    }

    private void RebuildLobby()
    {
        _rebuildDue = true;
        if (!Node.ActiveInTree || _locked)
            return;
        RemakeTiles();
        if (_loaded)
            Build(slidesIn: false);
    }

    private void RemakeTiles()
    {
        Logger.Log("rebuilding lobby");
        _rebuildDue = false;
        StopLoading();
        StopRoutine(_jump);
        _startPlayingAfterJump = false;
        foreach (var tile in _tiles)
            tile.Node.DestroyNow();
        foreach (var placeholder in _placeholders)
            placeholder.DestroyNow();
        _tiles.Clear();
        _placeholders.Clear();
        SetUpInitialThemeData();
        if (_tileSlideCor?.IsDone == false)
            EndEntrance();
    }

    private void SetUpInitialThemeData()
    {
        _themes = GameSettings.instance._themes;
        foreach (var (order, theme) in _themes.Index())
        {
            var tile = MakeTile(PlaceFor(order));
            tile.SetTileInitial(theme, GameSettings.instance.GetThemeSettings(theme._id), order);
            _tiles.Add(tile);
            if (tile.IsTall)
                _placeholders.Add(new Node("card-placeholder", _tilesGrid.Node));
        }
        SetUpTriggers();
        ArrangeTiles();
    }

    private void SetUpThemeTagOverrides()
    {
        _themeTagOverrides.Clear();
        foreach (var tags in GameSettings.instance._tagOverrides)
            _themeTagOverrides.TryAdd(tags._theme, new((int)tags._primaryTag, (int)tags._secondaryTag));
    }

    // Without an offer a machine stands first.
    private void ShowOffers()
    {
        if (HasPromoCell && _config._hasPromo && PromoManager.instance.OrNull()?.GetTilePromo() != null)
            CreatePromoTile(index: 0, "promos2");
        else
            RemovePromoTile();
    }

    // Once the cards come in none may slip away under the pointer: the lobby keeps its order until it is shown again.
    private void OnOffersChanged()
    {
        var entranceIsStillToCome = IsEndless ? _tileToSlideTo != null : _tileSlideCor == null;
        if (!entranceIsStillToCome || !_loaded
            || UiManager.instance?._enteringLobbyAnimationsPlaying != true)
            return;
        ShowOffers();
        Focus(slidesIn: true);
        if (!IsEndless)
            GetVisibleTilesForSlideIn();
    }

    private void CreatePromoTile(int index, string name)
    {
        if (_promoTile.Exists())
            return;
        _promoTile = MakeTile(_tilesGrid.Node);
        _promoTile.Node.SiblingIndex = index;
        _promoTile.SetPromoTileArt(name);
        _tiles.Insert(index, _promoTile);
        ArrangeTiles();
    }

    private void RemovePromoTile()
    {
        if (!_promoTile.Exists())
            return;
        _tiles.Remove(_promoTile);
        _promoTile.Node.DestroyNow();
        ArrangeTiles();
    }

    private UITileNew MakeTile(Node parent)
    {
        var node = _tilePrefab.Spawn(parent);
        node.LocalScale = TileScale;
        return node.Get<UITileNew>()!;
    }
}
