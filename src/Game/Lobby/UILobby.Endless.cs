using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A lobby without ends: one row, whose tiles are moved round as it scrolls.
public partial class UILobby
{
    private const float LONGEST_WAIT_FOR_TILES = 3.5f;
    private const float INTRO_DELAY = 1;
    private const float INTRO_SECONDS = 1.5f;

    /// <summary>When the loader began to wait for the lobby.</summary>
    public float _extraTimeToLoadTilesStart;

    /// <summary>How many tiles the view has sent to load.</summary>
    internal int _initialTilesInLoadingTrigger;

    /// <summary>The chosen machine's tile, while the one before it stands in the middle.</summary>
    private UITileNew? _tileToSlideTo;

    /// <summary>Whether the loading screen may go, as far as the cards are concerned.</summary>
    public bool CheckForInitialTilesLoaded() =>
        !IsEndless
        || _initialTilesInLoadingTrigger > 0 && _tilesLoaded >= _initialTilesInLoadingTrigger
        || Time.Now - _extraTimeToLoadTilesStart > LONGEST_WAIT_FOR_TILES;

    /// <summary>Slides the row on by one tile, which brings the chosen machine to the middle.</summary>
    public void InfiniteLobbyIntroAnimation()
    {
        if (_tileToSlideTo.OrNull() is not { } chosen)
        {
            EndEntrance();
            return;
        }
        _tileToSlideTo = null;
        _scrollRect.ScrollTo(chosen.Node, INTRO_SECONDS)?.Delay(INTRO_DELAY).Ease(Ease.OutExpo);
        Tweens.After(this, INTRO_DELAY + INTRO_SECONDS, EndEntrance);
    }

    /// <summary>Moves each tile that is further than half the row from the middle to the row's other end.</summary>
    internal void CenterRow()
    {
        var length = _tiles.Count * Pitch;
        foreach (var tile in _tiles)
        {
            var rounds = MathF.Round(tile.OffsetFromMiddle / length);
            if (rounds != 0)
                tile.Node.LocalPosition -= new Vector3(rounds * length, 0, 0);
        }
    }

    private void FetchCardsAround(int selected)
    {
        foreach (var index in (int[])[selected, selected + 1, selected - 1])
        {
            var theme = TileAround(index)._theme;
            if (theme?._dlLobby == true)
                DownloadManager.instance.DownloadLobbyCard(theme._id, DownloadRequestSource.Dummy, callbacks: null);
        }
    }
}
