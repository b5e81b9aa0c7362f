using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// The running tournaments, and the one that the player takes part in.
/// An edition without tournaments has none of either.
/// </summary>
public partial class TournamentDataManager : Component, ISpinTournament
{
    private const int FRAMES_BETWEEN_CHECKS = 5;

    public static TournamentDataManager? instance;

    /// <summary>Tournaments are switched off, or the first request for their list has ended.</summary>
    public static bool _dataLoaded;

    // Also those he has left, and those of earlier runs in which he has scored: each goes on until its result is known.
    private readonly Dictionary<string, JoinedTournament> _allJoined = [];
    private JoinedTournament? _joined;

    /// <summary>The tournament that the player has joined, or null.</summary>
    public static Tournament? _data => instance?._joined?.Data;

    /// <summary>A machine is loaded, and no spin runs on it.</summary>
    public static bool IsMachineReady =>
        SlotMachine.instance is { } machine && machine._themeLoaded && !machine.IsSpinningOrEndOfSpin;

    private static SlotMachineModel? Machine => Brain.instance._slotMachineModel;

    // Free spins pay and count where they were won.
    private static bool HasFreeSpinsOfAnotherRound =>
        SlotMachine.instance!.IsFreeSpinning && SlotMachine.instance._model!.FreeSpinTournament != _data?.key;

    /// <summary>The kind of a tournament, for reports; null without a key.</summary>
    public static string? GetTournamentTypeForKey(string? key)
    {
        if (key.IsEmpty())
            return null;
        return key.Contains("-pj-", StringComparison.Ordinal) ? "progressive" : "tournament";
    }

    /// <summary>Forgets what the player has joined and won; another record joins anew, from a list of its own.</summary>
    public void Forget()
    {
        Leave(isOver: false);
        _allJoined.Clear();
        _unsentBefore.Clear();
        _unclaimedTournamentResults.Clear();
        _ended = null;
        _finalUserScore = null;
        if (_tournaments.Length > 0)
        {
            _tournaments = [];
            LoadTournaments(resetFirstLoad: true);
        }
    }

    protected override void OnCreated()
    {
        instance = this;
        _dataLoaded |= !GameSettings.instance._hasTournaments;
        Node.Add<JackpotCounterManager>();
        DataPersister.instance.AddOnDataLoadedCallback(DataLoaded);
    }

    protected override void OnUpdate()
    {
        if (Time.Frame % FRAMES_BETWEEN_CHECKS != 0 || !Brain._fullyLoaded || !GameSettings.instance._hasTournaments)
            return;
        EndTournamentWhenDue();
        LeaveRoundToCome();
        if (_tournamentActive && !_joined!.IsOver)
        {
            _joined.PostWhenDue();
            ShowResponseWhenDue(_joined);
        }
        else if (IsMachineReady && !HasFreeSpinsOfAnotherRound)
            PotentiallyStartTournament();
        PostFinalScoresWhenDue();
        ShowResultsWhenDue();
        if (Time.Real >= _nextListTime || WallClock.UtcNow >= _nextRoundTime)
            LoadTournaments(resetFirstLoad: false);
    }

    private void DataLoaded(PersistedData record)
    {
        foreach (var score in PersistedDataLog.GetLog()?.unsentScores ?? [])
            if (score.g == record.guid)
                PostAgain(score);
    }

    // Each wait is reported once.
    private static void ReportLoadTime(TrackingEventSub2 screen, ref double since)
    {
        if (since > 0)
            TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.tournament)
            {
                sub1 = TrackingEventSub1.dialog,
                sub2 = screen,
                sub5 = "tournament_load_time",
                cnt = 1,
                val = Time.Now - since,
            }, sendToOurTrackingSystem: true);
        since = -1;
    }
}
