/*
 * Gathers the results of a run and prints return, error, hit rate and the sources of the wins.
 * AddBoard is called for each board, paid or free, and sorts its win by kind, while AddPaidSpin is
 * called once per paid spin with the win of its whole series. The caller raises Series itself when
 * free spins begin. Print comes last and needs at least one paid spin, since nearly all figures
 * are divided by their number.
 */
using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>Adds up spins and tells about them; all wins are in bets.</summary>
internal sealed class Statistics
{
    private readonly SortedDictionary<(bool Free, string Kind), double> _byKind = [];
    private readonly SortedDictionary<(string Name, bool Free), long> _features = [];
    private double _sum, _squares, _highest;
    private long _paid, _hits, _freeSpins;

    /// <summary>How often free spins began.</summary>
    public long Series { get; set; }

    /// <summary>Counts one board, paid for or free.</summary>
    public void AddBoard(LoneMachine machine, double won)
    {
        var model = machine.Model;
        // Every type of spin other than Paid counts as free.
        bool free = model._spinType != SlotMachineModel.SpinType.Paid;
        if (free)
            _freeSpins++;
        else if (won > 0)
            _hits++;
        // Sums what can be put down to a source; the rest goes to the theme's rules. Of 5 bets
        // with 2 from the bonus game and 2 from paylines, 1 is left for them.
        double named = machine.BonusGameWin;
        AddWin(free, "bonus game", machine.BonusGameWin);
        foreach (var win in model._currentPaylineResults!)
        {
            if (win._payOut <= 0)
                continue;
            AddWin(free, $"{WinNames.KindOf(win)} {win._count} x {WinNames.SymbolOf(win)}", win._payOut);
            named += win._payOut;
        }
        AddWin(free, "the theme's rules", won - named);
        foreach (var name in FeaturesOf(model, free))
            _features[(name, free)] = _features.GetValueOrDefault((name, free)) + 1;
    }

    /// <summary>Counts a paid spin, with what its free spins won.</summary>
    public void AddPaidSpin(double total)
    {
        _paid++;
        _sum += total;
        // The squares are of whole series, not of boards, so the spread covers the swings that
        // free spins bring.
        _squares += total * total;
        _highest = Math.Max(_highest, total);
    }

    public void Print()
    {
        double mean = _sum / _paid;
        // Mean of the squares less the square of the mean: totals of 0 and 4 give 8 - 4 = 4, and
        // so a spread of 2.
        double variance = _squares / _paid - mean * mean;
        // Rounding can push a variance near 0 slightly below it, and the root would then be NaN.
        double spread = Math.Sqrt(Math.Max(variance, 0));
        Console.WriteLine($"return {100 * mean:0.00} %");
        Console.WriteLine($"error {100 * spread / Math.Sqrt(_paid):0.00} % (one standard deviation, {_paid:N0} spins)");
        var rarity = _hits == 0 ? "" : $", one spin in {(double)_paid / _hits:0.00}";
        Console.WriteLine($"hit rate {100.0 * _hits / _paid:0.00} %{rarity}");
        Console.WriteLine($"spread {spread:0.00} bets, highest win {_highest:N1} bets");
        PrintFreeSpins();
        foreach (var ((name, free), count) in _features)
        {
            // A feature's rarity is measured against spins of its own sort, as free spins may be
            // far fewer than paid ones.
            var spins = free ? _freeSpins : _paid;
            Console.WriteLine($"{name} one {(free ? "free" : "paid")} spin in {(double)spins / count:0.0}");
        }
        PrintKinds(free: false);
        PrintKinds(free: true);
    }

    private void PrintFreeSpins()
    {
        if (Series == 0)
        {
            Console.WriteLine("free spins never");
            return;
        }
        var won = _byKind.Where(entry => entry.Key.Free).Sum(entry => entry.Value);
        Console.WriteLine($"free spins one spin in {(double)_paid / Series:0.0},"
            + $" {(double)_freeSpins / Series:0.0} each time, {won / _freeSpins:0.0} bets each");
    }

    private void PrintKinds(bool free)
    {
        var kinds = _byKind.Where(entry => entry.Key.Free == free).OrderByDescending(entry => entry.Value).ToList();
        if (kinds.Count == 0)
            return;
        // Free wins are also divided by the paid spins, so the paid and free shares add up to the
        // return, apart from the tiny amounts that AddWin drops.
        Console.WriteLine($"{(free ? "free" : "paid")} spins {100 * kinds.Sum(entry => entry.Value) / _paid:0.00} %");
        foreach (var (key, value) in kinds)
            Console.WriteLine($"  {key.Kind,-18}{100 * value / _paid,7:0.00} %");
    }

    private void AddWin(bool free, string kind, double bets)
    {
        // Drops the rounding noise left by subtracting wins. The absolute value lets a negative
        // remainder through, which shows rules that lowered a win.
        if (Math.Abs(bets) > 1e-6)
            _byKind[(free, kind)] = _byKind.GetValueOrDefault((free, kind)) + bets;
    }

    private static IEnumerable<string> FeaturesOf(SlotMachineModel model, bool free)
    {
        // One board can yield several names, each at most once. Free spins won on a paid spin are
        // left out here, since PrintFreeSpins tells how often they begin.
        var summary = model._currentSpinResultSummary!;
        if (free && summary._freeSpins > 0)
            yield return "further free spins";
        if (summary._specialSpins > 0)
            yield return "special spins";
        if (summary._minigamePlays > 0)
            yield return "bonus game";
        // A win on several ways counts only with a factor above their number, as in all figures printed so far.
        if (model._currentPaylineResults!.Exists(win => win._multiplier > win._accumulate))
            yield return "multiplied win";
        var reels = model._customMechanics.OfType<ExpandingSymbols>().SelectMany(rule => rule._symbolsToExpand);
        // One cell that will expand is enough, and empty cells are passed over.
        if (reels.Any(reel => reel.Any(cell => cell?._willExpand == true)))
            yield return "expanded reel";
    }
}
