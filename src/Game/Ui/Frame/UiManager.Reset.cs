/*
 * Brings the game to a resting lobby and clears it for another player or record. The public
 * methods only start routines: ResetDataCor does the clearing, and ResetDataAndLoadSaveCor waits
 * for it before handing the downloaded record to DataPersister. _isDataResetting spans the
 * clearing alone, while _getNewestSave falls only once the new record is in place.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>The game's data is being replaced; no machine can be entered.</summary>
    public bool _isDataResetting;

    /// <summary>Puts a record from the server in the place of ours.</summary>
    public void ResetDataAndLoadSave(string? json, string? newGuid, int expectedRandomId) =>
        StartRoutine(ResetDataAndLoadSaveCor(json, newGuid, expectedRandomId));

    /// <summary>Clears what the lobby holds of the present player; from the options, the player's record too.</summary>
    public Routine ResetData(bool fromOptionsScreen, Action? doneCb) =>
        StartRoutine(ResetDataCor(fromOptionsScreen, doneCb));

    private IEnumerator ResetDataAndLoadSaveCor(string? json, string? newGuid, int expectedRandomId)
    {
        yield return ResetDataCor(fromOptionsScreen: false, doneCb: null);
        // The clearing ends by giving the buttons their proper status, so they are switched off
        // again for the replacement.
        SetUiButtonStatus(false);
        TakeDownloadedSave(json, newGuid, expectedRandomId);
        if (newGuid.IsNotEmpty())
            HelperMethods.LaunchedGameAndGuidHasBeenSet(newGuid);
    }

    private void TakeDownloadedSave(string? json, string? guid, int expectedRandomId) =>
        DataPersister.instance.ReplaceDataWithDownloadedSave(json, guid, expectedRandomId, () =>
        {
            CloseSaveDialog();
            ReturnToLobby(immediately: true, onFirstLoad: false);
            _getNewestSave = false;
        });

    private IEnumerator ResetDataCor(bool fromOptionsScreen, Action? doneCb)
    {
        _isDataResetting = true;
        while (!Brain.FullyLoaded)
            yield return null;
        // From a window over a machine, one round hides the window and waits, a later one starts
        // the return, and further rounds wait until the slide frees _inStateTransition.
        while (_state != UiState.Lobby || _inStateTransition)
        {
            if (_state == UiState.FullScreenWindow)
            {
                FullScreenWindow.HideAllWindows();
                // Their closing may bring another window, which goes in the next round.
                yield return Wait.Seconds(3);
            }
            else if (_state == UiState.SlotMachine && !_inStateTransition && !ExpManager._levelingUp)
                ReturnToLobby(immediately: false, onFirstLoad: false);
            // During a level-up or a slide no branch acts, so the loop only looks again each
            // frame.
            yield return null;
        }

        if (GiftBoxWindow.instance.OrNull()?.Shown() == true)
            GiftBoxWindow.instance!.HideImmediately();
        TournamentLobbySideBar.instance.OrNull()?.HideImmediate();
        TournamentLobbySideBar.instance.OrNull()?.Clear();
        UILobby.instance.OrNull()?.Reset();
        SetUiButtonStatus(false);
        if (fromOptionsScreen)
        {
            DownloadManager.instance.ResetData();
            _loaded = false;
            DataPersister.instance.StartAnew();
        }
        yield return Wait.Seconds(0.1);
        SetUiButtonsToProperStatus();
        // Lowered before doneCb, so the callback finds the reset finished.
        _isDataResetting = false;
        doneCb?.Invoke();
    }
}
