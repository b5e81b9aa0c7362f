/*
 * Tests the rule that locks wild reels during free spins, on a machine model without a played game
 * around it. Offer swaps in a table of weighted choices and restarts the rule. Board then sets the
 * kind of spin, generates a final board and returns the locked reels as digits, so that "23"
 * stands for reels 2 and 3 and an empty text for none. Locks carry over from one Board call to the
 * next, so the order of calls within a test matters.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class StickyWildsTests
{
    private readonly SlotMachineModel _model;
    private readonly CustomStickyWildsFreeSpins _rule;

    public StickyWildsTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.MountWithBundles();
        _model = new LoneMachine(LoneMachine.FindTheme("whalewick")!, withMechanics: true, seed: 1).Model;
        _rule = _model.GetCustomMechanics<CustomStickyWildsFreeSpins>()!;
        // Seeded last, so that the test's draws begin at the same point however many were made
        // while the machine was built.
        Dice.Seed(1);
    }

    private SymbolCollectionManagerModel Boards => _model._symbolCollectionManagerModel;

    [Fact]
    public void Locked_reels_are_wild_and_grow_only_by_choices_that_hold_them()
    {
        Offer((50, []), (30, [2]), (20, [2, 3]), (20, [4]));
        var steps = new SortedSet<string>(StringComparer.Ordinal);
        for (var series = 0; series < 100; series++)
        {
            var before = Board(freeSpin: 1);
            Assert.Equal("", before);
            for (var spin = 2; spin < 8; spin++)
            {
                var now = Board(spin);
                Assert.All(now, reel => Assert.True(IsWild(reel - '0')));
                steps.Add($"{before}>{now}");
                before = now;
            }
            Assert.Equal("", Board(freeSpin: 0));
        }
        // From reel 2 a series may stay or take [2, 3]. No choice holds 2 and 4 together, so "2>4"
        // must not turn up. In ordinal order digits come before '>', which puts "23>23" first.
        Assert.Equal(["23>23", "2>2", "2>23", "4>4", ">", ">2", ">23", ">4"], steps);
    }

    [Fact]
    public void Late_in_a_series_no_change_weighs_less_and_trial_boards_lock_nothing()
    {
        _rule._noChangeSpin = 4;
        // At spin 4 the million for no change counts for nothing and only reel 1 is left to draw;
        // at spin 3 it still stands a million to one.
        _rule._noChangeMod = 0;
        Offer((1_000_000, []), (1, [1]));
        Assert.Equal("", Board(freeSpin: 3));
        using (_model.MarkEvaluation(BoardEvaluation.Trial))
            Assert.Equal("", Board(freeSpin: 4));
        Assert.Equal("1", Board(freeSpin: 4));
        _rule.Unload();
        Assert.False(Boards.HasLockedReels());
    }

    [Fact]
    public void Free_spins_that_go_on_at_a_later_visit_get_their_locked_reels_back()
    {
        Offer((0, []), (1, [1]));
        _model._numFreeSpins = 5;
        Assert.Equal("1", Board(freeSpin: 2));
        _rule.Unload();
        Assert.False(Boards.HasLockedReels());
        _rule.Init(_model);
        Assert.Equal("1", Board(freeSpin: 3));

        // A paid spin forgets them.
        Board(freeSpin: 0);
        // With the weights turned round, reel 1 can't be drawn anew, so a lock here could only be
        // a remembered one.
        Offer((1, []), (0, [1]));
        Assert.Equal("", Board(freeSpin: 2));
    }

    private void Offer(params (int Weight, int[] Reels)[] choices)
    {
        // Unload releases the locks drawn from the former table before Init starts the rule with
        // the new one.
        _rule.Unload();
        _rule._weightsMap = [.. choices.Select(choice => new CustomStickyWildsFreeSpins.Weights
        {
            weight = choice.Weight,
            reels = choice.Reels,
        })];
        _rule.Init(_model);
    }

    private bool IsWild(int reel) =>
        SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(Boards._finalBoard, reel, SymbolValue.Hi_Wild);

    // Draws that free spin's board, or a paid one for 0, and names the locked reels.
    private string Board(int freeSpin)
    {
        _model._IsFreeSpinningOrWonFreeSpins = freeSpin > 0;
        _model._freeSpinCnt = freeSpin;
        _model.GenerateFinalBoard();
        return string.Concat(Enumerable.Range(0, 5).Where(reel => Boards._lockedReels[reel]));
    }
}
