/*
 * Sizes the lobby's two loading triggers by the device's memory tier and decides when cards come
 * in. SetUpTriggers runs whenever the tiles are made, once the theme list is set. StartLoading
 * then turns on the near trigger and, on the upper two tiers, the far one through SecondaryBuild,
 * at once or when the promotion window closes. While the far one is active, InstantiateTileQueue,
 * called on every update, starts queued cards one at a time. StopLoading must come before tiles
 * are destroyed or hidden.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// How many cards are kept in memory, and when they come.
public partial class UILobby
{
    private const int MIN_SPEC_MEM_MAX = 400;
    private const int MED_SPEC_MEM_MAX = 800;
    private const int MED_SPEC_TILE_LIMIT = 15;
    private const double SECONDS_BETWEEN_QUEUED_TILES = 1;

    /// <summary>Loads the cards in and beside the view.</summary>
    public TileLoadingTrigger _loadingTrigger = null!;

    /// <summary>Queues the cards further out.</summary>
    public TileLoadingTrigger _secondaryLoadingTrigger = null!;

    private double _nextQueuedTile;
    private bool _hadFirstPromo;

    public MemoryTier _deviceMemoryTier { get; private set; }

    /// <summary>How many machines show their cards.</summary>
    public int _tilesLoaded { get; internal set; }

    /// <summary>Builds the lobby anew, as a device of the given tier has it.</summary>
    public void ForceChangeMemoryTier(MemoryTier newTier)
    {
        _deviceMemoryTier = newTier;
        _hadFirstPromo = true;
        DataPersister.Existing?._log?.mt = newTier;
        // While the lobby is hidden or locked this only marks a rebuild as due, so the triggers
        // keep the old tier's setup until then.
        RebuildLobby();
    }

    /// <summary>The first promotion is out of the way: cards beyond the view may load, and cards may move.</summary>
    public void SecondaryBuild(Promo? promo)
    {
        PromoManager._onPromoWindowClosed -= SecondaryBuild;
        _hadFirstPromo = true;
        _secondaryLoadingTrigger.Node.Active = true;
        SetUpAnimationRotation();
    }

    /// <summary>
    /// The arms are tried from the top, so the larger bound must come first: 800 gives Maximum, 799
    /// and 400 Medium, 399 Minimum.
    /// </summary>
    internal static MemoryTier TierFor(int megabytes) => megabytes switch
    {
        >= MED_SPEC_MEM_MAX => MemoryTier.Maximum,
        >= MIN_SPEC_MEM_MAX => MemoryTier.Medium,
        _ => MemoryTier.Minimum,
    };

    private bool PreloadsCards => _deviceMemoryTier is MemoryTier.Medium or MemoryTier.Maximum;

    private void SetUpTriggers()
    {
        var promo = HasPromoCell ? 1 : 0;
        var memory = Device.Current.MemoryMegabytes;
        _loadingTrigger._triggerInfiniteScroll = IsEndless;
        _loadingTrigger._onlyLoadTiles = PreloadsCards;
        _secondaryLoadingTrigger._onlyLoadTiles = _deviceMemoryTier == MemoryTier.Maximum;
        switch (_deviceMemoryTier)
        {
            // With 20 themes and a promotion cell the width is 2 * 21 = 42 pitches, while Medium
            // gets 15 + 1 = 16.
            case MemoryTier.Maximum:
                // The whole row, on either side of the view's middle.
                _secondaryLoadingTrigger.SetWidth(2 * (_themes.Length + promo) * Pitch);
                Logger.LogDetail($"UILobby: High spec device in use, memory = {memory}, loading all tiles");
                break;
            case MemoryTier.Medium:
                _secondaryLoadingTrigger.SetWidth((MED_SPEC_TILE_LIMIT + promo) * Pitch);
                Logger.LogDetail($"UILobby: Medium spec device in use, memory = {memory},"
                    + $" loading {MED_SPEC_TILE_LIMIT} tiles");
                break;
            default:
                Logger.LogDetail($"UILobby: Low spec device in use, memory = {memory}, loading only visible tiles");
                break;
        }
    }

    private void StartLoading()
    {
        _loadingTrigger.Node.Active = true;
        // Removing the handler first keeps a repeated call, as when Show builds again, from
        // subscribing it twice.
        PromoManager._onPromoWindowClosed -= SecondaryBuild;
        if (!PreloadsCards)
            SetUpAnimationRotation();
        else if (_hadFirstPromo)
            SecondaryBuild(null);
        else
            PromoManager._onPromoWindowClosed += SecondaryBuild;
    }

    private void StopLoading()
    {
        PromoManager._onPromoWindowClosed -= SecondaryBuild;
        _secondaryLoadingTrigger.Node.Active = false;
        _loadingTrigger.Node.Active = false;
        _initialTilesInLoadingTrigger = 0;
        // Without a start time AdvanceAnimationRotation gives no turns until
        // SetUpAnimationRotation runs again.
        _timeCurrentAnimationRotationStarted = null;
    }

    private void InstantiateTileQueue()
    {
        if (!_secondaryLoadingTrigger.Node.ActiveInTree || Time.Now < _nextQueuedTile)
            return;
        // An empty queue yields null, which counts as not begun. The wait is set only after a load
        // begins, so otherwise the next update tries again.
        var hasBegunToLoad = NearestQueuedTile()?.SetThemeTileArt() == true;
        if (hasBegunToLoad)
            _nextQueuedTile = Time.Now + SECONDS_BETWEEN_QUEUED_TILES;
        else if (_tilesLoaded == _themes.Length && _deviceMemoryTier == MemoryTier.Maximum)
            _secondaryLoadingTrigger.Node.Active = false;
    }

    private UITileNew? NearestQueuedTile()
    {
        UITileNew? nearest = null;
        // The strict comparison keeps the earlier tile on a tie: of offsets -300 and 300,
        // whichever comes first in _tiles wins.
        foreach (var tile in _tiles)
            if (tile._addToQueue
                && (nearest == null || Math.Abs(tile.OffsetFromMiddle) < Math.Abs(nearest.OffsetFromMiddle)))
                nearest = tile;
        return nearest;
    }
}
