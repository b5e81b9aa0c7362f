using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The joined tournament beside the reels: its pool, its time, and the rows around the player.</summary>
public partial class TournamentGameUiPanel : Component
{
    private const int FRAMES_BETWEEN_LOOKS = 20;

    public static TournamentGameUiPanel? instance;

    public TournamentGameUiRankingSection _rankingSection = null!;

    /// <summary>All that shows a tournament.</summary>
    public Node _tournamentParent = null!;

    /// <summary>Pool, players and time.</summary>
    public Node? _tournamentPanel;

    /// <summary>Fills the panel from one tournament's end until the next one begins.</summary>
    public Node? _intermission;

    /// <summary>Counts down to the next tournament, within <see cref="_untilNext"/>.</summary>
    public CountdownTimer? _nextTime;
    public Node? _untilNext;
    public Label _tournamentPlayers = null!;
    public Label _tournamentPrizePool = null!;
    public CountdownTimer _tournamentTime = null!;
    public PrizePoolSlideout _prizePoolSlideout = null!;

    /// <summary>Takes the tournament's place on a machine with a jackpot, in an edition that counts it here.</summary>
    public Node? _progressivePanel;
    public JackpotCounter? _progressiveCounter;

    /// <summary>The steps by which the bet was raised on the way in.</summary>
    public int _betRaise;

    /// <summary>The panel has shown a leaderboard since the tournament began.</summary>
    public bool HasLeaderboard => _rankingSection.HasRows;

    private static TournamentDataManager Tournaments => TournamentDataManager.instance!;

    /// <summary>The web address of somebody's picture on the social network.</summary>
    public static string GetFacebookPicFilename(string facebookId, bool large)
    {
        var type = large ? "large" : "square";
        return $"{RemoteSaves.SAVE_HOST}/social/picture?id={Uri.EscapeDataString(facebookId)}&type={type}";
    }

    /// <summary>Shows the panel that suits, if any, and makes room for it.</summary>
    /// <param name="entering">There is a tournament or a jackpot to show.</param>
    /// <param name="progressive">It is a jackpot.</param>
    public void ShowFor(bool entering, bool progressive)
    {
        _progressivePanel?.Active = entering && progressive;
        _tournamentParent.Active = entering && !progressive;
        if (_progressivePanel?.Active == true || _tournamentParent.Active)
            OffsetReels();
    }

    /// <summary>Where points fly to.</summary>
    public Node? GetPointsHitTransform() => _rankingSection.GetPointsHitTransform();

    /// <summary>Shows the joined tournament, with a new leaderboard if there is one.</summary>
    public void UpdateUi(LeaderboardResponse? response)
    {
        if (!Tournaments.TournamentActive(includeProgressive: false))
            return;
        var tournament = TournamentDataManager._data!;
        ShowFor(entering: true, progressive: false);
        if (response?.r is { } ranks)
            _rankingSection.UpdateUi(ranks, Tournaments._displayedPoints);
        else if (Tournaments.CanPlayInTournament(checkBetAmount: false))
            _rankingSection.ShowLoading(true);
        _tournamentPrizePool.SetNumber(tournament.prizePool);
        _tournamentPlayers.SetNumber(tournament.numPlayers);
        _tournamentPanel?.Active = true;
        _intermission?.Active = false;
        _tournamentTime.StartTimer(tournament.startTime, tournament.endTime, Tournaments.EndTournamentWhenDue);
        var minutesToNext = Math.Max(tournament.durationMinutes, tournament.everyMinutes);
        var nextStart = tournament.startTime.AddMinutes(minutesToNext);
        _untilNext?.Active = true;
        _nextTime?.StartTimer(tournament.endTime, nextStart, AwaitNext);
        if (!UiManager.instance._inStateTransition)
            SlideTo(_place, Ease.OutCubic);
    }

    /// <summary>Shows the player's points as they land.</summary>
    public void UpdatePlayerScore(double score) => _rankingSection.UpdatePlayerScore(score);

    /// <summary>Moves the countdown's end.</summary>
    public void UpdateTime(DateTime newEnd) => _tournamentTime.UpdateTime(newEnd);

    /// <summary>The tournament is over.</summary>
    public void ResetUI()
    {
        _tournamentPrizePool.SetNumber(0);
        _tournamentPlayers.SetNumber(0);
        _tournamentTime.Reset();
        _rankingSection.ResetUi();
        _tournamentPanel?.Active = false;
        _intermission?.Active = true;
        _prizePoolSlideout.HideImmediate();
        ShowOverlay(text: null, number: 0);
    }

    /// <summary>Opens or closes the table of prizes.</summary>
    [Bindable]
    public void InfoButtonPressed() => _prizePoolSlideout.Toggle();

    /// <summary>Opens the paytable's page on tournaments.</summary>
    [Bindable]
    public void TryShowPaytablePage()
    {
        if (!Tournaments.CanPlayInTournament(checkBetAmount: true))
            return;
        var page = Tournaments.ProgressiveTournamentActive()
            ? PaytablePage.Layout.ProgressiveTournament
            : PaytablePage.Layout.Tournament;
        UiManager.instance.ShowPaytable(page, numPageSkips: 0, themeStart: false);
    }

    protected override void OnCreated()
    {
        instance = this;
        _place = _tournamentParent.Box!.AnchoredPosition;
        _tournamentParent.Box.AnchoredPosition += BeyondEdge;
        UiManager.instance?._onLobbyShow += SlideOut;
    }

    protected override void OnStart() => StartRoutine(Welcome());

    protected override void OnUpdate()
    {
        MakeWayForBonusGame();
        if (Time.Frame % FRAMES_BETWEEN_LOOKS != 0 || TournamentDataManager.instance?._tournamentActive != true
            || !UiManager.instance.InSlotMachine)
            return;
        UpdateOverlay();
        AlternateInfo();
    }

    protected override void OnDestroyed()
    {
        UiManager.instance?._onLobbyShow -= SlideOut;
        RestoreReels();
    }

    // Free spins may outlast the pause, and the next round waits for their end.
    private void AwaitNext()
    {
        _untilNext?.Active = false;
        Tournaments.LoadTournaments(resetFirstLoad: false);
    }

    private IEnumerator Welcome()
    {
        while (!TournamentDataManager.IsMachineReady || UiManager.instance._inStateTransition)
            yield return null;
        UpdateUi(response: null);
        if (Tournaments.ProgressiveTournamentActive())
        {
            var jackpot = TournamentDataManager._data!.key!;
            if (_progressiveCounter.Exists())
                JackpotCounterManager.instance!.SetCounter(jackpot, _progressiveCounter, customPrizePool: -1);
        }
        else if (!SlotMachine.instance!.IsFreeSpinning)
        {
            if (TuningDataManager._data?.showTourneyBetInterstitial == true)
                UiManager.instance.ShowTournamentBetDialog();
            while (UiManager.instance._inStateTransition)
                yield return null;
            Tournaments.PotentiallyShowFacebookIdentityScreen();
        }
    }
}
