/*
 * Fills the labels once from the running tournament, not from the data passed in, so the prize
 * pool doesn't move while the page is open; without a tournament the labels stay as they were.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tournament on this machine: its prize pool, and who takes part.</summary>
public sealed class LayoutTournament : BaseLayout
{
    public Label? jackPotValue;
    public Label? betDetails;
    public Label? betLevel;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (TournamentDataManager._data is not { } tournament)
            return;
        jackPotValue?.SetNumber(tournament.prizePool);
        betDetails?.SetNumber(TournamentDataManager.instance!.GetMinBetAmount(), "Bet ",
            " or higher to gain BONUS diamonds.");
        betLevel?.SetNumber(tournament.GetLockLevel(), "Must be level ", " to join.");
    }
}
