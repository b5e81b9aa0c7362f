using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class MechanicsTests
{
    private const string Lines = TestMachine.Strips + """
        payline line1 { 1,1,1,1,1 }
        pay 1,2,4 on left 3,4,5 Q
        pay 1,2,4 on left 3,4,5 W

        """;

    private sealed class Recorder(string name, List<string> calls, bool draws = false) : CustomMechanics
    {
        protected override void Init()
        {
            calls.Add("init " + name);
            if (draws)
                _ = _model.SecureRnd;
        }

        public override void LateInit() => calls.Add("late " + name);
        public override void Unload() => calls.Add("unload " + name);
    }

    [Fact]
    public void Mechanics_start_and_leave_in_their_order()
    {
        var model = TestMachine.Load(Lines);
        var calls = new List<string>();
        model.CustomMechanicsLoad([
            new Recorder("c", calls) { executionOrder = 20 },
            new Recorder("a", calls) { executionOrder = 5 },
            new Recorder("b", calls) { executionOrder = 10 }]);
        model.CustomMechanicsUnload();
        Assert.Equal(
            ["init a", "init b", "init c", "late a", "late b", "late c", "unload a", "unload b", "unload c"], calls);
    }

    [Fact]
    public void A_mechanic_that_draws_too_early_fails_and_spins_go_on()
    {
        var model = TestMachine.Load(Lines);
        var failure = Assert.Throws<InvalidOperationException>(() =>
            model.CustomMechanicsLoad([new Recorder("a", [], draws: true)]));
        Assert.Equal("_secureRnd is locked, but someone tries to get it!", failure.Message);
        model.GenerateAndApplyFinalBoard();
    }

    [Theory]
    [InlineData(3, false, 10)]
    [InlineData(4, false, 25)]
    // more scatters than the table knows give what they give without it: 5, and 1 for each beyond the third
    [InlineData(11, false, 13)]
    // while free spins run, a win gives as many as are left, here 7, and 2 more
    [InlineData(3, true, 9)]
    public void The_table_decides_how_many_free_spins_come(int scatters, bool inFreeSpins, int expected)
    {
        var model = TestMachine.Load(Lines);
        model.CustomMechanicsLoad([new CustomFreeSpins
        {
            _doubleAmountDuringFreeSpins = true,
            _useRetriggerMod = true,
            _retriggerMod = 2,
        }]);
        model._IsFreeSpinningOrWonFreeSpins = inFreeSpins;
        model._numFreeSpins = 7;
        var win = new PaylineResult(model, PaylineResultMatchType.Scatter, SymbolValue.Hi_Scatter,
            scatters, isGroupMatch: false, groupName: "", matchPositionStart: 0, numWays: 1);
        win.SetPositionsFromList([.. Enumerable.Range(0, scatters).Select(i => new SymbolPosition(i % 5, i / 5))]);
        Assert.Equal(expected,
            model.GetSpinResultSummary([win], model._symbolCollectionManagerModel._finalBoard)._freeSpins);
    }

    [Fact]
    public void An_expanding_symbol_fills_its_reel_and_only_that()
    {
        // Whichever cells of the second reel are drawn, one of the three is a wild.
        var model = TestMachine.Load(Lines.Replace("reel 2: { E,N,T,J,Q,K,A,SG }", "reel 2: { W,N,T,W,Q,T,W,A,N }"));
        var rule = new ExpandingSymbols
        {
            _expandingSymbols = [SymbolValue.Hi_Wild],
            _expandAtOnce = false,
            _expandProbabilityNormal = 1,
        };
        model.CustomMechanicsLoad([rule]);
        model.GenerateFinalBoard();
        var board = model._symbolCollectionManagerModel._finalBoard;
        Assert.True(SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(board, 1, SymbolValue.Hi_Wild));
        Assert.Single(rule._symbolsToExpand[1], slot => slot == new SymbolToExpand(SymbolValue.Hi_Wild, true));
        Assert.All(rule._symbolsToExpand.Where((_, reel) => reel != 1),
            reel => Assert.All(reel, slot => Assert.Null(slot)));

        // A board that is only tried changes nothing that the views read.
        var played = rule._symbolsToExpand;
        model._symbolCollectionManagerModel.GetSpinResultSummaryForIndexes([0, 0, 0, 0, 0], out _);
        Assert.Same(played, rule._symbolsToExpand);
    }

    [Fact]
    public void A_picked_option_decides_the_multiplier_and_the_spins_of_a_retrigger()
    {
        var model = TestMachine.Load(Lines);
        var pick = new FreeSpinsWithMultipliers { executionOrder = 2 };
        // An option goes by its number of spins: wilds multiply by 2 in that of 25, by 8 in that of 13.
        model.CustomMechanicsLoad([pick, new WildsMultiplier { _configWeights = new TextAsset("25:2-1\n13:8-1") }]);
        var board = TestMachine.Board("Q,E,N W,T,J Q,E,N T,J,K T,A,E");
        model._symbolCollectionManagerModel._finalBoard = board;
        double Pays() => model.GetSpinResults(board).Sum(win => win._payOut);

        pick.SetStartingOption(FreeSpinsWithMultipliers.Multipliers.x8x10x15);
        Assert.Equal((13, 1), (model._numFreeSpins, Pays()));
        model.EnableFreeSpinMode();
        Assert.Equal(8, Pays());

        var scatters = new PaylineResult(model, PaylineResultMatchType.Scatter,
            SymbolValue.Hi_Scatter, count: 3, isGroupMatch: false, groupName: "", matchPositionStart: 0, numWays: 1);
        scatters.SetPositionsFromList([new SymbolPosition(0, 0), new(1, 0), new(2, 0)]);
        Assert.Equal(13, model.GetSpinResultSummary([scatters], board)._freeSpins);
    }

    [Theory]
    // wilds multiply by 3 where a theme sets no other number
    [InlineData(false, 3)]
    [InlineData(true, 6)]
    public void Free_spins_multiply_once_more_what_the_wilds_have_multiplied(bool inFreeSpins, int factor)
    {
        var model = TestMachine.Load(Lines);
        model.CustomMechanicsLoad([
            new ConsistentWildMultipliers { executionOrder = 2, _extraFreeSpinsMultiplier = 2 },
            new WildsMultiplier { _multiplierLogic = WildsMultiplier.MultiplierLogic.ConstantMultiplier }]);
        model._IsFreeSpinningOrWonFreeSpins = inFreeSpins;
        var board = TestMachine.Board("Q,E,N W,T,J Q,E,N T,J,K T,A,E");
        model._symbolCollectionManagerModel._finalBoard = board;
        var win = Assert.Single(model.GetSpinResults(board));
        Assert.Equal((factor, factor), (win._payOut, win._multiplier));
    }

    [Theory]
    [InlineData("Q Q Q T T", 1)]
    [InlineData("Q Q Q Q T", 10)]
    [InlineData("Q Q Q Q Q", 28)]
    public void A_symbol_may_be_multiplied_by_its_count(string top, int pays)
    {
        var model = TestMachine.Load(Lines);
        model.CustomMechanicsLoad([new CustomMulitpliers
        {
            _symbols =
            [
                new()
                {
                    _symbol = SymbolValue.Low5,
                    _payoutDependsOnSymbolNumber = true,
                    _payoutMultiplierX4 = 5,
                    _payoutMultiplierX5 = 7,
                },
            ],
        }]);
        var board = TestMachine.Board(string.Join(' ', top.Split(' ').Select(symbol => symbol + ",E,N")));
        Assert.Equal(pays, Assert.Single(model.GetSpinResults(board))._payOut);
    }

    [Theory]
    // one multiplier for all wilds: once, or for each wild when they stack
    [InlineData("lines", false, false, "Q W W Q T", 6)]
    [InlineData("lines", true, false, "Q W W Q T", 18)]
    [InlineData("lines", false, false, "Q Q Q Q T", 2)]
    // three wilds are not multiplied themselves, but as queens they are
    [InlineData("lines", false, false, "W W W T T", 3)]
    // each wild with its own: they multiply each other
    [InlineData("lines", false, true, "Q W W Q T", 18)]
    // a wild beyond the match has no part in the win
    [InlineData("lines", false, true, "Q W Q T W", 3)]
    // two ways, one of them through the wild
    [InlineData("ways", false, false, "Q Q,W Q T T", 4)]
    [InlineData("ways", false, true, "Q Q,W Q T T", 4)]
    [InlineData("ways", true, false, "Q Q,W Q,W T T", 16)]
    [InlineData("ways", false, false, "Q Q,W Q,W T T", 10)]
    // two ways through one wild
    [InlineData("ways", false, false, "Q W Q,Q T T", 6)]
    public void Wilds_multiply_the_wins_they_take_part_in(string pay, bool stack, bool individual, string top,
        int expected)
    {
        var model = TestMachine.Load(Lines, pay);
        model.CustomMechanicsLoad([
            new ConsistentWildMultipliers { executionOrder = 2 },
            new WildsMultiplier
            {
                _multiplierLogic = WildsMultiplier.MultiplierLogic.SimpleShuffleBag,
                _mulitiplierGeneration = individual
                    ? WildsMultiplier.MulitiplierGeneration.Individual
                    : WildsMultiplier.MulitiplierGeneration.OneForAll,
                // What is no pair of multiplier and weight is passed over.
                _configWeights = new TextAsset("# all by three\nnonsense\n-1:3-5 7\r\n"),
                _stackMultipliers = stack,
            }]);
        // the cells below hold different symbols, so that they win nothing themselves
        string[] below = ["E,N", "T,J", "E,N", "J,K", "A,E"];
        var board = TestMachine.Board(string.Join(' ',
            top.Split(' ').Select((cells, i) => string.Join(',', $"{cells},{below[i]}".Split(',')[..3]))));
        model._symbolCollectionManagerModel._finalBoard = board;
        // Where all ways pay, the table counts in thirtieths of the bet.
        double unit = pay == "lines" ? 1 : 1 / 30.0;
        var wins = model.GetSpinResults(board);
        Assert.Equal(expected * unit, wins.Sum(win => win._payOut), 9);
        var told = wins.Find(win => win._payOut > 0);
        // Where the ways have different factors, no single one can be told.
        if (pay == "ways" && told?._multiplier > 1)
            Assert.Equal(expected, told._multiplier * told._accumulate);
    }
}
