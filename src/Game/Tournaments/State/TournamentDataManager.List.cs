using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private const double TOURNAMENT_REFRESH_TIME_SECONDS = 15;

    /// <summary>The last list that named a tournament for one of this game's machines.</summary>
    public Tournament[] _tournaments = [];

    private readonly Dictionary<string, Standing> _standings = [];
    private double _nextListTime;
    private double _firstTournamentLoadTime;

    // The first list tells where the player stands; from then on the game knows better than the server.
    private bool _isSeeded;

    /// <summary>Raised after every list, also an empty one.</summary>
    public static event Action<Tournament[]>? TournamentsUpdated;

    /// <summary>Asks for the list; a reset takes the player's scores from the answer again.</summary>
    public void LoadTournaments(bool resetFirstLoad)
    {
        if (TuningDataManager._data == null)
            return;
        _isSeeded &= !resetFirstLoad;
        if (resetFirstLoad)
            _firstTournamentLoadTime = Time.Now;
        _nextListTime = Time.Real + TOURNAMENT_REFRESH_TIME_SECONDS;
        RemoteSaves.instance?.GetTournaments(GotTournaments, !_isSeeded);
    }

    /// <summary>Takes in the running tournaments.</summary>
    public void GotTournaments(Tournament[] allTournaments)
    {
        var ours = Array.FindAll(allTournaments, tournament => tournament.key != null && tournament.IsTournamentValidForGame());
        foreach (var tournament in ours)
        {
            if (_isSeeded)
                Overwrite(tournament);
            else
                Seed(tournament);
            // The round that follows is asked for as soon as it begins.
            if (tournament.endSeconds > 0)
                _nextListTime = Math.Min(_nextListTime, Time.Real + tournament.endSeconds + 0.5);
        }
        if (ours.Length > 0)
        {
            (_isSeeded, _tournaments) = (true, ours);
            ReportLoadTime(TrackingEventSub2.lobby, ref _firstTournamentLoadTime);
        }
        TournamentsUpdated.Raise(ours);
    }

    /// <summary>A listed tournament of that machine has not ended.</summary>
    public bool IsTournamentLiveOnTheme(string id) => LiveTournament(id) != null;

    /// <summary>The list names one for that machine, ended or not.</summary>
    public bool TournamentForThemeExists(string theme) => Array.Exists(_tournaments, tournament => tournament.IsTournamentValidForTheme(theme));

    /// <summary>The listed jackpot of a machine, or null.</summary>
    public Tournament? TryGetProgressiveTournament(string theme) =>
        Array.Find(_tournaments, tournament => tournament.IsProgressiveTournament() && tournament.supportedThemeIds!.Contains(theme.ToLowerInvariant()));

    /// <summary>The coins that a listed tournament pays out; -1 for any other.</summary>
    public double GetPrizePool(string key) => Array.Find(_tournaments, tournament => tournament.key == key) is { } listed ? listed.prizePool : -1;

    private Tournament? LiveTournament(string themeId)
    {
        foreach (var tournament in _tournaments)
            if (tournament.endTime > WallClock.UtcNow && tournament.IsTournamentValidForTheme(themeId))
                return tournament;
        return null;
    }

    private void Seed(Tournament tournament)
    {
        if (!_standings.ContainsKey(tournament.key!) && tournament.yourScore > 0)
            _keyToEndTime.TryAdd(tournament.key!, tournament.endTime);
        _standings[tournament.key!] = new Standing { Score = tournament.yourScore, Bet = tournament.yourBet, Rank = tournament.yourRank };
    }

    private void Overwrite(Tournament tournament)
    {
        var standing = StandingIn(tournament);
        (tournament.yourScore, tournament.yourBet, tournament.yourRank) = (standing.Score, standing.Bet, standing.Rank);
    }

    private Standing StandingIn(Tournament tournament)
    {
        if (!_standings.TryGetValue(tournament.key!, out var standing))
            _standings[tournament.key!] = standing = new Standing { Rank = (long)tournament.numPlayers };
        return standing;
    }

    /// <summary>What has been posted to one tournament.</summary>
    private sealed class Standing
    {
        public double Score;
        public double Bet;
        public long Rank;
    }
}
