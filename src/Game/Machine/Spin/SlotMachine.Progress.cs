using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// What a spin may have earned besides coins: stars, a level, a machine, a gift. Each has its window, one after the other.
public sealed partial class SlotMachine
{
    /// <summary>Seconds that a window has to appear.</summary>
    private const float PATIENCE = 2;

    /// <summary>Seconds that a great win has the machine to itself.</summary>
    private const float LOOK_TIME = 2.5f;

    private SlotMachineLobbyConfig? _themeUnlocked;

    private IEnumerator CheckProgress(SlotMachineModel model, SpinResultSummary summary)
    {
        WinnerBonusModel.UpdateWinnerBonus(0);
        var slides = !_isFreeSpinningOrWonFreeSpins && MasteryStarsView.instance.OrNull()?.HasNews == true
            || WinnerBonusView._gotLevelUp;

        onBigWinSequenceDone.Raise();
        UiManager.instance.OrNull()?.SetSlotMachineButtonStatusForSpin(true);
        UiManager.instance.OrNull()?.SetUiButtonStatus(true);
        if (_isFreeSpinningOrWonFreeSpins || IsSpecialSpinningOrWonSpecialSpins())
            yield break;
        while (IsCoinLoopRunning)
            yield return null;
        if (GameSettings.instance._isBrisbow && summary._totalPayout > 0)
            yield return Wait.Seconds(0.6);
        if (_gotBigWin && GameSettings.instance._useMasteryStars
            && MasteryStarsView.instance.OrNull()?._canBeShownFirstTime == true)
            yield return ExplainStars(model);
        model._readyForLevelUp = true;
        var gotMuch = model._gotBigWin || _bonusGameWinnings >= model.bigWinAmount
            || _doneFreeSpinning && model._freeSpinPayout > model.bigWinAmount;
        _leveledUp = Brain.instance.OrNull()?._xp?.WillLevelUp() == true;
        yield return Hooks.KeepGoing(_leveledUp ? LevelUp(slides, gotMuch) : GoWithoutLevelUp(slides, gotMuch));
    }

    private IEnumerator GoWithoutLevelUp(bool slides, bool gotMuch)
    {
        yield return ShowWinnerBonus(slides);
        yield return ShowTournamentResults(slides);
        if (gotMuch)
        {
            if (slides)
                yield return Wait.Seconds(0.5);
            yield return AskForRating();
        }
        SaveAfterDelay(0.25f);
    }

    // On the central object: leaving the machine or stopping its reels must not cost the player a save.
    private static void SaveAfterDelay(float delay) =>
        HelperMethods.CallAfterDelay(() => DataPersister.instance.SaveData(), delay, Brain.instance);

    private IEnumerator LevelUp(bool slides, bool gotMuch)
    {
        while (UiManager.instance.OrNull()?._state == UiState.FullScreenWindow)
            yield return null;
        if (slides)
            yield return Wait.Seconds(0.5);
        var xp = Brain.instance._xp!;
        _themeUnlocked = GetThemeUnlocked();
        // A level that can't be celebrated now is still due after the next spin.
        var patience = Time.Now + PATIENCE;
        while (!xp.CheckForLevelUp())
        {
            if (Time.Now > patience)
                yield break;
            yield return null;
        }
        while (ExpManager._levelingUp)
            yield return null;
        if (LevelUpAnimationBase._shown)
        {
            _triedToSpin = false;
            while (LevelUpAnimationBase._shown && (LevelUpAnimationBase._block || !_triedToSpin))
                yield return null;
        }
        yield return ShowWinnerBonus(false);
        if (MysteryGiftWindow.WillShow())
        {
            yield return Wait.Seconds(1);
            if (MysteryGiftWindow.TryShowForCollecting())
                yield return WaitFor(() => MysteryGiftWindow._finished, () => MysteryGiftWindow.instance);
        }
        if (_themeUnlocked != null && !GameSettings.instance._isBrisbow)
        {
            UiManager.instance.ShowNewGameUnlocked(_themeUnlocked);
            yield return WaitFor(() => NewGameUnlockedScreen._finished, () => NewGameUnlockedScreen.instance);
        }
        yield return ShowTournamentResults(false);
        MysteryGiftNotifManager.Show();
        if (gotMuch)
            yield return AskForRating();
    }

    // Whatever explains, asks or sells comes after that; who plays on has seen enough.
    private IEnumerator LookAtWin()
    {
        var end = Time.Now + LOOK_TIME;
        while (Time.Now < end && !_triedToSpin && !_isAutoSpinning && !_isFreeSpinningOrWonFreeSpins)
            yield return null;
    }

    private IEnumerator ExplainStars(SlotMachineModel model)
    {
        yield return LookAtWin();
        if (_triedToSpin)
            yield break;
        model._data.masteryStarsShown = true;
        UiManager.instance.ShowMasterStarsScreen();
        var frame = UiManager.instance;
        while (frame.Exists() && (frame._inStateTransition || frame._state == UiState.FullScreenWindow))
            yield return null;
        _triedToSpin = false;
    }

    private IEnumerator ShowWinnerBonus(bool slides)
    {
        if (!WinnerBonusView._gotReward)
            yield break;
        if (slides)
            yield return Wait.Seconds(0.5);
        if (_leveledUp)
            SetAutoSpin(false);
        UiManager.instance.ShowWinnerBonusRewardScreen();
        yield return WaitFor(() => !WinnerBonusView._gotReward,
            () => UiManager.instance._currentFullScreenWindow as Component);
    }

    private IEnumerator ShowTournamentResults(bool slides)
    {
        if (TournamentDataManager.instance.OrNull()?.TryShowTournamentResults() != true
            || GameSettings.instance._isBrisbow)
            yield break;
        if (slides)
            yield return Wait.Seconds(0.5);
        yield return WaitFor(() => !TournamentDataManager._showingResults, () => TournamentResultsScreen.instance);
    }

    private IEnumerator AskForRating()
    {
        if (!ReviewScreen.ShouldShowPopUpReviewScreen())
            yield break;
        yield return LookAtWin();
        UiManager.instance.ShowReviewScreen(true, 0);
        yield return WaitFor(() => ReviewScreen._finished, () => ReviewScreen.instance);
    }

    // A window may be refused, or its content may be missing: then nobody would ever say that it is finished.
    private IEnumerator WaitFor(Func<bool> finished, Func<Component?> window)
    {
        _triedToSpin = false;
        var patience = Time.Now + PATIENCE;
        while (!finished() && (window().Exists() || Time.Now < patience))
            yield return null;
        _triedToSpin = false;
    }

    private static SlotMachineLobbyConfig? GetThemeUnlocked()
    {
        var next = (Brain.instance._pd?.xpLevel ?? 0) + 1;
        foreach (var theme in GameSettings.instance._themeSpecificSettings)
            if (theme.RequiresLevel() && theme._unlockLevel == next && theme._theme is { } unlocked
                && unlocked._TagType != ThemeSelectorTags.TagType.ComingSoon)
                return unlocked;
        return null;
    }
}
