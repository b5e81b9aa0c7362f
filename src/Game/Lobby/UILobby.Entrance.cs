using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The cards slide in when the loading screen goes; whatever wants to pop up waits for them.
public partial class UILobby
{
    /// <summary>Seconds from one card's start to the next one's.</summary>
    public float _slideInStagger = 0.3f;

    public Routine? _tileSlideCor;

    private UITileNew[] _tilesToSlide = [];

    /// <summary>Chooses the tiles that the view shows, and puts them aside, from where they will slide in.</summary>
    public void GetVisibleTilesForSlideIn()
    {
        var visible = Node.Active ? _tiles.Where(tile => !tile.IsTileOffScreen()) : [];
        // From the left, so that no card has to pass one that stands already.
        _tilesToSlide = [.. visible.OrderBy(tile => tile.OffsetFromMiddle)];
        // An offer may have pushed a tile out of the view that was set aside before.
        foreach (var tile in _tiles)
            tile.SetUpForSlideIn(_tilesToSlide.Contains(tile));
    }

    /// <summary>A routine that slides the view's tiles in, one after another.</summary>
    public IEnumerator SlideInVisibleTiles()
    {
        var seconds = GameSettings.instance._isMoonbrook ? 0.1f : 0.3f;
        var stagger = Math.Min(seconds, _slideInStagger);
        GlobalSounds.Play(sounds => sounds._textWooshIn);
        foreach (var tile in _tilesToSlide)
        {
            if (!tile.Exists())
                continue;
            tile.SlideIn(seconds);
            yield return Wait.Seconds(stagger);
        }
        // The last tile is still on its way.
        yield return Wait.Seconds(seconds - stagger);
        EndEntrance();
    }

    private void EndEntrance()
    {
        StopRoutine(_tileSlideCor);
        _tileSlideCor = null;
        _tilesToSlide = [];
        UiManager.instance.OrNull()?._enteringLobbyAnimationsPlaying = false;
        // Bonuses, gifts and results wait there too, not only promotions.
        PromoManager.instance.OrNull()?.TryShowingLobbyPopUps();
    }
}
