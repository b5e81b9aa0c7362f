/*
 * Feeds theme texts through TestMachine into a slot machine model and checks what is made of them:
 * the complaints logged, the paylines, payouts, strips and stop weights kept, and the names made
 * from ids. The tests load a text and then read fields of the model's spin resolver or strip
 * collection. Some also evaluate a board, draw a stop or spin, to show that even a faulty or
 * extreme text still plays. The strip test changes flags on one model step by step, so its
 * assertions depend on their order.
 */
namespace Quillmarsh.Game.Tests;

public class ThemeTextTests
{
    /// <summary>
    /// Complaints collects the log while the text loads, and the model that comes out is then
    /// checked for what the readable rows left in it.
    /// </summary>
    [Fact]
    public void Bad_lines_are_named_and_skipped_and_the_rest_plays()
    {
        string text = """
            reel 1: { E,N,x*T,Q }
            reel 2: { E,N,ZZ,Q }
            reel 3: { E,3*N,T,Q }
            reel 4: { E, N, T, Q }
            reel 4: { E,N,T,Q }
            reel 5: { E,N,T,Q }
            payline line1 { 2,2,2,2,2 }
            payline line2 { 2,2,2 }
            payline line3 { 1,1,4,1,1 }
            pay 5,25 on left 3,4,5 Q
            pay 5,25 on left 3,0 Q
            pay 0,0 on left 4,5 Q
            pay 5,25,100 on left 3,4,5 Q
            pay 5 3 K
            substitute W = Q,K
            scatter_symbols x: { S } {2-2}
            pya 5 on left 3 K
            # a remark
            custom_reels_list: missing
            """;
        // Starts as null because the lambda assigns it, and the compiler can't tell that the
        // lambda has run.
        SlotMachineModel? model = null;
        var complaints = TestMachine.Complaints(() => model = TestMachine.Load(text));

        // Assert.Collection fixes number and order. The order follows the kinds of rows and not
        // the text: paylines, pays, scatters, substitutions, strips, the list of named strips, and
        // at last, in text order, whatever nothing recognised.
        Assert.Collection(complaints,
            line => Assert.Equal("A payline doesn't fit the reels: payline line2 { 2,2,2 } (line 8)", line),
            line => Assert.Equal("A payline doesn't fit the reels: payline line3 { 1,1,4,1,1 } (line 9)", line),
            line => Assert.Equal("Payouts data mismatch: 5,25 3,4,5 (line 10)", line),
            line => Assert.Equal("Wrong values (line 11)", line),
            // Every theme has a rule for S from the start, and keeps it.
            line => Assert.Equal("Scatter match already added: Hi_Scatter (line 16)", line),
            line => Assert.Equal("Substitution other then 'all' not supported, use except array instead: Q,K (line 15)", line),
            line => Assert.Equal("Failed to parse: T in x*T  (line 1)", line),
            line => Assert.Equal("Bad symbol value: ZZ (line 2)", line),
            line => Assert.Equal("Failed to parsed named reels: missing (line 19)", line),
            line => Assert.Equal("Not understood: reel 4: { E, N, T, Q } (line 4)", line),
            line => Assert.Equal("Not understood: pay 5 3 K (line 14)", line),
            line => Assert.Equal("Not understood: pya 5 on left 3 K (line 17)", line));
        // Only line1 has five rows that all lie within three visible symbols, so one payline is
        // left of three.
        Assert.Single(model!._spinResolver._payLines);
        // A row that pays nothing, as in line 12, is left out without a complaint.
        Assert.Equal([0, 0, 5, 25, 100], Assert.Single(model._spinResolver._payoutTable._payOuts)._payouts);
        // Without a valid rule of the theme's own, the wild stands for Q as usual.
        Assert.Equal(5,
            Assert.Single(model.GetSpinResults(TestMachine.Board("E,Q,E E,W,E E,Q,E E,N,E E,N,E")))._payOut);
    }

    /// <summary>
    /// The middle row shows Q at each stop of a strip of Q alone, so the win of 7 doesn't depend on
    /// the seed.
    /// </summary>
    [Fact]
    public void A_theme_with_a_strip_too_few_still_spins()
    {
        var theme = TestMachine.Theme("""
            reel 1: { Q,Q,Q }
            reel 2: { Q, Q }
            payline line1 { 2,2,2,2,2 }
            pay 7 on left 5 Q
            """);
        // The blank makes the second strip unreadable, and reels without a strip turn the last one that was read.
        Assert.Equal(7, new LoneMachine(theme, withMechanics: false, seed: 1).Spin());
    }

    /// <summary>
    /// Three cases in turn: two ranges from an include, of which the second replaces the first,
    /// then a payline written in the theme, then a theme without any. Texts count rows from 1 and
    /// the resolver from 0, so 1,1,1,1,1 becomes 0,0,0,0,0.
    /// </summary>
    [Fact]
    public void Paylines_come_from_the_last_included_range_or_the_theme_or_the_default_file()
    {
        // The include and the default paylines are read from the mounted content, so this has to
        // come before the first Load.
        Engine.GameContent.Mount();
        Engine.ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        var lines = TestMachine.Load("""
            include "Paylines.inc"
            payline line_Config3x5_1..line_Config3x5_9
            payline line_Config3x5_4..line_Config3x5_5
            """)._spinResolver._payLines;
        Assert.Equal([[0, 1, 2, 1, 0], [2, 1, 0, 1, 2]], lines);
        Assert.Equal([[0, 0, 0, 0, 0]], TestMachine.Load("payline line1 { 1,1,1,1,1 }")._spinResolver._payLines);
        Assert.Equal(20, TestMachine.Load("pay 5 on left 3 Q")._spinResolver._payLines.Count);
    }

    [Fact]
    public void Weights_belong_to_the_stop_that_shows_their_symbol_in_the_middle()
    {
        // Position 0 holds E with weight 9. It is in the middle at stop 3, so the 9 stands at
        // index 3, and J's 4 from position 3 stands at index 1.
        var resolver = TestMachine.Load("reel 1: { 9*E,N,T,4*J,Q }")._spinResolver;
        // stop 3 shows positions 4, 0 and 1 with one extra row above
        Assert.Equal([1, 4, 1, 9, 1], resolver._reelsOrderWeights[0]);
        // Of several shifts the first that isn't 0 counts.
        var shifted = TestMachine.Load("reel 1: { 9*E,N,T,4*J,Q }\nshiftweights 0\nshiftweights 3")._spinResolver;
        // With a shift of 3, stop 0 takes the weight of position 3, J's 4, and stop 2 that of
        // position 0, E's 9. Without one the distance is 2.
        Assert.Equal([4, 1, 9, 1, 1], shifted._reelsOrderWeights[0]);
    }

    [Fact]
    public void A_stop_may_weigh_as_much_as_a_number_holds()
    {
        // Two weighted stops go in front of the eight plain ones. The weights add up to
        // 2,000,010,009, still below the 2,147,483,647 that an int holds.
        var text = TestMachine.Strips.Replace("reel 1: { ", "reel 1: { 2000000000*T,10001*J,");
        var strips = TestMachine.Load(text)._symbolCollectionManagerModel.GetReelsConfig()!;
        Assert.Equal([10_001, 2_000_000_000], strips._weights[0].Order().TakeLast(2));
        // Beside such a weight the other stops have next to no chance.
        Assert.Equal(strips._weights[0].IndexOf(2_000_000_000), strips.DrawPosition(0));
    }

    /// <summary>
    /// Shows which strips win as the flags pile up: normal, then free once a free spin is counted,
    /// then the special ones, which go before the free ones.
    /// </summary>
    [Fact]
    public void Named_and_free_strips_stay_apart_from_the_normal_ones()
    {
        var model = TestMachine.Load(TestMachine.Strips + """
            free_reel 1: { W,W,W,W }
            free_reel 2: { W,W,W,W }
            free_reel 3: { W,W,W,W }
            free_reel 4: { W,W,W,W }
            free_reel 5: { W,W,W,W }
            custom_reels_list: special_reel, missing
            special_reel 1: { SA,SA,SA,SA }
            special_reel 2: { SA,SA,SA,SA }
            special_reel 3: { SA,SA,SA,SA }
            special_reel 4: { SA,SA,SA,SA }
            special_reel 5: { SA,SA,SA,SA }
            """);
        var generator = model._symbolCollectionManagerModel;
        Assert.Equal("normal", generator.GetReelsConfig()!._reelName);
        // The spin that wins free spins is in their mode already, but still turns the normal strips.
        model._IsFreeSpinningOrWonFreeSpins = true;
        Assert.Equal("normal", generator.GetReelsConfig()!._reelName);
        model._freeSpinCnt = 1;
        Assert.Equal(SymbolValue.Hi_Wild, generator.GetReelsConfig()!._symbols[4][0]);
        generator._useSpecialReels = true;
        Assert.Equal(SymbolValue.Mid7, generator.GetReelsConfig()!._symbols[0][0]);

        // The same model takes a second theme that has only normal strips, so nothing of the first
        // theme's free strips may linger.
        model.SetupForTheme(TestMachine.Theme(TestMachine.Strips));
        Assert.Equal("normal", generator.GetReelsConfig()!._reelName);
        Assert.Null(generator._orderedFreeSpins);
    }

    /// <summary>
    /// The first two rows find the listed name whatever the case of the id. Otherwise a capital
    /// inside the id starts a new word, a blank that is there isn't doubled, and null gives an
    /// empty name.
    /// </summary>
    [Theory]
    [InlineData("smugglersbay", "Smuggler Bay")]
    [InlineData("SmugglerSBay", "Smuggler Bay")]
    [InlineData("highplains", "Highplains")]
    [InlineData("sevenSeas", "Seven Seas")]
    [InlineData("A B", "A B")]
    [InlineData(null, "")]
    public void Ids_make_names_unless_one_is_listed(string? id, string name) =>
        Assert.Equal(name, SlotMachineThemeConfig.GetThemeNameFromId(id));
}
