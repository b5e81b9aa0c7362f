using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The running tournaments, and the one that the player takes part in. An edition without tournaments has none of either.</summary>
public partial class TournamentDataManager : Component, ISpinTournament
{
    private const int FRAMES_BETWEEN_CHECKS = 5;

    public static TournamentDataManager? instance;

    /// <summary>Tournaments are switched off, or the first request for their list has ended.</summary>
    public static bool _dataLoaded;

    /// <summary>The tournament that the player has joined, or null.</summary>
    public static Tournament? _data;

    private static SlotMachineModel? Machine => Brain.instance._slotMachineModel;

    /// <summary>The kind of a tournament, for reports; null without a key.</summary>
    public static string? GetTournamentTypeForKey(string? key) =>
        key.IsEmpty() ? null : key.Contains("-pj-", StringComparison.Ordinal) ? "progressive" : "tournament";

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
        if (_tournamentActive && !_isOver)
        {
            PostWhenDue();
            ShowResponseWhenDue();
        }
        else if (SlotMachine.instance is { _themeLoaded: true, IsSpinningOrEndOfSpin: false, IsFreeSpinning: false })
            PotentiallyStartTournament();
        PostFinalScoresWhenDue();
        ShowResultsWhenDue();
        if (Time.Real >= _nextListTime)
            LoadTournaments(false);
    }

    private void DataLoaded(PersistedData record)
    {
        _standings.Clear();
        _keyToTournamentStatistic.Clear();
        _progressiveWins.Clear();
        _keyToEndTime.Clear();
        _unclaimedTournamentResults.Clear();
        (_awaitedKey, _finalUserScore) = (null, null);
        RemoteSaves.instance?.ResetData();
        if (_isSeeded)
            LoadTournaments(true);
    }
}
