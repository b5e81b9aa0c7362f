using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Which tile stands in the middle, and entering it from there.
public partial class UILobby
{
    /// <summary>The lobby scrolls to a machine, and will enter it.</summary>
    public bool _startPlayingAfterJump;

    /// <summary>The place in the theme list of the machine entered last; negative when not by its tile.</summary>
    public int _lastThemeIndex;

    /// <summary>The next entry joins the machine's tournament too.</summary>
    internal bool _tryEnterTournament;

    private string _nextThemeToPlay = "";
    private Routine? _jump;

    /// <summary>The tile that came to the middle of the view last.</summary>
    public UITileNew? _currentCenteredTheme { get; internal set; }

    /// <summary>A machine waits to be entered as soon as the lobby is shown.</summary>
    public bool HasNextTheme => _nextThemeToPlay.IsNotEmpty();

    /// <summary>Names the machine that is entered when the lobby is shown next.</summary>
    public void SetNextThemeToPlay(string nextTheme) => _nextThemeToPlay = nextTheme;

    /// <summary>Brings a machine's tile to the middle; answers its index among the tiles, or -1.</summary>
    public int SelectTheme(string theme, bool startPlaying, float time, bool fromPromo, bool fromBuild)
    {
        var index = _tiles.FindIndex(tile => !tile._isPromo && Themes.Same(tile.ThemeId, theme));
        if (index < 0)
        {
            Logger.Log($"UILobby: SelectTheme: Couldn't find theme({theme}), not doing anything.");
            return -1;
        }
        _startPlayingAfterJump = startPlaying;
        // A promotion that leads to a machine leads into its tournament.
        _tryEnterTournament = fromPromo;
        // A lobby without ends is built one tile short of the machine, and slides on to it when it is shown.
        _tileToSlideTo = IsEndless && fromBuild ? _tiles[index] : null;
        JumpToTheme(_tileToSlideTo == null ? index : index - 1, startPlaying, time);
        Logger.LogDetail($"UILobby: SelectTheme: theme({theme}) startPlaying({startPlaying})");
        return index;
    }

    /// <summary>Selects the machine to enter next, else the one played last; answers its tile's index, or -1.</summary>
    private int Focus(bool slidesIn)
    {
        if (_nextThemeToPlay.IsNotEmpty())
        {
            var next = _nextThemeToPlay;
            _nextThemeToPlay = "";
            return SelectTheme(next, startPlaying: true, time: 0, fromPromo: false, fromBuild: false);
        }
        var last = HelperMethods.GetLastMachineOrHighestPlayable();
        return SelectTheme(last, startPlaying: false, time: 0, fromPromo: false,
            fromBuild: slidesIn && _lastThemeIndex >= 0);
    }

    private void JumpToTheme(int index, bool startPlaying, float time)
    {
        var tile = TileAround(index);
        StopRoutine(_jump);
        _scrollRect.ScrollTo(tile.Node, time);
        if (!startPlaying)
            return;
        if (Node.ActiveInTree)
            _jump = StartRoutine(EnterAfter(tile, time));
        else
            _nextThemeToPlay = tile.ThemeId;
        UILobbyContainer.ShowIfAny();
    }

    private IEnumerator EnterAfter(UITileNew tile, float seconds)
    {
        yield return Wait.Seconds(seconds);
        // The offer that leads there may still stand. If the player enters another machine, this ends with the lobby.
        while (!UiManager.IsInLobby())
            yield return null;
        tile.EnterWhenShown();
    }

    /// <summary>The tile of an index that may run beyond either end.</summary>
    private UITileNew TileAround(int index) => _tiles[(index + _tiles.Count) % _tiles.Count];
}
