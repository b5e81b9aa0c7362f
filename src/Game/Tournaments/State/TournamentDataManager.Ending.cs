using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// A spin that pays in diamonds cannot turn into one that pays coins half way. So the last score goes out on time, with all that
// the spin will bring, and the tournament is left when the spin is over.
public partial class TournamentDataManager
{
    // Longer than the time between two posts, so that a leaderboard always comes within it.
    private const double ENDING_SECONDS = 60;

    private bool _isOver;
    private bool _tournamentEndingMode;

    /// <summary>Ends the joined tournament when its time is up, and asks for the next.</summary>
    public void EndTournamentWhenDue()
    {
        if (!_tournamentActive || ProgressiveTournamentActive() || !(WallClock.UtcNow >= _data?.endTime))
            return;
        var machine = SlotMachine.instance!;
        if (VeradunStyleTournamentPoints() && !IsMachineAtRest)
        {
            PostWithDiamondsOfFreeSpins(machine);
            if (machine.IsSpinningOrEndOfSpin)
                return;
            // The free spins that are left pay coins.
            Machine!._freeSpinPayout = 0;
            CreditBalance.instanceFreeSpin.OrNull()?.Reset();
        }
        EndTournament(true);
        machine.ChangeBetIndex(0, false);
        LoadTournaments(false);
    }

    // Towards the end, a player among the leaders sees more often who is about to overtake him.
    private void SetTournamentEndingMode(LeaderboardResponse response)
    {
        var leaders = response.c switch { <= 20 => 0.25, <= 50 => 0.2, <= 100 => 0.15, _ => 0.1 };
        _tournamentEndingMode = response.e is > 0 and <= ENDING_SECONDS && (response.c == 0 || (double?)_currentPlayerRank?.r / response.c < leaders);
    }

    private void PostWithDiamondsOfFreeSpins(SlotMachine machine)
    {
        if (_isOver)
            return;
        if ((machine.IsFreeSpinning || machine._doneFreeSpinning) && machine._state != SlotMachine.State.FreeSpinsSummary)
            AddPointsToModel(Math.Max(Machine!._freeSpinPayout, CreditBalance.instanceFreeSpin.OrNull()?.GetCredits() ?? 0), false);
        PostTournamentScore(true, false);
        _isOver = true;
    }
}
