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

    /// <summary>Whether the loading screen may go, as far as the cards are concerned.</summary>
    public bool CheckForInitialTilesLoaded() =>
        !IsEndless
        || _initialTilesInLoadingTrigger > 0 && _tilesLoaded >= _initialTilesInLoadingTrigger
        || Time.Now - _extraTimeToLoadTilesStart > LONGEST_WAIT_FOR_TILES;

    /// <summary>Slides the row on by one tile, which brings the chosen machine to the middle.</summary>
    public void InfiniteLobbyIntroAnimation()
    {
        if (_lastThemeIndex < 0)
        {
            EndEntrance();
            return;
        }
        _tilesGrid.Node.MoveLocalXTo(-Pitch, INTRO_SECONDS).Relative().Delay(INTRO_DELAY).Ease(Ease.OutExpo);
        Tweens.After(this, INTRO_DELAY + INTRO_SECONDS, EndEntrance);
    }

    /// <summary>Moves tiles round until the row reaches equally far to both sides.</summary>
    internal void CenterRow()
    {
        while (Lopsidedness is var way && Math.Abs(way) > Pitch + 1)
            MoveFirstOrLastSiblingToOtherEnd(way < 0);
    }

    private float Lopsidedness => _tilesGrid.Node.Children is [var first, .., var last]
        ? first.Position.X + last.Position.X - 2 * _scrollRect.Node.Position.X
        : 0;

    private void MoveFirstOrLastSiblingToOtherEnd(bool movingFirstSibling)
    {
        var row = _tilesGrid.Node;
        var (first, last) = (row.Child(0), row.Child(row.ChildCount - 1));
        var (moved, end) = movingFirstSibling ? (first, last) : (last, first);
        moved.LocalPosition = end.LocalPosition + new Vector3(movingFirstSibling ? Pitch : -Pitch, 0, 0);
        moved.SiblingIndex = movingFirstSibling ? row.ChildCount - 1 : 0;
    }

    private void FetchCardsAround(int selected)
    {
        foreach (var index in (int[])[selected, selected + 1, selected - 1])
            if (TileAround(index)._theme is { _dlLobby: true } theme)
                DownloadManager.instance.DownloadLobbyCard(theme._id, DownloadRequestSource.Dummy, null);
    }
}
