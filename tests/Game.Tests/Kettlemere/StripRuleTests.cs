/*
 * Checks the rules that change what a machine's strips show or pay: mystery symbols, wilds thrown
 * beside a full reel, strips swapped by name and plays for bonus symbols. The tests write five
 * strips as text with Strips, turn them into a model, hand it the rule objects and read the board
 * through Draw; the one on bonus symbols scores a written board instead. The strips hold so few
 * symbols that the effect of a rule can be read straight from the cells.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class StripRuleTests
{
    private const string Pays = "payline line1 { 1,1,1,1,1 }\npay 2,6,20 on left 3,4,5 Q\n";

    /// <summary>
    /// A rule reads symbol, replacement, weight. In the first case SP1 becomes SP2 and SP2 becomes
    /// W, so the strips of SP1 show W.
    /// </summary>
    [Theory]
    [InlineData("SP1 SP2 1, SP2 W 1", Hi_Wild)]
    // SP2 is listed first, so it is a wild already when SP1 follows it.
    [InlineData("SP2 SP3 1; SP1 SP2 1; SP3 W 1", Hi_Wild)]
    // A second step is not taken, and Low7 stands for a mystery that stays one.
    [InlineData("SP1 SP2 1; SP2 SP3 1; SP3 W 1", Low7)]
    // Q has no number and is left out, so all are K, which is Low6.
    [InlineData("SP1 K 2 SP1 Q", Low6)]
    public void A_mystery_symbol_follows_another_for_one_step(string text, SymbolValue shown)
    {
        var rule = new CustomSymbolReplacement { _SymbolReplacementData = new TextAsset(text) };
        Assert.All(Draw(Load("SP1", "SP1", rule)), symbol => Assert.Equal(shown, symbol));
    }

    [Fact]
    public void Each_spin_has_one_replacement_from_the_bag_and_a_replay_keeps_it()
    {
        var model = Load("SP1", "SP1",
            new CustomSymbolReplacement { _SymbolReplacementData = new TextAsset("SP1 K 2 SP1 Q 1") });
        var drawn = new List<SymbolValue>();
        for (var spin = 0; spin < 6; spin++)
        {
            // Single fails if a board mixes K and Q, since one pick has to serve all the SP1 cells
            // of a spin.
            drawn.Add(Assert.Single(Draw(model).Distinct()));
            // The flag must hold for one draw only: if it stayed set, all six spins would repeat
            // the first and the counts below could not come out.
            model._symbolCollectionManagerModel._replayTrigger = true;
            Assert.Equal(drawn[^1], Draw(model)[0]);
        }
        // Weights 2 and 1 make a bag of three, which six spins empty twice: 4 times K and 2 times
        // Q. Independent random picks would not give fixed counts.
        Assert.Equal((4, 2), (drawn.Count(symbol => symbol == Low6), drawn.Count(symbol => symbol == Low5)));
    }

    [Fact]
    public void A_short_group_leaves_the_other_mystery_symbols_as_they_were()
    {
        // The first group has an entry for SP1 and one for SP2. The second has none for SP2, which
        // then keeps the Mid2 of an earlier spin.
        var rule = new CustomSymbolReplacement
        {
            _useGroupWeights = true,
            _groupWeights =
            [
                new() { weight = 1, replacements = [Mid1, Mid2] },
                new() { weight = 1, replacements = [Mid3] },
            ],
        };
        var model = Load("SP1", "SP2", rule);
        // After two spins both groups have come once.
        Draw(model);
        Draw(model);
        // Cell 0 is on the first reel, which holds SP1, and cell 7 on the third (7 / 3 = 2,
        // counted from 0), which holds SP2.
        var seen = Enumerable.Range(0, 8).Select(_ => Draw(model)).Select(board => (board[0], board[7])).ToHashSet();
        Assert.Equal([(Mid1, Mid2), (Mid3, Mid2)], seen.Order());
    }

    // Each side gets one wild or two, and one more while free spins are left.
    [Theory]
    [InlineData(0, 1)]
    [InlineData(4, 2)]
    public void Wilds_are_thrown_evenly_to_both_sides_of_a_reel_that_was_turned_full(int spinsLeft, int least)
    {
        var thrown = new CustomRandomSymbols();
        var model = Load("S,K,Q,J", "K,W,W,W,Q,J,T,N,E", thrown,
            new CustomReelReposition { executionOrder = 1, _replaceValue = Hi_Wild });
        var boards = model._symbolCollectionManagerModel;
        model._isFreeSpinningOrWonFreeSpins = true;
        model._numFreeSpins = spinsLeft;
        var counts = new SortedSet<int>();
        for (var spin = 0; spin < 200; spin++)
        {
            var board = Draw(model);
            var changes = thrown._changedSymbols.SelectMany(reel => reel).ToArray();
            // Two reels of three cells lie on each side of the middle one.
            var left = board[..6].Count(symbol => symbol == Hi_Wild);
            counts.Add(left);
            // Both sides get the same number and the full reel adds three: 2 on the left make 2 *
            // 2 + 3 = 7. With none thrown the middle reel must show none either, as a single wild
            // in sight would have filled it.
            Assert.Equal(left > 0 ? 2 * left + 3 : 0, boards.NumFinalBoardSymbols(Hi_Wild));
            Assert.Equal(left, board[9..].Count(symbol => symbol == Hi_Wild));
            // The changes run reel by reel like the board, so they compare cell by cell. The
            // middle reel is left out because its wilds come from the other rule.
            Assert.Equal(board.Select((symbol, cell) => symbol == Hi_Wild && cell / 3 != 2),
                changes.Select(change => change != null));
            Assert.DoesNotContain(changes, change => change?._oldValue == Hi_Scatter);

            // A board that is only looked at, with a full reel or without, leaves what the spin has thrown.
            var middleStop = spin % 2 == 0 ? 0 : 5;
            boards.GetSpinResultSummaryForIndexes([0, 0, middleStop, 0, 0], out _);
            Assert.Equal(left > 0, thrown._triggered);
            Assert.Equal(changes, thrown._changedSymbols.SelectMany(reel => reel));
            boards._replayTrigger = true;
            Assert.Equal(board, Draw(model));
        }
        Assert.Equal([0, least, least + 1], counts);
    }

    [Fact]
    public void Paid_spins_keep_a_reel_where_it_stopped()
    {
        var model = Load("K", "K,W,W,W,Q,J", new CustomReelReposition { _replaceValue = Hi_Wild });
        // A reel turned full would show three wilds, so a board with exactly one proves that the
        // reel was left alone.
        Assert.Contains(Enumerable.Range(0, 30), _ => Draw(model).Count(symbol => symbol == Hi_Wild) == 1);
    }

    [Fact]
    public void Named_strips_last_from_the_pick_to_the_last_free_spin()
    {
        var switcher = new CustomNamedReelsSwitcher
        {
            _optionToReels = [new() { _option = "hot", _reelsName = "hot_reel", _freeSpinsCount = 7 }],
        };
        var model = TestMachine.Load(Strips("K", "K")
            + "custom_reels_list: hot_reel\n"
            + Strips("Q", "Q", "hot_")
            + Pays);
        model.CustomMechanicsLoad([switcher]);
        Assert.Equal(["Bad option value : Hot"], TestMachine.Complaints(() => switcher.SetOption("Hot")));

        // The pick comes before the free spins start, because their number and their strips both
        // follow from it.
        switcher.SetOption("hot");
        model.EnableFreeSpinMode();
        Assert.Equal((7, Low5), (model._numFreeSpins, Draw(model)[0]));
        model._numFreeSpins = 0;
        model.DisableFreeSpinMode();
        Assert.Equal(Low6, Draw(model)[0]);
    }

    [Theory]
    [InlineData("B,K,K B,K,K B,K,K K,K,K K,K,K", 0)]
    [InlineData("B,K,K B,K,K B,K,K B,K,K K,K,K", 2)]
    // Five are not listed, and bring one play as usual.
    [InlineData("B,K,K B,K,K B,K,K B,K,K B,K,K", 1)]
    public void Bonus_symbols_give_the_plays_that_are_listed(string text, int plays)
    {
        var model = Load("K", "K", new CustomBonusGamePlays
        {
            _playsMap = [new() { scatters = 3, plays = 0 }, new() { scatters = 4, plays = 2 }],
        });
        var board = TestMachine.Board(text);
        Assert.Equal(plays, model.GetSpinResultSummary(model.GetSpinResults(board), board)._minigamePlays);
    }

    /// <summary>
    /// Reel 3 gets the middle strip and the other four the side strip. With "hot_" as the name a
    /// line reads "hot_reel 3: { Q }".
    /// </summary>
    private static string Strips(string sides, string middle, string name = "") =>
        string.Concat(Enumerable.Range(1, 5)
            .Select(reel => $"{name}reel {reel}: {{ {(reel == 3 ? middle : sides)} }}\n"));

    private static SlotMachineModel Load(string sides, string middle, params CustomMechanics[] rules)
    {
        var model = TestMachine.Load(Strips(sides, middle) + Pays);
        model.CustomMechanicsLoad([.. rules]);
        return model;
    }

    /// <summary>
    /// Flattens the board reel by reel, three cells each, so cell n is on reel n / 3 and a range
    /// such as [..6] cuts out whole reels.
    /// </summary>
    private static SymbolValue[] Draw(SlotMachineModel model)
    {
        model.GenerateFinalBoard();
        return [.. model._symbolCollectionManagerModel._finalBoard.SelectMany(reel => reel)
            .Select(cell => cell._symbolValue)];
    }
}
