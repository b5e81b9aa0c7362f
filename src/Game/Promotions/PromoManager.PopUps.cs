using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// Whatever waits for the player in the lobby comes one window at a time, the most important first.
public partial class PromoManager
{
    private const float POP_UP_GAP = 0.3f;

    /// <summary>A promotion has come by itself in this run.</summary>
    public static bool _seenPromo;

    private bool _allPromosOnCooldown;

    // Nothing may open while the lobby is on its way into a machine.
    private static bool IsLobbyFree => Brain._fullyLoaded && UiManager.IsInLobby()
        && !UiManager.instance._getNewestSave
        && !UiManager.instance._enteringLobbyAnimationsPlaying
        && TuningDataManager.HasTuning
        && LoadingBackgroundController._instance == null
        && UILobby.instance?._startPlayingAfterJump != true
        && UILobby.instance?._themeIsDownloading != true;

    /// <summary>
    /// Opens the next thing that waits, if the lobby is free; the one after comes when that has closed.
    /// </summary>
    public void TryShowingLobbyPopUps()
    {
        if (!IsLobbyFree)
            return;
        if (IncentivizedPush.TryShow(fromBigWin: false, reallyShow: true))
            return;
        if (DataPersister.instance._data!.numSessions <= 1)
            TriggerPromoType(PromoInfo.TriggerType.Welcome);
        if (TryShowingLobbyPopUpsRecurring(UiManager.instance))
            StartRoutine(CheckForCurrentFullScreenWindowCor(UiManager.instance));
        else
            CheckForNoPromos();
    }

    private void CheckForNoPromos()
    {
        if (_checkedPromos && (_allPromosOnCooldown || _promosToDisplay.Count == 0 || !ShouldShowPromo()))
            _onPromoWindowClosed.Raise(null);
    }

    // The first that opens is the last that is asked. What is due but has no window must not hold up those behind it.
    private bool TryShowingLobbyPopUpsRecurring(UiManager frame) =>
        DueStreak() is { } streak && Opens(() => frame.ShowDailyStreakReward(streak))
        || TournamentDataManager.instance.OrNull()?.TryShowTournamentResults() == true
        || WinnerBonusModel.PotentiallyShowRewardScreen()
        || DailyGiftController.HasGift && Opens(frame.ShowDailyBonusWindow)
        || MysteryGiftWindow.TryShowForCollecting()
        || FreeGiftManager.instance?.HasUnofferedGifts == true && Opens(() => frame.ShowGiftBoxWindow(null))
        || ShowAutoPromo()
        || Brain.instance._vipManagerModel?.ConditionallyShowVipSyncPopUp() == true;

    private static bool Opens(Action launch)
    {
        launch();
        return !UiManager.IsInLobby();
    }

    private static ConsecPromoInfo? DueStreak()
    {
        var record = DataPersister.instance._data!;
        var streaks = record.consecPromoInfo;
        if (streaks == null || streaks.Length == 0)
            return null;
        foreach (var streak in streaks)
            streak.BeginIfAhead();
        record.consecPromoInfo = Array.FindAll(streaks, streak => !streak.IsDone());
        // Day 0 is that of the purchase, which has given its prize.
        return Array.Find(streaks, streak => streak.GetDailyPrizeIndex() >= 1);
    }

    private bool ShowAutoPromo()
    {
        if (!ShouldShowPromo())
            return false;
        CheckForActivePromos();
        var shows = _promos.ToList().Exists(TryShow);
        _seenPromo |= shows;
        _allPromosOnCooldown = !shows && _promos.Count > 0;
        return shows;
    }

    private bool TryShow(Promo promo)
    {
        // A gift that was taken makes way for its segment's next offer, which must not follow on its heels.
        var isItsTurn = IsForcedPromo(promo._info) || !promo._info.IsBlockedBySegment();
        return isItsTurn && promo.TryShowFullScreenWindow(onClose: null);
    }

    private IEnumerator CheckForCurrentFullScreenWindowCor(UiManager frame)
    {
        while (frame._currentFullScreenWindow == null && frame._inStateTransition)
            yield return null;
        frame._currentFullScreenWindow?.AddOnCloseCallback(() =>
            HelperMethods.CallAfterDelay(TryShowingLobbyPopUps, POP_UP_GAP, this));
    }
}
