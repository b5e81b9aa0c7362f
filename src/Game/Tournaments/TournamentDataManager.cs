using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tournament that the player takes part in.</summary>
public partial class TournamentDataManager : Component
{
    public static TournamentDataManager? instance;

    protected override void OnCreated() => instance = this;

    public static Quillmarsh.Protocol.Tournament? _data;
    public ulong _currentWinnings;

    public bool TournamentActive(bool includeProgressive) => false;

    public void PostTournamentScore(bool postFinalScore, bool forceSendSameScore)
    {
    }

    /// <summary>A list of tournaments was asked for and the answer is in.</summary>
    public static bool _dataLoaded;

    /// <summary>Takes in the running tournaments.</summary>
    public void GotTournaments(Protocol.Tournament[] tournaments)
    {
    }

    /// <summary>The results window is up, or on its way.</summary>
    public static bool _showingResults;

    public void LoadTournaments(bool resetFirstLoad)
    {
    }

    public void EndTournament(bool endOfTournament)
    {
    }

    /// <summary>Joins the tournament of the machine that was entered.</summary>
    public void PotentiallyStartTournament()
    {
    }

    public bool CanPlayInTournament(bool checkBetAmount) => false;

    public bool ProgressiveTournamentActive() => false;

    public Quillmarsh.Protocol.Tournament? TryGetProgressiveTournament(string theme) => null;

    public void TournamentGiftsReceived(Dictionary<string, Quillmarsh.Protocol.TournamentUserScore> results)
    {
    }

    /// <summary>The jackpot of the joined tournament is the player's.</summary>
    public bool IsProgressiveWinner() => false;

    /// <summary>Takes the jackpot; answers what it was worth.</summary>
    public double TryClaimProgressiveGift() => 0;

    /// <summary>Opens the results of a tournament that has ended; true when there were any.</summary>
    public bool TryShowTournamentResults() => false;
}
