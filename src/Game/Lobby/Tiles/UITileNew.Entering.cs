using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// From the click until the lobby begins to hide, the tile holds the screen's lock.
public partial class UITileNew
{
    private bool IsEntering { get; set; }

    /// <summary>Enters the machine, which is on the device by now, unless something has come in between.</summary>
    private void PlayButtonClickedDownload()
    {
        if (UiManager.instance.ShouldLoadSlotMachine() && MayEnter)
            StartRoutine(PlayButtonClickedDownloadCor());
        else
            HideStatus();
    }

    private IEnumerator PlayButtonClickedDownloadCor()
    {
        var frame = UiManager.instance;
        IsEntering = true;
        _lobby._locked = true;
        frame._inStateTransition = true;
        _lobby.LockScrolling(lockScrolling: true);
        GlobalSounds.Play(sounds => sounds._themeEnterSound);
        Get<ThemeSelectorObjectAnimator>()?.PlayShortAnimation(_theme!);
        ShowState();
        yield return null;
        yield return Wait.Seconds(GameSettings.instance._isPlainPellham ? 1 : 0.5);
        HideStatus();
        if (!frame.ShouldLoadSlotMachine())
        {
            AbandonEntry();
            // This also takes over a list of machines that has been waiting.
            _lobby.SetLockStatus(locked: false);
            yield break;
        }
        IsEntering = false;
        var tryEnterTournament = GameSettings.instance._canEnterTournamentFromLobby || _lobby._tryEnterTournament;
        _lobby._tryEnterTournament = false;
        _lobby._lastThemeIndex = _order;
        frame.HideLobbyAndLoadSlotMachine(_theme!, immediately: false, tryEnterTournament, currentDownload: null);
    }

    private void AbandonEntry()
    {
        if (!IsEntering)
            return;
        IsEntering = false;
        _lobby._locked = false;
        _lobby._startPlayingAfterJump = false;
        UiManager.instance.OrNull()?._inStateTransition = false;
        Get<ThemeSelectorObjectAnimator>()?.CallOff();
        if (!_lobby._scrollRect.Exists() || !_button.Exists())
            return;
        _lobby.LockScrolling(lockScrolling: false);
        ShowState();
    }
}
