/*
 * Takes the player from a click on a tournament to its machine. EnterButtonClicked checks the
 * conditions, then either enters at once or starts a download whose success callback checks them
 * again before entering. EnterTheme joins the tournament first, then loads the machine and leaves
 * RaiseBet waiting to lift the bet to the tournament's minimum. While a download runs,
 * _askedForDownload keeps the enter button hidden.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TournamentSideBarNode
{
    public Label? _downloadStatusText;

    /// <summary>
    /// Says what a locked tournament takes; a node on a machine's card leaves that to the card's hint.
    /// </summary>
    public TileHint? _hint;

    /// <summary>
    /// Set when a download starts and cleared when it succeeds or fails; ShowStatus reads it, so it
    /// has to change before the status does.
    /// </summary>
    private bool _askedForDownload;

    /// <summary>
    /// The tournament's machine is being downloaded.
    /// The queue has the last word, since it may be emptied without notice.
    /// </summary>
    public bool _waitingForDownload =>
        _askedForDownload && DownloadManager.instance.IsThemeDownloading(_data!.theme!) != null;

    /// <summary>
    /// Joins the tournament and goes to its machine,
    /// which is fetched first if need be; a locked one says what it takes.
    /// </summary>
    [Bindable]
    public void EnterButtonClicked()
    {
        // No return is needed here: CanEnterTheme also demands IsUnlocked, so a locked tournament
        // stops there.
        if (!IsUnlocked)
            ShowCondition();
        if (!CanEnterTheme())
            return;
        if (UiManager.GetThemeLobbyConfig(_data!.theme ?? "") is not { } theme)
            Logger.Log("Theme config not found! " + _data.key);
        else if (TournamentDataManager._data != null)
            Logger.Log("Tournament data is currently set!");
        else if (!theme._dlSlot || DownloadManager.instance.IsThemeDownloaded(theme._id))
            EnterTheme(theme, download: null);
        else
            Download(theme);
    }

    /// <summary>
    /// Checks once a frame, while tournament data is set, whether the tournament is active and the
    /// machine's theme loaded, since the bet index is read from the loaded machine's model.
    /// </summary>
    private static IEnumerator RaiseBet()
    {
        var state = TournamentDataManager.instance!;
        bool HasBegun() => state._tournamentActive && SlotMachine.instance!._themeLoaded;
        while (TournamentDataManager._data != null && !HasBegun())
            yield return null;
        // The bet is only ever raised: a minimum index of 5 against a current 3 gives 2 steps,
        // while a current 7 gives -2 and the bet stays.
        var steps = state.GetMinBetIndex() - Brain.instance._slotMachineModel!._currentBetAmountIndex;
        if (steps <= 0)
            yield break;
        SlotMachine.instance!.ChangeBetIndex(steps, dropToLowestIfOutOfRange: false);
        TournamentGameUiPanel.instance.OrNull()?._betRaise = steps;
    }

    private void ShowCondition()
    {
        GlobalSounds.Play(sounds => sounds._themeLockedSound);
        // A node without its own hint borrows that of the tile whose card it is.
        var hint = _hint ?? UILobby.instance!._tiles.FirstOrDefault(tile => tile._tournamentNode == Node)?._hint;
        // Level is judged first. With a lock level of 20, a player at 12 is told the level; one at
        // 25 can only be held up by the theme, so its name is given.
        hint?.Show(HasLevel
            ? $"Unlock {UiManager.GetThemeLobbyConfig(_data!.theme ?? "")?._name} first"
            : $"Unlock at Level {_data!.GetLockLevel()}");
    }

    /// <summary>
    /// Asked at the click and again when a download ends, as the player may have moved on in
    /// between. A refusal changes nothing but the log.
    /// </summary>
    private bool CanEnterTheme()
    {
        var frame = UiManager.instance;
        var lobby = UILobby.instance!;
        if (IsLive && IsUnlocked && frame.CanLeaveLobby() && frame.IsFree
            && !lobby._locked && !lobby._themeIsDownloading)
            return true;
        Logger.Log($"--------- 1 TournamentSideBarNode waiting: {_waitingForDownload} / leave: {frame.CanLeaveLobby()}"
            + $" / in trans: {frame._inStateTransition} / seeking: {lobby._locked}"
            + $" / _currentFullScreenWindow: {frame._currentFullScreenWindow != null}"
            + $" / another theme downloading: {lobby._themeIsDownloading}");
        return false;
    }

    private void Download(SlotMachineLobbyConfig theme)
    {
        _askedForDownload = true;
        UILobby.instance!._downloadingTournament = this;
        DownloadStatus(0);
        DownloadManager.instance.DownloadTheme(theme._id, DownloadRequestSource.TournamentsLobby, new()
        {
            _statusCb = DownloadStatus,
            _errorCb = _ => ThemeErrorDownloading(),
            _successCb = request => ThemeDoneDownloading(theme, request),
        });
    }

    private void DownloadStatus(int percent) => ShowStatus($"Downloading: {percent}%");

    private void ThemeErrorDownloading()
    {
        // Cleared first, so that ShowStatus brings the button back beside the error and the player
        // can try again.
        _askedForDownload = false;
        ShowStatus("Error");
    }

    private bool ThemeDoneDownloading(SlotMachineLobbyConfig theme, DownloadRequest request)
    {
        _askedForDownload = false;
        ShowStatus(null);
        // A newer list may have destroyed this node during the download; the file is still
        // accepted, but nothing is entered.
        if (this.Exists() && CanEnterTheme())
            EnterTheme(theme, request);
        // False would reject the file.
        return true;
    }

    private void ShowStatus(string? text)
    {
        // Download callbacks can outlive the node, whose labels must not be touched then.
        if (!this.Exists())
            return;
        _enterButton?.Node.Active = !_askedForDownload;
        _downloadStatusText?.Node.Active = text != null;
        _downloadStatusText?.Text = text ?? "";
    }

    private void EnterTheme(SlotMachineLobbyConfig theme, DownloadRequest? download)
    {
        // The end time is checked again because a tournament can run out while its machine
        // downloads. This comes before any state changes, so there is nothing to undo.
        if (_data!.endTime <= WallClock.UtcNow || !UiManager.instance.ShouldLoadSlotMachine())
            return;
        Logger.Log("TournamentSideBarNode: Joining tournament: " + _data.key);
        // Keeps Show from starting a transition while the lobby is being left; Reset lifts the
        // lock.
        TournamentLobbySideBar.instance!._locked = true;
        TournamentDataManager.instance!.JoinFromLobby(_data);
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.tournament)
        {
            sub1 = TrackingEventSub1.start,
            sub3 = theme._id,
            val = 1,
        }, sendToOurTrackingSystem: true);
        GlobalSounds.Play(sounds => sounds._themeEnterSound);
        // The machine is entered, but not by its tile.
        UILobby.instance!._lastThemeIndex = -1;
        UiManager.instance.HideLobbyAndLoadSlotMachine(theme, immediately: false, tryEnterTournament: true, download);
        // Runs on the manager, not on this node, so the wait does not hang on a node that belongs
        // to the lobby.
        TournamentDataManager.instance.StartRoutine(RaiseBet());
    }
}
