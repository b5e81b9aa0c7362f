using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// A spin that pays in diamonds cannot turn into one that pays coins half way. So the last score goes out on time, with all that
// the spin will bring, and the tournament is left when the spin is over.
public partial class TournamentDataManager
{
    /// <summary>The round is over, though the spin that still pays in its points is not.</summary>
    public static bool HasSentLastScore => instance?._joined is { IsOver: true };

    // They join the score when the free spins are over, or when it can wait no longer.
    private double DiamondsOfFreeSpins =>
        _joined is { IsOver: false } && VeradunStyleTournamentPoints()
        && SlotMachine.instance is { _state: not SlotMachine.State.FreeSpinsSummary } and ({ IsFreeSpinning: true } or { _doneFreeSpinning: true, _isHandlingEndOfSpin: true })
            ? Math.Max(Machine!._freeSpinPayout, CreditBalance.instanceFreeSpin.OrNull()?.GetCredits() ?? 0) * PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Gems)
            : 0;

    // Sent already when the window was minimised meanwhile, for it might have been closed.
    private double WaitingDiamonds(JoinedTournament joined) => joined == _joined ? DiamondsOfFreeSpins : 0;

    /// <summary>Ends the joined tournament when its time is up, and asks for the next.</summary>
    public void EndTournamentWhenDue()
    {
        if (!_tournamentActive || ProgressiveTournamentActive() || !(WallClock.UtcNow >= _data?.endTime))
            return;
        var machine = SlotMachine.instance!;
        if (VeradunStyleTournamentPoints() && !IsMachineAtRest)
        {
            if (!_joined!.IsOver)
            {
                _joined.Own.score += DiamondsOfFreeSpins;
                PostTournamentScore(true, false);
            }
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
}
