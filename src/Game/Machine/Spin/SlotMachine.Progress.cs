using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// What a spin may have earned besides coins: stars, a level, a machine, a gift.
// Each has its window, one after the other.
public sealed partial class SlotMachine
{
    /// <summary>Seconds that a window has to appear.</summary>
    private const float PATIENCE = 2;

    /// <summary>Seconds that a great win has the machine to itself.</summary>
    private const float LOOK_TIME = 2.5f;

    /// <summary>Seconds that news of stars or winner bonus have before a window covers them.</summary>
    private const double NEWS_TIME = 0.5;

    private SlotMachineLobbyConfig? _themeUnlocked;

    private IEnumerator CheckProgress(SlotMachineModel model, SpinResultSummary summary)
    {
        // The spin's coins were counted when it was credited.
        WinnerBonusModel.UpdateWinnerBonus(coinAmount: 0);
        var hasNewStar = !_isFreeSpinningOrWonFreeSpins && MasteryStarsView.instance.OrNull()?.HasNews == true;
        var hasNews = hasNewStar || WinnerBonusView._gotLevelUp;

        onBigWinSequenceDone.Raise();
        UiManager.instance.OrNull()?.SetSlotMachineButtonStatusForSpin(true);
        UiManager.instance.OrNull()?.SetUiButtonStatus(true);
        if (_isFreeSpinningOrWonFreeSpins || IsSpecialSpinningOrWonSpecialSpins())
            yield break;
        while (IsCoinLoopRunning)
            yield return null;
        // Brisbow's wins send no coins to wait for, so the count-up gets a moment before any window comes.
        if (GameSettings.instance._isBrisbow && summary._totalPayout > 0)
            yield return Wait.Seconds(0.6);
        var explainsStars = _gotBigWin && GameSettings.instance._useMasteryStars
            && MasteryStarsView.instance.OrNull()?._canBeShownFirstTime == true;
        if (explainsStars)
            yield return ExplainStars(model);
        model._readyForLevelUp = true;
        var freeSpinsPaidMuch = _doneFreeSpinning && model._freeSpinPayout > model.bigWinAmount;
        var gotMuch = model._gotBigWin || _bonusGameWinnings >= model.bigWinAmount || freeSpinsPaidMuch;
        _leveledUp = Brain.instance.OrNull()?._xp?.WillLevelUp() == true;
        yield return Hooks.KeepGoing(_leveledUp ? LevelUp(hasNews, gotMuch) : GoWithoutLevelUp(hasNews, gotMuch));
    }

    private IEnumerator GoWithoutLevelUp(bool hasNews, bool gotMuch)
    {
        yield return ShowWinnerBonus(hasNews);
        yield return ShowTournamentResults(hasNews);
        if (gotMuch)
        {
            if (hasNews)
                yield return Wait.Seconds(NEWS_TIME);
            yield return AskForRating();
        }
        SaveAfterDelay(0.25f);
    }

    // On the central object: leaving the machine or stopping its reels must not cost the player a save.
    private static void SaveAfterDelay(float delay) =>
        HelperMethods.CallAfterDelay(() => DataPersister.instance.SaveData(), delay, Brain.instance);

    private IEnumerator LevelUp(bool hasNews, bool gotMuch)
    {
        while (UiManager.instance.OrNull()?._state == UiState.FullScreenWindow)
            yield return null;
        if (hasNews)
            yield return Wait.Seconds(NEWS_TIME);
        var xp = Brain.instance._xp!;
        _themeUnlocked = GetThemeUnlocked();
        // The question itself lets the level rise. One that can't be celebrated now is still due after the next spin.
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
            // It stays up for as long as it must, and then until the player wants to spin.
            _triedToSpin = false;
            while (LevelUpAnimationBase._shown && (LevelUpAnimationBase._block || !_triedToSpin))
                yield return null;
        }
        yield return ShowWinnerBonus(hasNews: false);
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
        yield return ShowTournamentResults(hasNews: false);
        MysteryGiftNotifManager.Show();
        if (gotMuch)
            yield return AskForRating();
    }

    // Leaves the player alone with a win before something explains, asks or sells. Who plays on has seen enough.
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
        var ui = UiManager.instance;
        ui.ShowMasterStarsScreen();
        while (ui.Exists() && (ui._inStateTransition || ui._state == UiState.FullScreenWindow))
            yield return null;
        _triedToSpin = false;
    }

    private IEnumerator ShowWinnerBonus(bool hasNews)
    {
        if (!WinnerBonusView._gotReward)
            yield break;
        if (hasNews)
            yield return Wait.Seconds(NEWS_TIME);
        if (_leveledUp)
            SetAutoSpin(false);
        UiManager.instance.ShowWinnerBonusRewardScreen();
        yield return WaitFor(() => !WinnerBonusView._gotReward,
            () => UiManager.instance._currentFullScreenWindow as Component);
    }

    private IEnumerator ShowTournamentResults(bool hasNews)
    {
        var areShown = TournamentDataManager.instance.OrNull()?.TryShowTournamentResults() == true;
        if (!areShown || GameSettings.instance._isBrisbow)
            yield break;
        if (hasNews)
            yield return Wait.Seconds(NEWS_TIME);
        yield return WaitFor(() => !TournamentDataManager._showingResults, () => TournamentResultsScreen.instance);
    }

    private IEnumerator AskForRating()
    {
        if (!ReviewScreen.ShouldShowPopUpReviewScreen())
            yield break;
        yield return LookAtWin();
        UiManager.instance.ShowReviewScreen(popUpReview: true, delay: 0);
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

    /// <summary>The machine that the next level unlocks, if any.</summary>
    private static SlotMachineLobbyConfig? GetThemeUnlocked()
    {
        var nextLevel = (Brain.instance._pd?.xpLevel ?? 0) + 1;
        foreach (var settings in GameSettings.instance._themeSpecificSettings)
        {
            if (!settings.RequiresLevel() || settings._unlockLevel != nextLevel)
                continue;
            if (settings._theme is { } theme && theme._TagType != ThemeSelectorTags.TagType.ComingSoon)
                return theme;
        }
        return null;
    }
}
