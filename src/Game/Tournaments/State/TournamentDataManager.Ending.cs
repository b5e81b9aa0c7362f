using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A spin that pays in diamonds cannot turn into one that pays coins half way. So the last score goes out on time,
// with all that the spin will bring, and the tournament is left when the spin is over.
public partial class TournamentDataManager
{
    /// <summary>Ends the joined tournament when its time is up, and asks for the next.</summary>
    public void EndTournamentWhenDue()
    {
        if (!_tournamentActive || ProgressiveTournamentActive() || _data == null || WallClock.UtcNow < _data.endTime)
            return;
        var slotMachine = SlotMachine.instance!;
        if (Machine!.PaysDiamonds && !IsMachineAtRest)
        {
            if (!_joined!.IsOver)
                PostTournamentScore(postFinalScore: true, forceSendSameScore: false);
            if (slotMachine.IsSpinningOrEndOfSpin)
                return;
            // The free spins that are left pay coins.
            Machine!._freeSpinPayout = 0;
            CreditBalance.instanceFreeSpin.OrNull()?.Reset();
        }
        EndTournament(endOfTournament: true);
        // The bet is shown anew, without the ante.
        slotMachine.ChangeBetIndex(step: 0, dropToLowestIfOutOfRange: false);
        LoadTournaments(resetFirstLoad: false);
    }

    /// <summary>Leaves a round that has yet to begin: joined while the clock was ahead, it counts nothing.</summary>
    private void LeaveRoundToCome()
    {
        if (!_tournamentActive || _data!.startTime <= WallClock.UtcNow || !IsMachineAtRest)
            return;
        // One that the server lists goes on, whatever the clock says.
        if (Array.Exists(_tournaments, listed => listed.key == _data.key))
            return;
        Leave(isOver: true);
        // The bet is shown anew, without the ante.
        SlotMachine.instance!.ChangeBetIndex(step: 0, dropToLowestIfOutOfRange: false);
    }
}
