using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// An edition that names no template for one of these windows goes on without it.
public partial class UiManager
{
    private const float JACKPOT_COUNTUP_TIME = 30;

    /// <summary>Reminds a player who leaves of the tournament that goes on.</summary>
    public void ShowTournamentIsntOverScreen() => MakeNow(_footprint.tournamentIsntOverScreen);

    /// <summary>Offers the bet that counts in the tournament.</summary>
    public void ShowTournamentBetDialog()
    {
        if (!TournamentBetInterstitial.instance.Exists() && TournamentBetInterstitial.CanOffer
            && MayOpen(_footprint.betInterstitial, ShowTournamentBetDialog))
            Open(_footprint.betInterstitial);
    }

    /// <summary>Opens the leaderboard when the screen is free.</summary>
    public void ShowTournamentRankingScreen() => ShowTournamentRankingScreen(avoidCache: false);

    /// <summary>Opens the leaderboard, if asked without waiting for a free screen.</summary>
    public void ShowTournamentRankingScreen(bool avoidCache)
    {
        if (_footprint.rankScreen.IsEmpty())
            return;
        var isBusy = !avoidCache && CacheSlotMachineButtonClick(ShowTournamentRankingScreen);
        if (!isBusy && TryShowingFullscreenWindow())
            Open(_footprint.rankScreen);
    }

    /// <summary>Asks under which name the player takes part.</summary>
    public void ShowTournamentFacebookIdentityScreen()
    {
        if (InSlotMachine && TournamentDataManager.instance.OrNull()?.CanPlayInTournament(checkBetAmount: false) == true
            && MayOpen(_footprint.identityScreen, ShowTournamentFacebookIdentityScreen))
            Open(_footprint.identityScreen);
    }

    /// <summary>Shows how a tournament ended for the player; false when it cannot now.</summary>
    public bool ShowTournamentResultsScreen(TournamentUserScore? data)
    {
        if (!Brain.FullyLoaded || TournamentDataManager._showingResults)
            return false;
        var slideout = GameSettings.instance._isBrisbow ? Assets.TryLoad<Template>(_footprint.resultsScreen) : null;
        if (slideout?.Get<TournamentResultsSlideout>() != null)
        {
            slideout.Spawn().Get<TournamentResultsSlideout>()!.SetData(data);
            TournamentDataManager._showingResults = true;
            return true;
        }
        TournamentIdentityScreen.instance.OrNull()?.Hide(overrideAdvance: true);
        if (!MayOpen(_footprint.resultsScreen, ShowWaitingResults))
            return false;
        TournamentDataManager._showingResults = true;
        Open(_footprint.resultsScreen, node =>
        {
            var window = node.Get<TournamentResultsScreen>()!;
            window.SetData(data);
            window.AddOnCloseCallback(() => TournamentDataManager._showingResults = false);
        }, failed: () => TournamentDataManager._showingResults = false);
        return true;
    }

    /// <summary>Celebrates the joined tournament's jackpot, which is in the record already.</summary>
    public void ShowJackpotWinnerWindow(double jackpotAmount)
    {
        var key = TournamentDataManager._data?.key;
        SlotMachine.instance.OrNull()?._jackpotWinnings = jackpotAmount;
        JackpotCounterManager.instance.OrNull()?.SetWin(key, jackpotAmount);
        CelebrateJackpot(key, jackpotAmount, _slotMachineModel?._maxBetAmount ?? 0,
            onClose: () => JackpotCounterManager.instance.OrNull()?.SetWin(key, 0));
    }

    /// <summary>Celebrates the daily wheel's jackpot, which is in the record already.</summary>
    public void ShowJackpotWinnerWindowFromBonusWheel(double jackpotAmount, Action? onClose) =>
        CelebrateJackpot(key: null, jackpotAmount, bet: jackpotAmount / CreditBalance.PELLHAM_COUNT_STEPS, onClose);

    // The result that a kept click was about may have been paid by now.
    private static void ShowWaitingResults() => TournamentDataManager.instance.OrNull()?.TryShowTournamentResults();

    private static void CountUpJackpot(double amount, double bet)
    {
        var byBets = GameSettings.instance._isPellham;
        if (byBets)
            SpewManager.instance.OrNull()?.LoopCoinAudio(
                CreditBalance.AnimationTimeForWinAmountSpew((float)amount, bet, tag: ""));
        CreditBalance.instanceTotalCredits.OrNull()?.AddCredits(amount, immediately: false,
            giver: CreditBalanceModel.Giver.SlotMachineWin, betOverride: byBets ? bet : 0,
            timeOverride: byBets ? 0 : JACKPOT_COUNTUP_TIME);
    }

    private void CelebrateJackpot(string? key, double amount, double bet, Action? onClose)
    {
        CountUpJackpot(amount, bet);
        var name = GameLoadingManager._tabletSlotMachine
            ? _footprint.progressiveWinDialogTablet
            : _footprint.progressiveWinDialogPhone;
        if (name.IsEmpty())
        {
            End();
            return;
        }
        Open(name, node =>
        {
            var dialog = node.Get<JackpotWinnerDialog>()!;
            dialog.Init(key, amount);
            dialog.AddOnCloseCallback(End);
        }, failed: End);

        void End()
        {
            CreditBalance.instanceTotalCredits.OrNull()?.StopCreditsAnimation();
            JackpotWinnerDialog._blockReels = false;
            onClose?.Invoke();
        }
    }
}
