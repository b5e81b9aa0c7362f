/*
 * Fetches a machine's content and shows progress on its tile. DownloadTheme keeps the request in
 * _themeRequest, and the manager reports back through the status, success and error callbacks.
 * ShowStatus spawns the progress animation on the first report that finds a card; without one, the
 * hint carries the text. Success leads on to entering the machine, and HideStatus takes the
 * animation down again.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A machine that is not on the device is fetched first; the lobby stays usable meanwhile.
public partial class UITileNew
{
    private const string DOWNLOAD_ERROR = "Download Error";

    private DownloadRequest? _themeRequest;

    public DownloadAnimationControllerBase? _downloadAnimation { get; private set; }

    /// <summary>The machine is being fetched. The queue has the last word: it may be emptied without notice.</summary>
    public bool _waitingForDownload =>
        _themeRequest != null && DownloadManager.instance.IsThemeDownloading(ThemeId) != null;

    private void DownloadTheme()
    {
        // Shows 0% at once, before the manager's first report.
        DownloadStatus(0);
        _lobby._downloadingTile = this;
        _themeRequest = DownloadManager.instance.DownloadTheme(
            ThemeId, SOURCE,
            new() { _successCb = DownloadSuccess, _statusCb = DownloadStatus, _errorCb = DownloadError });
    }

    private void DownloadStatus(int status)
    {
        if (!this.Exists())
            return;
        ShowStatus();
        if (_downloadAnimation != null)
            _downloadAnimation.progress = status;
        else
            _hint.Show($"Downloading {status}%");
    }

    // True accepts the file, also where the card no longer waits for it.
    private bool DownloadSuccess(DownloadRequest request)
    {
        // Read before the field is cleared, since the clearing ends _waitingForDownload and would
        // hide that this tile had asked.
        var wasAsked = _themeRequest != null;
        _themeRequest = null;
        if (!wasAsked || !IsLive)
            return true;
        // A tile scrolled out of view is first selected through the lobby, which is told to start
        // playing; a visible one enters directly.
        if (IsTileOffScreen())
            _lobby.SelectTheme(ThemeId, startPlaying: true, time: 0.5f, fromPromo: false, fromBuild: false);
        else
            PlayButtonClickedDownload();
        return true;
    }

    private void DownloadError(DownloadRequest request)
    {
        // Cleared even when the tile is gone, so that it no longer counts as waiting.
        _themeRequest = null;
        if (!this.Exists())
            return;
        ShowStatus();
        if (_downloadAnimation != null)
            _downloadAnimation.ShowError(DOWNLOAD_ERROR);
        else
            _hint.Show(DOWNLOAD_ERROR);
    }

    private void ShowStatus()
    {
        var name = GameSettings.instance._footprint?.downloadingAnimation;
        // Runs on each report, so an animation that already exists is kept.
        if (IsCleared || _downloadAnimation != null || name.IsEmpty())
            return;
        _downloadAnimation = Assets.TryLoad<Template>(name)?.Spawn(_animationRoot)
            .Get<DownloadAnimationControllerBase>();
        if (_downloadAnimation == null)
            return;
        _downloadAnimation._parentTile = this;
        _lobbyCard?.ShowLocked(_isLocked || GameSettings.instance._isMoonbrook);
        _secondaryTagGO?.Active = false;
    }

    private void HideStatus()
    {
        if (_downloadAnimation is not { } animation)
            return;
        // Emptied first, so that a second call finds nothing to undo.
        _downloadAnimation = null;
        animation.Node.Destroy();
        _lobbyCard.OrNull()?.ShowLocked(_isLocked);
        _secondaryTagGO.OrNull()?.Active = true;
    }
}
