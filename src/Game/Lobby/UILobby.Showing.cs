using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UILobby
{
    private const float BACKGROUND_FADE = 0.1f;

    /// <summary>No tile may be entered: a machine is loading.</summary>
    public bool _locked;

    /// <summary>The tile whose machine is being fetched; only one is at a time.</summary>
    internal UITileNew? _downloadingTile;

    /// <summary>The tournament whose machine was last asked for.</summary>
    internal TournamentSideBarNode? _downloadingTournament;

    /// <summary>A machine is being fetched, so no other can be entered.</summary>
    public bool _themeIsDownloading => _downloadingTile.Exists() && _downloadingTile._waitingForDownload
        || _downloadingTournament.Exists() && _downloadingTournament._waitingForDownload;

    private Group Backdrop => _backgroundImage.Node.Require<Group>();

    /// <summary>Brings the lobby back, with the newest list of machines.</summary>
    public void Show()
    {
        Node.Active = true;
        Backdrop.FadeTo(1, BACKGROUND_FADE);
        if (_rebuildDue)
            RemakeTiles();
        Build(slidesIn: true);
    }

    /// <summary>Fades the backdrop in together with the cards, so that it never stands empty.</summary>
    public void FadeInWithSlide(float seconds, Ease ease)
    {
        Tween.Kill(Backdrop);
        Backdrop.FadeTo(1, seconds).Ease(ease);
    }

    /// <summary>Puts the lobby away and lets its cards go.</summary>
    public void Hide()
    {
        _startPlayingAfterJump = false;
        if (!Node.Active)
            return;
        StopLoading();
        foreach (var tile in _tiles)
            tile.ClearTile(hidingLobby: true, clearUnusedResources: true);
        RemovePromoTile();
        Tween.Kill(Backdrop);
        Backdrop.Alpha = 0;
        Node.Active = false;
        UiManager.instance.OrNull()?.UnloadAssets(delay: 0.5f, ignoreTimer: true);
    }

    /// <summary>Locks or unlocks the tiles; unlocking also takes over a theme list that has been waiting.</summary>
    public void SetLockStatus(bool locked)
    {
        _locked = locked;
        if (!locked && _rebuildDue)
            RebuildLobby();
    }

    /// <summary>True keeps the pointer from the whole grid.</summary>
    public void LockScrolling(bool lockScrolling) => _scrollRect.Node.Require<Group>().BlocksPointer = !lockScrolling;

    /// <summary>Lets all cards go but the one of the given machine.</summary>
    public void ClearTiles(string activeThemeId)
    {
        foreach (var tile in _tiles)
            if (!tile._isPromo && !Themes.Same(tile.ThemeId, activeThemeId))
                tile.ClearTile(hidingLobby: true, clearUnusedResources: false);
    }

    /// <summary>Shows the lobby as a new player finds it.</summary>
    public void Reset()
    {
        ResetTags(forceResetData: false);
        SelectTheme(UiManager.GetFirstTheme(), startPlaying: false, time: 0, fromPromo: false, fromBuild: false);
    }

    // The backdrop thins out as the cards leave, so that the machine behind it does not pop in.
    protected override void OnLateUpdate()
    {
        var frame = UiManager.instance;
        if (!_locked || frame?._parentState != UiState.SlotMachine)
            return;
        var gone = (_scrollRect.Node.LocalPosition.Y - _scrollRectShownPos.Y)
            / (frame.GetLobbyHidePosition().Y - _scrollRectShownPos.Y);
        Backdrop.Alpha = 1 - MathF.Cbrt(Math.Clamp(gone, 0, 1));
    }

    private void Build(bool slidesIn)
    {
        ShowOffers();
        var selected = Focus(slidesIn);
        if (IsEndless && selected >= 0)
            FetchCardsAround(selected);
        LockScrolling(lockScrolling: false);
        _loaded = true;
        _locked = false;
        StartLoading();
    }
}
