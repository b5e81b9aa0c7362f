/*
 * Collects the outcome of paid spins and prints what jackpots and tournaments add to the return.
 * Add has to be called for the spins before Print, which hands them to Forecast and sums up its
 * outlooks by tournament name. Shares are fractions of the bet and are multiplied by 100 only for
 * printing.
 */
using Quillmarsh.Server;

namespace Quillmarsh.Returns;

/// <summary>Tells what the server's tournaments and jackpots add to a machine's return.</summary>
internal sealed class PrizeReturns
{
    private const int MostSpins = 200_000;

    private readonly List<Forecast.Spin> _spins = [];

    /// <summary>Counts what a paid spin won by itself and in its features, in bets.</summary>
    public void Add(double win, double featureWin, int freeSpins)
    {
        // Keeps the first spins up to the limit and drops later ones, which bounds the memory and
        // the forecast's work in long runs.
        if (_spins.Count < MostSpins)
            _spins.Add(new(win, featureWin, freeSpins));
    }

    public void Print(GameServerOptions server, string theme)
    {
        foreach (var (name, share) in Forecast.JackpotsOf(server, theme))
            Console.WriteLine($"jackpot \"{name}\" adds {100 * share:0.00} %");
        foreach (var tournament in Forecast.TournamentsOf(server, theme, _spins).GroupBy(outlook => outlook.Name))
        {
            // Printed as the least bet, so it relies on Forecast giving each tournament's lowest
            // bet first.
            var lowest = tournament.First();
            var best = tournament.MaxBy(outlook => outlook.Prizes)!;
            // What is paid in diamonds is taken off: prizes of 0.05 with 0.02 in points print as
            // 3.00 %.
            var most = best.Prizes - best.PaidInPoints;
            var least = tournament.Min(outlook => outlook.Prizes - outlook.PaidInPoints);
            Console.WriteLine($"tournament \"{tournament.Key}\" adds {100 * most:0.00} % at most"
                + $" (level {best.Level}, bet {best.Bet:N0}), {100 * least:0.00} % at least");
            Console.WriteLine($"  at its least bet: prizes {100 * lowest.Prizes:0.00} %,"
                + $" upper half in {100 * lowest.UpperHalf:0} % of the rounds, first in {100 * lowest.First:0.0} %");
            if (lowest.PaidInPoints > 0)
                Console.WriteLine($"  features pay diamonds in place of coins: {-100 * lowest.PaidInPoints:0.00} %");
        }
    }
}
