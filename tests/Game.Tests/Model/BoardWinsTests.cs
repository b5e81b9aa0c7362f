using System.Globalization;

namespace Quillmarsh.Game.Tests;

public class BoardWinsTests
{
    // two lines: the middle row, then the top row; each has half of the bet, so it pays half of a value below
    private const string Lines = """
        payline line1 { 2,2,2,2,2 }
        payline line2 { 1,1,1,1,1 }
        symbol_group Fruits: { SA,SB,SC }
        pay 10,50,200 on left 3,4,5 Q
        pay 20,100 on left 3,5 K
        pay 4,40 on left 2,5 W
        pay 6,12,24 on left 3,4,5 Fruits
        pay 2,8 on any 4,5 J

        """;

    private const string Touching = """
        pay 30,60,90,120,150 on left 4,5,6,7,8 Q
        pay 15 on left 4 K
        pay 45 on left 4 W

        """;

    private const string AnyRowFirst = "payline line1 { 2,2,2,2,2 }\n"
        + "pay 2,8 on any 4,5 Q\npay 10,50,200 on left 3,4,5 Q\n";

    private const string TwoWilds = "substitute W = all except EW\nsubstitute EW = all except W\n"
        + "pay 15,30,60 on left 3,4,5 Q\n";

    [Theory]
    // lines: from the left, the longest run that the row pays, one win a line
    [InlineData("Q,E,E Q,E,E Q,E,E Q,E,E T,E,E", "4xQ line2 25")]
    [InlineData("E,Q,E E,Q,E E,T,E E,Q,E E,Q,E", "")]
    [InlineData("E,K,E E,K,E E,K,E E,K,E E,T,E", "3xK line1 10")]
    [InlineData("Q,K,E Q,K,E Q,K,E T,K,E E,K,E", "5xK line1 50; 3xQ line2 5")]
    // a wild stands in, pays by itself, and the better of the two counts
    [InlineData("E,Q,E E,Q,E E,W,E E,Q,E E,K,E", "4xQ line1 25")]
    [InlineData("E,W,E E,W,E E,T,E E,T,E E,N,E", "2xW line1 2")]
    [InlineData("E,W,E E,W,E E,Q,E E,N,E E,N,E", "3xQ line1 5")]
    [InlineData("E,W,E E,W,E E,W,E E,W,E E,W,E", "5xQ line1 100")]
    // a group's symbols mix, and wilds join them
    [InlineData("E,SA,E E,SB,E E,SC,E E,W,E E,T,E", "4xFruits line1 6")]
    // an "any" row counts wherever its symbols lie; below its lowest count it pays nothing
    [InlineData("E,J,E E,T,E E,J,E E,J,E E,J,E", "4xJ line1 1")]
    [InlineData("E,J,E E,T,E E,J,E E,W,E E,J,E", "4xJ line1 1")]
    [InlineData("E,J,E E,J,E E,J,E E,T,E E,N,E", "")]
    // scatters need no line, pay nothing and come first; the experience star needs one only
    [InlineData("S,Q,E E,Q,S E,Q,E S,T,E E,T,E", "3xS scatter 0; 3xQ line1 5")]
    [InlineData("S,T,E E,N,S E,T,E E,T,S0 E,T,E", "1xS0 scatter 0")]
    [InlineData("E,B,E E,B,E E,B,E E,T,E E,T,E", "3xB scatter 0")]
    // ES, the expanding scatter, is no scatter to the rules
    [InlineData("ES,T,E ES,N,E ES,T,E E,T,E E,T,E", "")]
    public void Lines_pay(string board, string expected) => Assert.Equal(expected, Wins(Lines, "lines", board));

    [Theory]
    [InlineData("substitute W = all except Q,W on reel 2,3\n", "E,K,E E,W,E E,K,E E,N,E E,N,E", "3xK line1 10")]
    [InlineData("substitute W = all except Q,W on reel 2,3\n", "E,K,E E,K,E E,K,E E,W,E E,W,E", "3xK line1 10")]
    [InlineData("substitute W = all except Q,W on reel 2,3\n", "E,Q,E E,W,E E,Q,E E,N,E E,N,E", "")]
    [InlineData("substitute EW = all except W\n", "E,K,E E,EW,E E,K,E E,N,E E,N,E", "3xK line1 10")]
    [InlineData("substitute EW = all except W\n", "E,K,E E,W,E E,K,E E,N,E E,N,E", "")]
    public void A_theme_says_what_stands_in(string rule, string board, string expected) =>
        Assert.Equal(expected, Wins(Lines + rule, "lines", board));

    [Theory]
    // 3 x 5 has 243 ways, but by the rules a row's value is for a thirtieth of the bet
    [InlineData("Q,Q,E Q,T,E Q,E,Q T,E,E E,E,E", "3xQ 4ways 1.3333")]
    [InlineData("Q,T,E W,T,E E,Q,N T,T,N E,E,E", "3xQ 1ways 0.3333")]
    [InlineData("Q,T,N W,Q,N E,Q,N T,T,E E,E,J", "3xQ 2ways 0.6667")]
    [InlineData("T,T,T Q,Q,Q Q,Q,Q Q,Q,Q Q,Q,Q", "")]
    [InlineData("Q,T,N T,Q,N T,T,T Q,E,E E,E,E", "")]
    // wilds alone pay once for every symbol that has a row
    [InlineData("W,E,E W,E,E W,T,T J,J,J E,E,E", "3xK 1ways 0.6667; 3xQ 1ways 0.3333")]
    public void Ways_pay(string board, string expected) =>
        Assert.Equal(expected, Wins("pay 10,50 on left 3,4 Q\npay 20,50 on left 3,4 K\n", "ways", board));

    [Fact]
    public void Ways_of_a_four_row_machine_are_worth_a_fortieth()
        => Assert.Equal("3xQ 6ways 6",
            Wins("pay 40 on left 3 Q\n", "ways", "Q,Q,Q,E Q,Q,E,E Q,T,T,T E,E,E,E E,E,E,E", 4, 4, 4, 4, 4));

    [Fact]
    public void A_run_longer_than_the_row_pays_nothing_on_ways()
        => Assert.Equal("", Wins("pay 10,50 on left 3,4 Q\n", "ways", "Q,T,T Q,T,T Q,T,T Q,T,T Q,T,T"));

    [Theory]
    // as with ways, a row's value is for a thirtieth of the bet
    [InlineData("Q,Q,T Q,T,N Q,N,T T,N,T N,T,N", "4xQ island 1")]
    [InlineData("Q,T,T T,Q,N Q,N,T T,Q,N N,T,N", "")]
    [InlineData("Q,T,N Q,N,T W,T,N Q,N,T Q,T,N", "5xQ island 2")]
    [InlineData("W,W,T W,W,N T,N,T N,T,N T,N,T", "4xW island 1.5")]
    [InlineData("K,K,K K,K,N T,N,T N,T,N T,N,T", "")]
    [InlineData("K,K,T K,K,N T,N,T Q,Q,N Q,Q,T", "4xQ island 1; 4xK island 0.5")]
    public void Islands_pay(string board, string expected) => Assert.Equal(expected, Wins(Touching, "islands", board));

    [Theory]
    // a symbol's first row pays, and what only a later one names pays nothing
    [InlineData(AnyRowFirst, "lines", "E,Q,E E,Q,E E,Q,E E,Q,E E,T,E", "4xQ line1 2")]
    [InlineData(AnyRowFirst, "lines", "E,Q,E E,Q,E E,Q,E E,T,E E,T,E", "")]
    [InlineData(AnyRowFirst, "ways", "E,Q,E T,Q,T N,Q,N E,Q,E T,Q,T", "5xQ 1ways 0.2667")]
    // two kinds of wild join on a line, never in a run of ways
    [InlineData(TwoWilds + "payline line1 { 1,1,1,1,1 }", "lines", "Q,T,T W,N,N EW,J,J E,E,E K,K,K", "3xQ line1 15")]
    [InlineData(TwoWilds, "ways", "Q,T,T W,N,N EW,J,J E,E,E K,K,K", "")]
    // on an island the second kind of wild counts beside the island's first cell, but no further
    [InlineData(TwoWilds, "islands", "T,Q,EW N,Q,N T,W,T N,Q,N T,K,T", "5xQ island 2")]
    [InlineData(TwoWilds, "islands", "T,Q,T N,Q,N T,W,T N,Q,N T,EW,T", "4xQ island 1")]
    // wilds that were tried for another symbol are no island of their own
    [InlineData(Touching, "islands", "T,N,T W,W,N W,W,T N,T,N T,N,T", "")]
    // groups have no "any" wins, on the default lines either
    [InlineData("symbol_group Fruits: { SA,SB }\npay 20 on any 3 Fruits", "lines",
        "SA,SA,SA SB,SB,SB SA,SA,SA E,E,E T,T,T", "")]
    public void Odd_rules_that_themes_rely_on(string text, string pay, string board, string expected) =>
        Assert.Equal(expected, Wins(text, pay, board));

    [Theory]
    [InlineData(50, "3xQ line1 0.2")]
    [InlineData(0, "")]
    public void A_minimum_bet_divides_the_pays_and_none_pays_nothing(int minBet, string expected)
    {
        var model = TestMachine.Load(TestMachine.Strips + Lines);
        model._themeConfig!._useMinBet = true;
        model._themeConfig._minBet = minBet;
        Assert.Equal(expected, Describe(model.GetSpinResults(TestMachine.Board("E,Q,E T,Q,E E,Q,E E,T,E E,N,E"))));
    }

    [Fact]
    public void Islands_reach_over_reels_of_different_height()
        // reels touch row by row from the top, so the first reel's Q stands apart
        => Assert.Equal("4xQ island 1", Wins(Touching, "islands", "T,Q N,T,Q T,N,Q,Q T,N,Q N,T", 2, 3, 4, 3, 2));

    [Fact]
    public void A_win_tells_where_a_wild_stood_in()
    {
        var model = TestMachine.Load(TestMachine.Strips + Lines);
        var win = Assert.Single(model.GetSpinResults(TestMachine.Board("E,Q,E E,Q,E E,W,E E,Q,E E,W,E")));
        Assert.Equal((5, 2), (win._count, win.NumActiveSubstitutions(SymbolValue.Hi_Wild)));
        Assert.Equal(1, win._processPaylineData!.NumSubstitutionsOnLeft(SymbolValue.Hi_Wild, 4));
        Assert.Equal([1, 1, 1, 1, 1], win._symbolPositions);
        Assert.StartsWith("5x[Low5] pays 100.00 tag = sr:onleft x1 ", win.ToString());
    }

    [Fact]
    public void Only_the_wilds_that_an_anywhere_win_has_counted_stood_in_for_it()
    {
        var model = TestMachine.Load(TestMachine.Strips + "payline line1 { 2,2,2,2,2 }\npay 2 on any 3 J\n");
        var win = Assert.Single(model.GetSpinResults(TestMachine.Board("E,T,E E,J,E E,J,E E,W,E E,W,E")));
        Assert.Equal(1, win.NumActiveSubstitutions(SymbolValue.Hi_Wild));
    }

    [Theory]
    [InlineData(2, PayoutTable.DetectionMode.OnLeft, SymbolValue.Hi_Wild)]
    [InlineData(3, PayoutTable.DetectionMode.OnLeft, SymbolValue.Low6)]
    [InlineData(5, PayoutTable.DetectionMode.OnAny, SymbolValue.Low4)]
    [InlineData(3, PayoutTable.DetectionMode.OnAny, null)]
    public void The_paytable_knows_its_best_symbol_for_a_count(int count, PayoutTable.DetectionMode mode,
        SymbolValue? best)
    {
        var table = TestMachine.Load(TestMachine.Strips + Lines)._spinResolver._payoutTable;
        Assert.Equal(best, table.GetHighestPayoutWithDetectionMode(count, mode)?._source._symbol);
    }

    [Fact]
    public void A_rule_may_resolve_a_board_of_its_own_without_harm_to_the_one_at_hand()
    {
        var model = TestMachine.Load(TestMachine.Strips + Lines);
        string inner = "";
        model.OnPreProcessSpinResults += (wins, board) =>
        {
            // The inner board comes here too, as a trial.
            if (model._evaluation == BoardEvaluation.None)
                inner = Describe(model.GetSpinResults(TestMachine.Board("K,E,E K,E,E K,E,E E,E,E E,E,E")));
        };
        var outer = model.GetSpinResults(TestMachine.Board("E,Q,E E,Q,E E,Q,E E,T,E E,N,E"));
        Assert.Equal("3xK line2 10", inner);
        Assert.Equal("3xQ line1 5", Describe(outer));
    }

    [Fact]
    public void No_winning_line_is_ruled_out_too_early()
    {
        var model = TestMachine.Load(TestMachine.Strips + Lines + """
            payline line3 { 1,2,3,2,1 }
            payline line4 { 3,2,1,2,3 }
            pay 3,9 on any 3,5 Fruits
            pay 1,5 on left 1,3 SG
            pay 2 on any 2 SG
            substitute W = all except Q,B,S on reel 2,4,5
            substitute EW = all except S
            """);
        var resolver = model._spinResolver;
        var random = new Random(1);
        string[] letters = ["Q", "K", "W", "SA", "SB", "J", "SG", "EW", "S"];
        for (int i = 0; i < 3000; i++)
        {
            var board = TestMachine.Board(string.Join(' ',
                Enumerable.Range(0, 5).Select(_ => string.Join(',', random.GetItems(letters, 3)))));
            model.GetSpinResults(board);
            string quick = Describe(resolver.SelectBestPaylines(resolver._rawSpinResults._paylines));

            resolver._isProcessingResults = true;
            resolver._rawSpinResults._paylines.Clear();
            for (int line = 0; line < resolver._payLines.Count; line++)
                TryEveryRow(resolver, board, line);
            Assert.Equal(Describe(resolver.SelectBestPaylines(resolver._rawSpinResults._paylines)), quick);
        }
    }

    private static void TryEveryRow(SlotMachineSpinResolverModel resolver, SymbolSpriteData[][] board, int line)
    {
        var symbols = resolver._payLines[line].Select((row, reel) => board[reel][row]._symbolValue).ToArray();
        foreach (var row in resolver._payoutTable._payOuts)
        {
            var record = new ProcessPaylineData
            {
                _paylineIndex = line,
                _positions = resolver._payLines[line],
                _originalSymbols = symbols,
                _symbols = [.. symbols],
            };
            for (int count = 1; count <= row._payouts.Length; count++)
            {
                if (row.GetPayout(count) <= 0)
                    continue;
                if (row._detectionMode == PayoutTable.DetectionMode.OnAny)
                    resolver.CheckOnAny(record, row, count);
                else
                    resolver.CheckOnLeft(record, row, count);
            }
        }
    }

    private static string Wins(string text, string pay, string board, params int[] rows) =>
        Describe(TestMachine.Load(TestMachine.Strips + text, pay, rows).GetSpinResults(TestMachine.Board(board)));

    internal static string Describe(List<PaylineResult> wins) => string.Join("; ", wins.Select(win =>
    {
        string symbol = win._isGroupMatch
            ? win._groupName
            : SlotMachineSpinResolverModel.SymbolValueToString(win._symbol);
        string where = win._tag switch
        {
            "sr:scatter" => "scatter",
            "sr:wtp" => $"{win._accumulate}ways",
            "sr:ip" => "island",
            _ => $"line{win._paylineId + 1}",
        };
        return string.Create(CultureInfo.InvariantCulture, $"{win._count}x{symbol} {where} {win._payOut:0.####}");
    }));
}
