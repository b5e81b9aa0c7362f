using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class UiManager
{
    private const float JACKPOT_COUNTUP_TIME = 30;

    private TournamentIdentityScreen? _tournamentFacebookIdentityScreen;

    public void ShowTournamentIsntOverScreen() => MakeNow(_footprint.tournamentIsntOverScreen);

    public void ShowTournamentBetDialog()
    {
        if (!TournamentBetInterstitial.instance.Exists() && MayOpen(_footprint.betInterstitial, ShowTournamentBetDialog))
            Open(_footprint.betInterstitial);
    }

    public void ShowTournamentRankingScreen() => ShowTournamentRankingScreen(false);

    public void ShowTournamentRankingScreen(bool avoidCache)
    {
        if (_footprint.rankScreen.IsNotEmpty() && (avoidCache || !CacheSlotMachineButtonClick(ShowTournamentRankingScreen)) && TryShowingFullscreenWindow())
            Open(_footprint.rankScreen);
    }

    public void ShowTournamentFacebookIdentityScreen()
    {
        if (CacheSlotMachineButtonClick(ShowTournamentFacebookIdentityScreen) || _footprint.identityScreen.IsEmpty()
            || TournamentDataManager.instance.OrNull()?.CanPlayInTournament(false) != true || _state == UiState.Lobby || !TryShowingFullscreenWindow())
            return;
        Open(_footprint.identityScreen, node => _tournamentFacebookIdentityScreen = node.Get<TournamentIdentityScreen>());
    }

    /// <summary>Shows how a tournament ended for the player; false when it cannot now.</summary>
    public bool ShowTournamentResultsScreen(TournamentUserScore? data, string trackingData)
    {
        if (!Brain.FullyLoaded || TournamentResultsScreen.instance.Exists() || TournamentResultsSlideout.instance.Exists()
            || TournamentDataManager._showingResults || _footprint.resultsScreen.IsEmpty())
            return false;
        if (!GameSettings.instance._isBrisbow)
        {
            _tournamentFacebookIdentityScreen.OrNull()?.Hide(true);
            if (CacheSlotMachineButtonClick(() => ShowTournamentResultsScreen(data, trackingData)))
                return false;
            if (!TryShowingFullscreenWindow())
            {
                Logger.LogWarning("TRY SHOWING FULLSCREEN WINDOW FAILED FOR TOURNAMENT RESULTS SCREEN");
                return false;
            }
        }
        Open(_footprint.resultsScreen, node =>
        {
            if (node.Get<TournamentResultsSlideout>() != null)
                TournamentResultsSlideout.SetData(data);
            else if (node.Get<TournamentResultsScreen>() is { } window)
            {
                TournamentResultsScreen.SetData(data);
                window.AddOnCloseCallback(() => TournamentDataManager._showingResults = false);
            }
            TournamentDataManager._showingResults = true;
        });
        return true;
    }

    public void ShowJackpotWinnerWindow(double jackpotAmount) => LoadJackpotWindow(dialog =>
    {
        var key = TournamentDataManager._data?.key;
        dialog.Init(key, jackpotAmount);
        CountUpJackpot(jackpotAmount, _slotMachineModel?._maxBetAmount ?? 0);
        JackpotCounterManager.instance.OrNull()?.SetWin(key, jackpotAmount);
    });

    public void ShowJackpotWinnerWindowFromBonusWheel(double jackpotAmount, Action? onClose) => LoadJackpotWindow(dialog =>
    {
        dialog._isDailyWheel = true;
        dialog._coinAmount = (long)jackpotAmount;
        if (onClose != null)
            dialog.AddOnCloseCallback(onClose);
        CountUpJackpot(jackpotAmount, jackpotAmount / 10);
    });

    private void LoadJackpotWindow(Action<JackpotWinnerDialog> arrived)
    {
        // The machine's reels wait for this window's closing, so a missing one must not hold them.
        var name = GameLoadingManager._tabletSlotMachine ? _footprint.progressiveWinDialogTablet : _footprint.progressiveWinDialogPhone;
        Open(name, node =>
        {
            if (node.Get<JackpotWinnerDialog>() is { } dialog)
                arrived(dialog);
        }, failed: () => JackpotWinnerDialog._blockReels = false);
    }

    private static void CountUpJackpot(double amount, double bet)
    {
        var byBets = GameSettings.instance._isPellham;
        if (byBets)
            SpewManager.instance.OrNull()?.LoopCoinAudio(CreditBalance.AnimationTimeForWinAmountSpew((float)amount, bet, ""));
        CreditBalance.instanceTotalCredits.OrNull()?.AddCredits(amount, immediately: false, giver: CreditBalanceModel.Giver.SlotMachineWin,
            betOverride: byBets ? bet : 0, timeOverride: byBets ? 0 : JACKPOT_COUNTUP_TIME);
    }
}
