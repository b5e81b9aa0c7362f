/*
 * Shows what the progressive jackpot stands at and the least bet that can win it. SetData fills
 * the bet labels once and starts Rise on the page, which looks the amount up every two seconds and
 * hands it to the counter, or to the plain label where there is no counter. Switching a page off
 * ends its routines, so Follow is also hooked to the page's enabling and starts Rise afresh when
 * the page is turned to.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The progressive jackpot: its amount, which goes on rising, and the bet that can win it.</summary>
public sealed class LayoutProgressiveTournament : BaseLayout
{
    private const float SECONDS_BETWEEN_LOOKS = 2;

    public Label? jackPotValue;
    public Label? betDetails;
    public Label? betAnte;
    public JackpotCounter? counter;

    private Routine? _rising;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (TournamentDataManager._data is not { } tournament || tournament.key is not { } key)
            return;
        page._onEnabled += Follow;
        Follow();
        var tournaments = TournamentDataManager.instance!;
        var least = tournaments.GetMinBetAmount();
        betDetails?.SetNumber(least + tournaments.GetBetAnteAmount(least, checkBet: true), "Bet ",
            " or higher to be eligible to win the progressive jackpot.");
        // The ante is a fraction: 0.25 reads "25% Ante Bet", and 0 empties the label.
        betAnte?.Text = tournament.betAnte > 0
            ? $"{Math.Round(tournament.betAnte * 100)}% Ante Bet applied to all valid bets.\n"
                + "Wins are not multiplied by Ante Bet."
            : "";

        void Follow()
        {
            // The earlier routine stops first, so that two don't write to one counter.
            _rising?.Stop();
            _rising = page.StartRoutine(Rise(key, tournament.prizePool));
        }
    }

    private IEnumerator Rise(string key, double prizePool)
    {
        // The first amount stands there at once, and the counter rolls to each later one until the next.
        var rollSeconds = 0f;
        while (true)
        {
            // Without a manager, or while its amount is not above 0, the tournament's prize pool
            // is shown.
            var shown = JackpotCounterManager.instance.OrNull()?.GetCounterShowAmount(key) ?? 0;
            var amount = shown > 0 ? shown : prizePool;
            if (counter.Exists())
                counter.SetAmount(amount, rollSeconds);
            else
                jackPotValue?.SetNumber(amount, GameSettings.instance._isBrisbow ? "$" : "");
            yield return Wait.Seconds(SECONDS_BETWEEN_LOOKS);
            rollSeconds = SECONDS_BETWEEN_LOOKS;
        }
    }
}
