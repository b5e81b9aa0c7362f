using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UITileNew
{
    private const float ROOM_FOR_HINT = 220;

    /// <summary>Tells the player what the tags have no room for.</summary>
    public TileHint _hint = null!;

    private bool _enterAfterArtLoad;

    private bool MayEnter => !_waitingForDownload && !_isLocked && !IsEntering && Node.ActiveInTree
        && !_lobby._locked && !_lobby._themeIsDownloading
        && UiManager.instance.IsFree && UiManager.instance.CanLeaveLobby();

    /// <summary>Enters the machine, or shows what it takes.</summary>
    public void OnPointerClick()
    {
        TryEnter();
        // Promotions wait for an announced entry, so one that does not begin here must not stay announced.
        if (!IsEntering && !_lobby._locked)
            _lobby._startPlayingAfterJump = false;
    }

    /// <summary>The player has unlocked the machine with keys, and the window has closed.</summary>
    public void OnUnlock()
    {
        ShowStatus();
        _downloadAnimation?.AnimateOnUnlock();
        OnPointerClick();
        if (!IsEntering && !_waitingForDownload)
            HideStatus();
    }

    /// <summary>Clicks the tile now, or as soon as it has its card.</summary>
    internal void EnterWhenShown()
    {
        _enterAfterArtLoad = IsCleared;
        if (!IsCleared)
            OnPointerClick();
    }

    private void TryEnter()
    {
        if (IsCleared)
            return;
        var isDataMissing = ExplainMissingData();
        if (isDataMissing)
            return;
        if (_waitingForDownload)
            ShowStatus();
        if (_isLocked && !_lobby._locked)
            ShowCondition();
        if (!MayEnter)
        {
            LogRefusal();
            return;
        }
        GlobalSounds.Play(sounds => sounds._uiButtonClick);
        if (_theme == null)
            PromoTileClicked();
        else if (!_theme._dlSlot || DownloadManager.instance.IsThemeDownloaded(_theme._id))
            PlayButtonClickedDownload();
        else
            DownloadTheme();
    }

    // True when the server's data is not there yet; a dialog then says so.
    private static bool ExplainMissingData()
    {
        string missing;
        if (!TuningDataManager.HasTuning)
            missing = "tuning";
        else if (GameSettings.instance._hasTournaments && !TournamentDataManager._dataLoaded)
            missing = "tournament";
        else
            return false;
        Brain.instance.ShowDownloadingAndErrorDialog(
            DownloadingAndErrorDialog.DialogState.DownloadingTuningData,
            $"clicked a lobby tile without {missing} data", onOneButtonCb: null, oneButtonText: null,
            genericError: null, customTitle: null, stillShowTopBar: false, closeFromBlack: false);
        return true;
    }

    private void ShowCondition()
    {
        GlobalSounds.Play(sounds => sounds._themeLockedSound);
        if (Tag.IsOutOfReach)
        {
            _lobby._scrollRect.Reveal(Node, ROOM_FOR_HINT);
            _hint.Show(Tag.Text);
        }
        else if (_settings?.RequiresKeys() != false)
            LobbyTopBar.instance.OrNull()?._keyManagerUI?.ShowWindow(
                ThemeId, KeyCost, hasEnoughKeys: Keys >= KeyCost, this);
        if (_themeTagGO == null)
            return;
        Tween.Kill(_themeTagGO);
        _themeTagGO.LocalScale = Vector3.One;
        _themeTagGO.ScaleTo(0.95f, 0.1f).Loops(4, backAndForth: true);
    }

    private void PromoTileClicked()
    {
        if (PromoManager.instance.OrNull()?.PromoTileClicked(Node) == true)
            return;
        UiManager.instance.AddCreditsButton(Node, fromOutOfCoins: false);
        // For the purchase's report. It comes last, since the store names the lobby when it opens.
        IAPScreen._refer = "dummy_promo";
    }

    private void LogRefusal()
    {
        var frame = UiManager.instance;
        Logger.Log($"{Name}clicked, waiting: {_waitingForDownload}"
            + $" / tdm first load: {TournamentDataManager._dataLoaded} / leave: {frame.CanLeaveLobby()}"
            + $" / isLocked {_isLocked} / in trans: {frame._inStateTransition} / seeking: {_lobby._locked}"
            + $" / _currentFullScreenWindow: {frame._currentFullScreenWindow != null}"
            + $" / another theme downloading: {_lobby._themeIsDownloading}");
    }
}
