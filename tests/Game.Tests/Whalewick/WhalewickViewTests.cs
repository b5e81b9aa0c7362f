/*
 * Tests what the Whalewick machine shows on screen against what its model has decided. The first
 * test feeds generated boards straight to bare reels and checks the tall pictures. The others
 * enter the machine in a played game, force or reach a certain outcome, and look at the scene at
 * set moments, so their waits are part of what they check. Local functions such as Land and
 * Scenery search the scene anew at each call, which lets a test compare before and after.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class WhalewickViewTests
{
    [Fact]
    public void Every_stack_in_the_window_is_one_picture_of_just_its_height()
    {
        using var reels = new BareReels("whalewick");
        var model = reels.Game.Machine._model!;
        var boards = model._symbolCollectionManagerModel;
        // An odd number, so that each is played in paid and in free spins.
        var sequences = Array.ConvertAll(["pod", "ebb", "twins", "procession", "whale-sighted", "storm-spin", "ebb"],
            name => Assets.Load<ReelSpinSequence>("whalewick/spins/" + name)!);
        // Collects the pairs of symbol and height met in all rounds, to prove at the end that
        // chance has brought each of them.
        var seen = new HashSet<(SymbolValue, int)>();
        for (var round = 0; round < 600; round++)
        {
            model._isFreeSpinningOrWonFreeSpins = round % 2 == 1;
            model._freeSpinCnt = 1;
            // Draws again until the board has at least three cells that belong to tall symbols, so
            // that no round is spent on a board with hardly any.
            do
                model.GenerateFinalBoard();
            while (boards._finalBoard.Sum(reel => reel.Count(cell => cell._tallSymbolPosition >= 0)) < 3);
            reels.PlayAndCompare(sequences[round % sequences.Length]);
            for (var reel = 0; reel < 5; reel++)
                foreach (var stack in Stacks(ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)!))
                {
                    // Just one cell of a stack carries the picture, and it must sit at the middle
                    // of them all: for two cells at heights 0 and 100, that is 50, give or take 1.
                    var art = Assert.Single(stack, cell => cell._AttachedTallSymbol.Exists())._AttachedTallSymbol!;
                    Assert.Equal(stack.Average(cell => cell.Node.Position.Y), art.Node.Position.Y, 1f);
                    Assert.All(stack, cell => Assert.Equal(stack.Length, cell._TallSymbolHeight));
                    seen.Add((stack[0]._SymbolValue, stack.Length));
                }
        }
        // Whales and lighthouses, each two, three and four cells high.
        Assert.Equal(6, seen.Count);
        reels.Game.AssertNoErrors();

        // Two or more equal cells below each other, of a symbol that has tall art.
        static List<ReelSymbol[]> Stacks(ReelSymbol[] cells)
        {
            var stacks = new List<ReelSymbol[]>();
            var start = 0;
            // Runs one step past the last cell, so that a stack that reaches the window's edge is
            // closed too. For whale, whale, other, the run 0..2 is added at end = 2, and the
            // single cell left over at end = 3 is dropped.
            for (var end = 1; end <= cells.Length; end++)
            {
                var symbol = cells[start]._SymbolValue;
                if (end < cells.Length && cells[end]._SymbolValue == symbol)
                    continue;
                // The "or" belongs to the pattern, so the demand for more than one cell holds for
                // both symbols.
                if (end - start > 1 && symbol is SymbolValue.Mid7 or SymbolValue.Hi_Wild)
                    stacks.Add(cells[start..end]);
                start = end;
            }
            return stacks;
        }
    }

    [Fact]
    public void Land_rises_under_the_winning_cells_and_sinks_with_the_next_spin()
    {
        using var game = Entered();
        MachineFeature.Win.Reach(game);
        game.Wait(1.1);
        var won = game.Machine._lastPaylineResults
            .SelectMany(win => win._reelPositions.Zip(win._symbolPositions,
                (reel, row) => ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row]))
            .Select(cell => PlayedGame.PlaceOf(cell.Node));
        // Plates and cells are different nodes, so their places are compared. Sets are used
        // because a cell may belong to several winning lines but has one place.
        Assert.Equal(won.ToHashSet(), Land().Select(plate => PlayedGame.PlaceOf(plate.Node)).ToHashSet());
        game.TapUntil(() => game.IsMachineAtRest);
        game.PressSpin();
        game.Wait(0.5);
        Assert.Empty(Land());

        List<IslandPlate> Land() =>
            game.Machine.Node.GetAllBelow<IslandPlate>().FindAll(plate => plate._land!.Node.Active);
    }

    [Fact]
    public void Only_a_whole_whale_is_greeted_and_its_storm_takes_its_chains_with_it()
    {
        const int bottomRow = 3;
        using var game = Entered();
        var machine = game.Machine;
        var greeted = new List<(int Row, bool SharesMask)>();
        var boards = machine._model!._symbolCollectionManagerModel;
        // Listens from before the first spin, so that a greeting for the incomplete whale would be
        // noted as well. The mask ids tell whether the animation is clipped by the same mask as
        // the whale's own picture.
        SymbolLandAnimation.instance!.OnAnimationCreated += (made, cell) =>
        {
            var mask = made.Get<MaskedAnimation>()!._masks[0];
            greeted.Add((cell._SymbolVisibleId, mask._uniqueId == cell._AttachedTallSymbol!._mask!._uniqueId));
        };
        // Only three of a whale's four cells.
        game.Force(spin => spin._freeSpins == 0 && boards.NumSymbolOnFinalReel(2, [SymbolValue.Mid7]) == 3);
        game.PlaySpin();
        Assert.Empty(greeted);
        Assert.Equal((true, false, 0), Scenery());

        MachineFeatures.Of("whalewick").Single(feature => feature.Name == "lighthouse").Reach(game);
        Assert.Equal((bottomRow, true), greeted[0]);
        // One chain is expected for each locked reel. The next line rules out that both counts are
        // merely zero.
        Assert.Equal((false, true, boards.LockedReelsCount()), Scenery());
        Assert.True(boards.HasLockedReels());

        game.TapUntil(() => game.IsMachineAtRest);
        game.Wait(1);
        Assert.Equal((true, false, 0), Scenery());
        game.Force(ForcedWinType.NoWin);
        game.PlaySpin();
        // Looks at the reels on screen, not at the model, since a reel that stayed locked there
        // would not turn in the paid spin.
        Assert.DoesNotContain(ReelManagerView.instance!._reels, reel => reel.IsLocked());
        game.AssertNoErrors();

        (bool Calm, bool Storm, int Chains) Scenery() => (machine.Node.Find("bg")!.Active,
            machine.Node.Find("fs_bg")!.Active,
            machine.Node.GetAllBelow<Animator>().Count(animator => animator.Node.Name == "chain"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_lighthouse_rises_from_below_into_its_place(bool stopsEarly)
    {
        const int windowHeight = 560;
        using var game = Entered();
        var machine = game.Machine;
        var boards = game.Machine._model!._symbolCollectionManagerModel;
        WhalewickFeatures.RaiseLighthouse(game);
        game.PressSpin();
        game.TapUntil(boards.HasLockedReels);
        // The first locked reel is enough. TapUntil has returned only once there is one, so the
        // index can't be -1.
        var reel = Array.IndexOf(boards._lockedReels, true);
        var hasStopped = false;
        // Once set, the flag stays set, whichever reels stop afterwards.
        machine.OnReelStop += stopped => hasStopped |= stopped == reel;
        game.Wait(0.4);
        if (stopsEarly)
            game.PressSpin();

        game.Until(() => hasStopped);
        var cells = ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)!;
        // Checked at the very moment the reel stops: the symbols must still be a whole window's
        // height below their places, or the lighthouse would be seen before it rises. After 1.2
        // seconds they must have arrived at exactly 0.
        Assert.All(cells, cell => Assert.True(cell._symbolRoot!.LocalPosition.Y <= -windowHeight));
        game.Wait(1.2);
        Assert.All(cells,
            cell => Assert.Equal((true, 0), (cell._symbolRoot!.Active, cell._symbolRoot.LocalPosition.Y)));
        game.AssertNoErrors();
    }

    /// <summary>
    /// The caller owns the game and must dispose of it.
    /// </summary>
    private static PlayedGame Entered()
    {
        var game = new PlayedGame();
        game.StartAsRegular();
        game.Enter("whalewick");
        return game;
    }
}
