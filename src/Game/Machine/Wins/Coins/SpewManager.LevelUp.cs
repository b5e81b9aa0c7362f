/*
 * Runs the celebration of a new level as a window that other code can wait on. ActivateJackpotMode
 * registers the window and starts CelebrateLevel, which lets flying coins and stars finish, plays
 * the level-up screen, shows the prizes and ends in CloseLevelUp, where the waiting callbacks are
 * raised. The screen is kept in _levelUpAnimation, which Advance uses to pass on taps.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// While a level is celebrated, the overlay counts as a window.
public partial class SpewManager : iWindow
{
    private LevelUpAnimationBase? _levelUpAnimation;
    private bool _shown;
    private Action? _onClose;

    /// <summary>
    /// Stars count only while LaunchStars is still sending them, so the last ones may be in the air
    /// when this turns false.
    /// </summary>
    private bool IsSpewing => _coinsLoopRunning || _spewingStars > 0;

    /// <summary>
    /// Celebrates the new level and its prizes, which the player has already; <see cref="AddOnCloseCallback"/> tells
    /// the end.
    /// </summary>
    public void ActivateJackpotMode()
    {
        FullScreenWindow.WindowIsShowing(this, setBlack: false);
        _shown = true;
        _wantsToDisable = false;
        StartRoutine(CelebrateLevel());
    }

    /// <summary>
    /// Makes the edition's slider, or the pop-up if asked for or without a slider; null if that fails.
    /// </summary>
    public LevelUpAnimationBase? CreateLevelUpAnimation(bool forcePopUpVersion)
    {
        var footprint = GameSettings.instance._footprint!;
        var takesPopUp = forcePopUpVersion || footprint.levelUpSlider == "";
        var template = Assets.TryLoad<Template>(takesPopUp ? footprint.levelUp : footprint.levelUpSlider);
        if (template == null)
        {
            Logger.LogError("Level up animation not found");
            return null;
        }
        var node = template.Spawn();
        var screen = node.Get<LevelUpAnimationBase>();
        if (screen != null)
            return screen;
        Logger.LogError("Level up animation failed to load");
        // A spawned node without the screen component would stay in the scene, as the caller gets
        // only null.
        node.Destroy();
        return null;
    }

    /// <summary>The player has tapped.</summary>
    public void Advance()
    {
        if (!IsSpewing)
            _levelUpAnimation.OrNull()?.Advance();
    }

    public void SetBlackStatus(bool status) =>
        UiManager.instance.OrNull()?.SetBlackStatus(status, animated: true, duration: 1, delay: 0, alpha: 0.8f);

    public bool StillShowTopBar() => false;
    /// <summary>
    /// Asking the window to hide only advances the screen; the window closes when CelebrateLevel
    /// reaches CloseLevelUp.
    /// </summary>
    public void Hide() => Advance();
    public void HideImmediately() => Advance();
    public bool CanCloseFromBlackClick() => true;
    public bool Shown() => _shown;
    public void AddOnCloseCallback(Action callback) => _onClose += callback;
    public bool IsBlackEnabled() => true;
    public bool HasCustomPendingSkuMessage() => false;

    public void LostFocus()
    {
    }

    public void GainedFocus()
    {
    }

    private IEnumerator CelebrateLevel()
    {
        while (IsSpewing)
            yield return null;
        // A screen that removes itself may remain from the last celebration, and starting now
        // would overwrite its reference.
        while (_levelUpAnimation.Exists())
            yield return null;
        var prizes = Brain.instance._levelUpModel!;
        if (!GameSettings.instance._noPrizesOnLevelUp)
            yield return Hooks.KeepGoing(ShowLevelUp(asPopUp: prizes.CheckForPrizeType(TreasurePrizeType.MaxBet)));

        // Reached even when the level-up screen was skipped by the settings or could not be made,
        // so the prizes do not depend on it.
        prizes.ShowPrizes();
        _wantsToDisable = false;
        var screen = _levelUpAnimation.OrNull();
        // False only for a screen that exists and does not remove itself; with no screen the
        // comparison is null and the block is skipped.
        if (screen?.AutoDestruct == false)
        {
            screen.FinalizeAnim();
            screen.Node.Destroy();
            _levelUpAnimation = null;
        }
        ExpManager.instance.OrNull()?.ResetBar(immediately: false);
        CloseLevelUp();
    }

    private IEnumerator ShowLevelUp(bool asPopUp)
    {
        var screen = CreateLevelUpAnimation(asPopUp);
        _levelUpAnimation = screen;
        if (screen == null)
            yield break;
        yield return null;
        screen.StartAnimation();
        yield return screen.WaitForShowingResult();
    }

    private void CloseLevelUp()
    {
        FullScreenWindow.WindowIsHiding(this);
        FullScreenWindow.WindowIsHidden(this);
        // Cleared before the callbacks run, or a celebration begun by one of them would have its
        // own _shown set back to false.
        _shown = false;
        // Emptied first, since a callback may begin the next level-up.
        var waiting = _onClose;
        _onClose = null;
        waiting.Raise();
    }
}
