using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Gifts, bonuses, levels and what else the player gets.
public partial class UiManager
{
    /// <summary>Shows the machine that a new level has opened.</summary>
    public void ShowNewGameUnlocked(SlotMachineLobbyConfig theme)
    {
        if (_footprint.newGameUnlockedScreen.IsEmpty() || !TryShowingFullscreenWindow())
            return;
        if (MakeNow(_footprint.newGameUnlockedScreen)?.Get<NewGameUnlockedScreen>() is not { } screen)
        {
            // There is no window that could free the lock.
            _inStateTransition = false;
            return;
        }
        if (GameSettings.instance._isPellham || GameSettings.instance._isMoonbrook)
            screen.Set(theme._id, "", showLobbyCard: false);
        else
            screen.Set(theme._id, theme._name, showLobbyCard: true);
    }

    /// <summary>Opens the gift of the player's level.</summary>
    [Bindable]
    public void MysteryGiftButtonPressed()
    {
        if (MayOpen(_footprint.mysteryGiftWindow, MysteryGiftButtonPressed))
            Open(_footprint.mysteryGiftWindow);
    }

    /// <summary>Opens the reward of a winner-bonus round.</summary>
    public void ShowWinnerBonusRewardScreen()
    {
        if (MayOpen(_footprint.winnerBonusWindow, ShowWinnerBonusRewardScreen))
            Open(_footprint.winnerBonusWindow);
    }

    /// <summary>Opens the machine's stars, unless a level-up or a bonus game comes first.</summary>
    public void ShowMasterStarsScreen()
    {
        if (!IsLevelUpNear && _slotMachine.OrNull()?._inBonusGame != true
            && MayOpen(_footprint.masteryStarsWindow, ShowMasterStarsScreen))
            Open(_footprint.masteryStarsWindow);
    }

    /// <summary>Opens today's prize of a bought streak.</summary>
    public void ShowDailyStreakReward(ConsecPromoInfo consecInfo)
    {
        // The prize of the first day, 0, came with the purchase.
        if (consecInfo.GetDailyPrizeIndex() >= 1
            && MayOpen(_footprint.dailyStreakReward, () => ShowDailyStreakReward(consecInfo)))
            Open(_footprint.dailyStreakReward, node => node.Get<DailyStreakReward>()?.Init(consecInfo));
    }

    /// <summary>Opens the VIP ladder, out of a button if one is given.</summary>
    public void ShowVIPMainWindow(Node? fromPos, TransitionType transitionIn)
    {
        if (!VipMainWindow.instance.Exists()
            && MayOpen(_footprint.vipMain, () => ShowVIPMainWindow(fromPos, transitionIn)))
            Open(_footprint.vipMain, node => Grow(node, fromPos, transitionIn));
    }

    /// <summary>Opens the gifts that wait, out of a button if one is given.</summary>
    public void ShowGiftBoxWindow(Node? fromPos)
    {
        if (!GiftBoxWindow.instance.Exists() && _footprint.giftBox.IsNotEmpty() && TryShowingFullscreenWindow())
            Open(_footprint.giftBox, node => Grow(node, fromPos));
    }

    /// <summary>Presents the bonus of the day, if it is due.</summary>
    [Bindable]
    public void ShowDailyBonusWindow()
    {
        if (DailyHourlyWindow.instance.Exists())
            return;
        var isBusy = CacheSlotMachineButtonClick(ShowDailyBonusWindow);
        if (isBusy || !TryShowingFullscreenWindow())
            return;
        var gifts = DailyHourlyGiftController.instance.OrNull();
        var opens = GameSettings.instance._useDailyWheel ? gifts?.OpenDailyWheel() : gifts?.OpenDailyBonus();
        // There is no window that could free the lock.
        if (opens != true)
            _inStateTransition = false;
    }

    /// <summary>Reminds a player who is out of coins of the bonus that waits.</summary>
    public void ShowCollectChestWindow()
    {
        if (_footprint.hourlyBonusPopup.IsNotEmpty())
            AsynchronousLoadingManager.RequestGameObjectLoad(_footprint.hourlyBonusPopup,
                node => node?.SetParent(_canvas, keepWorldPlace: false));
    }

    /// <summary>Thanks for an invitation.</summary>
    public void ShowFriendInvitedWindow() => Brain.instance.ShowGenericInfoMessage(
        "Your friend bonus will be upgraded once your friend accepts your invite.", cb: null, "OK", "WELL DONE!");

    /// <summary>Asks for a rating, at once or after a while.</summary>
    public void ShowReviewScreen(bool popUpReview, float delay)
    {
        if (popUpReview && delay > 0)
            StartRoutine(PopUpReviewScreenCor(delay));
        else
            OpenReviewScreen(popUpReview);
    }

    private IEnumerator PopUpReviewScreenCor(float delay)
    {
        yield return Wait.Seconds(delay);
        OpenReviewScreen(popUp: true);
    }

    // The end of a spin waits until a rating that popped up is finished.
    private void OpenReviewScreen(bool popUp)
    {
        if (_footprint.rateUs.IsEmpty() || !TryShowingFullscreenWindow())
            return;
        ReviewScreen._finished = !popUp;
        ReviewScreen._popUpReview = popUp;
        Open(_footprint.rateUs, failed: () => ReviewScreen._finished = true);
    }
}
