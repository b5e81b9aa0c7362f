/*
 * Checks on the bare model, without a played game, how lines of mixed symbols, exact counts and
 * multiplying wilds pay. The tests named after Dunescope and its paytable load the real theme and
 * lay a line across the middle row. The others build a small machine with a single payline and
 * hand Wins one rule, so that no other mechanic can add to the result. In both, a line written as
 * letters becomes a board, and the model's spin results are compared with the expected pay, tag or
 * multiplier.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.CustomAnimationsBoardState;
using static Quillmarsh.Game.CustomCombinationPayouts;
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class MixedLineTests
{
    /// <summary>
    /// The payline runs through the first row, which is why Wins puts the line's letters first on
    /// each reel. The closing line break lets a pay rule be appended.
    /// </summary>
    private const string OneLine = TestMachine.Strips
        + "payline line1 { 1,1,1,1,1 }\nsubstitute W = all except W,B,S on reel 1,2,3,4,5\n";

    /// <summary>
    /// xUnit makes a new instance for each case, so component types and content are in place before
    /// any model is loaded.
    /// </summary>
    public MixedLineTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.MountWithBundles();
    }

    // SF is wild on every reel. SE and SC are wild on the middle one alone, and multiply by 2 and 5. W is no wild here.
    [Theory]
    [InlineData("E T N", 2, 1)]
    [InlineData("T T T", 6, 1)]
    [InlineData("E SC N", 10, 5)]
    [InlineData("SF SE SB", 30, 2)]
    [InlineData("SF SC SF", 250, 5)]
    [InlineData("SF SF SF", 1000, 1)]
    [InlineData("SE SA SA", 0, 0)]
    [InlineData("SA W SA", 0, 0)]
    [InlineData("B SF B", 0, 0)]
    public void Dunescope_pays_a_line_once_with_its_wild_s_multiplier(string line, double pay, int multiplier)
    {
        // A win's pay is a share of the whole bet, which is spread over five lines. A share of 0.4
        // times 5 gives the 2 of the first case; rounding takes off what floating point adds.
        const int lines = 5;
        var model = new LoneMachine(LoneMachine.FindTheme("dunescope")!, withMechanics: true, seed: 1).Model;
        // "E T N" becomes "J,E,K J,T,K J,N,K", so the line lies in the middle row between fillers.
        var board = TestMachine.Board(string.Join(' ', line.Split(' ').Select(symbol => $"J,{symbol},K")));
        var wins = model.GetSpinResults(board);
        // Adding the wins up also notes their cells, which are looked at below.
        model.GetSpinResultSummary(wins, board);

        // Both values are sums over the wins, so a line that was paid twice would show up as too
        // much. Without a win both are 0.
        Assert.Equal((pay, multiplier),
            (Math.Round(wins.Sum(win => win._payOut) * lines, 6), wins.Sum(win => win._multiplier)));
        // A paid line marks the middle cell of each reel. The cells above and below must stay
        // unmarked in either case.
        var middleCell = pay > 0 ? WIN : NO_WIN;
        Assert.All(model.GetCustomMechanics<CustomAnimationsBoardState>()!._state,
            reel => Assert.Equal([NO_WIN, middleCell, NO_WIN], reel));
    }

    [Fact]
    public void The_paytable_s_examples_win_as_mixed_bars()
    {
        var model = new LoneMachine(LoneMachine.FindTheme("dunescope")!, withMechanics: true, seed: 1).Model;
        // Each example string is one reel with its cells from top to bottom. Single also demands
        // that the theme has exactly one combination.
        var examples = model.GetCustomMechanics<CustomCombinationPayouts>()!._combinations.Single()._examples;
        // A star marks a cell that the paytable lights.
        var reels = examples.Select(reel => reel.Replace("*", "").Split(' ')).ToList();
        for (var row = 0; row < 3; row++)
        {
            // Takes the cell of this row from each reel and lays them out as the middle line, so
            // the paytable's three rows are tried as three separate lines.
            var board = TestMachine.Board(string.Join(' ', reels.Select(reel => $"J,{reel[row]},K")));
            Assert.Equal("combo:Bars", Assert.Single(model.GetSpinResults(board))._tag);
        }
    }

    // In a line's letters, E is Low1, N is Low2 and A is Low7.
    [Theory]
    [InlineData("E E E E E", 5, false, true)]
    [InlineData("E E E E E", 3, false, false)]
    [InlineData("E W E E N", 5, false, false)]
    [InlineData("W W W W W", 5, false, false)]
    [InlineData("W W W W W", 5, true, true)]
    public void A_pattern_covers_the_whole_line(string line, int groups, bool allowFullWilds, bool pays)
    {
        // Places in _payouts count from one symbol up: three and five both pay 7. So the case with
        // three groups fails for not covering the five reels, not for want of a prize.
        var pattern = new Combination
        {
            _name = "eights",
            _payouts = [0, 0, 7, 0, 7],
            _allowFullWilds = allowFullWilds,
            _symbols = [.. Enumerable.Repeat(new Combination.SymbolGroup { _s = [Low1] }, groups)],
        };
        Assert.Equal(pays ? ["combo:eights"] : [],
            Wins(line, new CustomCombinationPayouts { _combinations = [pattern] }).Select(win => win._tag));
    }

    [Theory]
    [InlineData("A E K N Q", 9)]
    [InlineData("A E E N Q", 0)]
    [InlineData("A E W K Q", 0)]
    public void Counts_must_be_exact(string line, double pay)
    {
        // Two of E or N and one A make three symbols, and the third payout is 9. "A E K N Q" fits;
        // "A E E N Q" has three on the left part; in "A E W K Q" the wild does not fill in for the
        // missing one.
        var counts = new AndCombination
        {
            _name = "pair",
            _payouts = [0, 0, 9],
            _leftPart = new() { _count = 2, _symbols = [Low1, Low2] },
            _rightPart = new() { _count = 1, _symbols = [Low7] },
        };
        Assert.Equal(pay,
            Wins(line, new CustomCombinationPayouts { _andCombinations = [counts] }).Sum(win => win._payOut));
    }

    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 2)]
    public void Two_wilds_multiply_each_other_when_they_stack(bool stack, int multiplier)
    {
        // In "A W W K W" the K ends the win after three cells, so two wilds count and the last
        // does not. Stacked they give 2 × 2 = 4 and pay 40; otherwise 2 and 20.
        var rule = new CustomSubstitutionMultiplier
        {
            _multipliers = [new() { _symbol = Hi_Wild, _multiplier = 2, _stack = stack }],
        };
        var win = Assert.Single(Wins("A W W K W", rule, "pay 10 on left 3 A"));
        Assert.Equal((10.0 * multiplier, multiplier), (win._payOut, win._multiplier));
    }

    private static List<PaylineResult> Wins(string line, CustomMechanics rule, string pays = "")
    {
        var model = TestMachine.Load(OneLine + pays);
        model.CustomMechanicsLoad([rule]);
        var board = TestMachine.Board(string.Join(' ', line.Split(' ').Select(symbol => $"{symbol},J,J")));
        return model.GetSpinResults(board);
    }
}
