/*
 * Puts a DialogState on the screen and drives it while it waits. SetDialogState picks the texts,
 * picture and buttons and enters the dialog in _open, where later requests for the same group find
 * it. A waiting state shows the progress bar instead of buttons; OnUpdate then fills the bar,
 * polls through RemoteSaves or DataPersister and, after TIMEOUT_TIME, swaps the bar for two
 * buttons. OnPress_Retry resets the start and poll times and brings the bar back for another
 * round.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadingAndErrorDialog
{
    private const float TIMEOUT_TIME = 30;
    private const string buttonLeftText = "Get Help";
    private const string buttonRightText = "Retry";
    private const string CONNECTION_ERROR = "Error: Server connection timeout. Please connect to the internet.";

    public TextBoxProxy? _title;
    public TextBoxProxy? _mainText;
    public TextBoxProxy? _errorText;
    public TextBoxProxy? _oneButtonText;
    public TextBoxProxy? _twoButtonText1;
    public TextBoxProxy? _twoButtonText2;
    public Node? _twoButtons;
    public Node? _oneButtons;
    public Node? _allButtons;

    /// <summary>The bar that fills while the dialog waits, and all that belongs to it.</summary>
    public Picture? _progressBar;
    public Node? _progress;

    /// <summary>Sails its way while the bar fills.</summary>
    public Node? _boat;
    public float _boatWay;

    /// <summary>Tells at a glance what the dialog is about.</summary>
    public Picture? _picture;
    public Sprite? _troublePicture;
    public Sprite? _savePicture;
    public Sprite? _infoPicture;

    private DialogState _dialogState;
    private float _boatSailed;
    private double _dialogStartedTime;
    /// <summary>
    /// The earliest time for the next poll, be it a save that asks for reel stops or a connection
    /// check. It starts at zero, so the first poll does not wait.
    /// </summary>
    private double _nextCheckTime;
    /// <summary>
    /// Lets Advance release the window: Close sets it, and SetDialogState clears it for the next
    /// state.
    /// </summary>
    private bool _readyToClose;
    private string _internalError = "";

    private bool IsWaiting => Waits(_dialogState);

    /// <summary>
    /// A repeat of the waiting state already on show returns before anything is stored, so the
    /// callbacks and texts passed with it are dropped.
    /// </summary>
    private void SetDialogState(
        DialogState state, string internalError, Action? onOneButtonCb, string? oneButtonText,
        string? genericError, string? customTitle, bool stillShowTopBar,
        string? twoButtonsText1, string? twoButtonsText2, Action? onLeft, Action? onRight)
    {
        // Every look at a connection that is still lost asks for this dialog anew; the wait goes on.
        if (IsWaiting && state == _dialogState)
            return;
        // Must be set before the buttons are chosen and the event is sent, as IsWaiting and Report
        // both read it.
        _dialogState = state;
        _open[GroupOf(state)] = this;
        _internalError = internalError;
        _readyToClose = false;
        _onOneButtonPressed = onOneButtonCb;
        _onTwoButtonPressed1 = onLeft;
        _onTwoButtonPressed2 = onRight;
        _twoButtonText1?.text = twoButtonsText1 ?? buttonLeftText;
        _twoButtonText2?.text = twoButtonsText2 ?? buttonRightText;
        _errorText?.text = "";

        var (title, text, button) = state switch
        {
            DialogState.Info => (customTitle.IsNotEmpty() ? customTitle : "Quillmarsh", genericError, oneButtonText),
            DialogState.GenericErrorTwoButtons => (customTitle, genericError, null),
            DialogState.DownloadingTuningData => ("Hold on, finding the magic...",
                "Trying to connect to the internet.", null),
            DialogState.DownloadedSaveReadyToLoad => ("Cloud Sync",
                "We found your existing game on our servers. Press \"OK\" to load your saved game.", "OK"),
            DialogState.DownloadingSaveReloadAutomatically => ("Cloud Sync",
                "Now syncing your game with the Cloud...", null),
            DialogState.NoInternet => ("Internet Connection Required",
                "Cannot connect to server. Please check your internet connection.", null),
            _ => ("Error", genericError, oneButtonText),
        };
        _title?.text = title ?? "";
        _mainText?.text = text ?? "";
        _oneButtonText?.text = button ?? "OK";
        var needsTwoButtons = state == DialogState.GenericErrorTwoButtons;
        // GenericErrorTwoButtons gets the pair and the waiting states get neither, which brings up
        // the progress bar; the rest get the single button.
        ShowButtons(two: needsTwoButtons, one: !needsTwoButtons && !IsWaiting);
        _dialogStartedTime = Time.Now;
        _picture?.Sprite = state switch
        {
            DialogState.Info => _infoPicture,
            DialogState.DownloadedSaveReadyToLoad => _savePicture,
            _ => _troublePicture,
        };

        _stillShowTopBar = stillShowTopBar;
        if (!stillShowTopBar)
            UiManager.instance.OrNull()?.SetTopBarCanGreyOut(true);
        Report("opened", seconds: 0);
    }

    protected override void OnUpdate()
    {
        // An active _progress doubles as the sign that the clock runs. The timeout turns it off
        // through ShowButtons, so this block then rests until a retry.
        if (_progress is { Active: true })
        {
            var waited = (float)(Time.Now - _dialogStartedTime);
            ShowProgress(waited / TIMEOUT_TIME);
            AskForReelStops();
            if (waited >= TIMEOUT_TIME)
            {
                ShowButtons(two: true, one: false);
                _errorText?.text = CONNECTION_ERROR;
            }
        }
        if (_dialogState == DialogState.DownloadingTuningData && _shown && HasAllToPlay)
            Close();
        // Stands outside the progress block, so the checks go on every ten seconds even when the
        // timeout has brought up the buttons.
        if (_dialogState == DialogState.NoInternet && Time.Now >= _nextCheckTime)
        {
            _nextCheckTime = Time.Now + 10;
            RemoteSaves.instance?.CheckConnection();
        }
    }

    // The server tells where the reels may stop when it answers a save, and the next regular one may be minutes away.
    private void AskForReelStops()
    {
        if (_dialogState != DialogState.DownloadingTuningData || Time.Now < _nextCheckTime)
            return;
        // Without a RemoteSaves this compares null with false and gives false. Leaving here does
        // not move _nextCheckTime, so the next frame tries again.
        var maySave = RemoteSaves.instance?._saving == false;
        if (!maySave || !PredefinedReelIndexController.WaitsForStops)
            return;
        _nextCheckTime = Time.Now + 10;
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    private void ShowProgress(float share)
    {
        _progressBar?.Fill = share;
        // Adds only the way gained since the last call, which keeps the boat's own starting place.
        // With a _boatWay of 200, a share of 0.5 after 98 already sailed moves it by 2; a retry
        // drops the share to about 0 and so takes it back.
        _boat?.Box!.AnchoredPosition += new Vector2(_boatWay * share - _boatSailed, 0);
        _boatSailed = _boatWay * share;
    }

    private static bool HasAllToPlay => TuningDataManager.HasTuning
        && (!GameSettings.instance._hasTournaments || TournamentDataManager._dataLoaded)
        && !PredefinedReelIndexController.WaitsForStops;

    private void ShowButtons(bool two, bool one)
    {
        _allButtons?.Active = two || one;
        _twoButtons?.Active = two;
        _oneButtons?.Active = one;
        _progress?.Active = !two && !one;
    }
}
