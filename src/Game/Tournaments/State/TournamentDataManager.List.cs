using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private const double TOURNAMENT_REFRESH_TIME_SECONDS = 15;

    /// <summary>The last list that named a tournament for one of this game's machines.</summary>
    public Tournament[] _tournaments = [];

    private double _nextListTime;
    private double _firstTournamentLoadTime;

    /// <summary>When the first listed round is over, by the clock that goes on while the computer sleeps.</summary>
    private DateTime _nextRoundTime = DateTime.MaxValue;

    /// <summary>Raised after every list, also an empty one.</summary>
    public static event Action<Tournament[]>? TournamentsUpdated;

    /// <summary>Asks for the list; a reset reports how long it takes.</summary>
    public void LoadTournaments(bool resetFirstLoad)
    {
        if (TuningDataManager._data == null)
            return;
        if (resetFirstLoad)
            _firstTournamentLoadTime = Time.Now;
        _nextListTime = Time.Real + TOURNAMENT_REFRESH_TIME_SECONDS;
        _nextRoundTime = DateTime.MaxValue;
        // Without a list it asks for the player's own; the game server sends all that are running anyway.
        RemoteSaves.instance?.GetTournaments(GotTournaments, findMyTournaments: _tournaments.Length == 0);
    }

    /// <summary>Takes in the running tournaments.</summary>
    public void GotTournaments(Tournament[] allTournaments)
    {
        foreach (var tournament in allTournaments)
            tournament.SetupData(WallClock.UtcNow,
                id => Array.Exists(GameSettings.instance._themes, theme => Themes.Same(theme._id, id)));
        var ours = Array.FindAll(allTournaments,
            tournament => tournament.key != null && tournament.IsTournamentValidForGame());
        foreach (var tournament in ours)
        {
            if (tournament.yourScore > 0)
                StandingIn(tournament).CatchUp(tournament);
            // The round that follows is asked for as soon as it begins.
            var nextRound = tournament.endTime.AddSeconds(0.5);
            if (tournament.endSeconds > 0 && nextRound < _nextRoundTime)
                _nextRoundTime = nextRound;
        }
        if (ours.Length > 0)
        {
            _tournaments = ours;
            ReportLoadTime(TrackingEventSub2.lobby, ref _firstTournamentLoadTime);
        }
        TournamentsUpdated.Raise(ours);
    }

    /// <summary>A listed tournament of that machine has not ended.</summary>
    public bool IsTournamentLiveOnTheme(string id) => LiveTournament(id) != null;

    /// <summary>The list names a tournament for that machine, ended or not.</summary>
    public bool TournamentForThemeExists(string theme) =>
        Array.Exists(_tournaments, tournament => tournament.IsTournamentValidForTheme(theme));

    /// <summary>The listed jackpot of a machine, or null.</summary>
    public Tournament? TryGetProgressiveTournament(string theme) =>
        Array.Find(_tournaments,
            tournament => tournament.IsProgressiveTournament()
                && tournament.supportedThemeIds!.Contains(theme.ToLowerInvariant()));

    /// <summary>The coins that a listed tournament pays out; -1 for any other.</summary>
    public double GetPrizePool(string key) =>
        Array.Find(_tournaments, tournament => tournament.key == key)?.prizePool ?? -1.0;

    /// <summary>
    /// The keys of the joined tournaments that have not ended:
    /// the server goes on listing them, whatever level the player has reached.
    /// </summary>
    public string[] GetRunningKeys() =>
        [.. _allJoined.Values.Where(joined => joined.Data.endTime > WallClock.UtcNow).Select(joined => joined.Key)];

    private Tournament? LiveTournament(string themeId)
    {
        foreach (var tournament in _tournaments)
            if (tournament.IsTournamentValidForTheme(themeId) && GoesOn(tournament))
                return tournament;
        return null;
    }

    // A list that was on its way while the computer slept names rounds that have ended since.
    private bool GoesOn(Tournament listed) =>
        listed.endTime > WallClock.UtcNow && _allJoined.GetValueOrDefault(listed.key!)?.IsOver != true;

    private JoinedTournament StandingIn(Tournament tournament)
    {
        if (_allJoined.TryGetValue(tournament.key!, out var known))
            return known;
        _unsentBefore.Remove(tournament.key!, out var unsent);
        var joined = new JoinedTournament(tournament, unsent);
        _allJoined[tournament.key!] = joined;
        return joined;
    }
}
