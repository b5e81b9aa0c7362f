/*
 * Tests how reel strips and stops become the cells of a board, for boards that are played, tried
 * out or looked ahead to. Most tests load a small machine whose strips have a known symbol at each
 * position, set or force the stops, and compare strip positions or symbols with worked ones. The
 * model starts a generation and its symbol collection model holds the stops, the visible cells and
 * the hidden ones above and below. Handlers on the generator's events can change stops and symbols
 * along the way.
 */
namespace Quillmarsh.Game.Tests;

public class BoardGenerationTests
{
    // each strip position has a symbol of its own: Low1 to Low7, then Mid1 to Mid5
    private const string Distinct = "{ E,N,T,J,Q,K,A,SG,SF,SE,SD,SC }";

    /// <summary>
    /// All five reels get the same strip. Text after its closing brace, such as a shiftweights
    /// line, is repeated after each reel.
    /// </summary>
    private static SlotMachineModel Load(string strip = Distinct) =>
        TestMachine.Load(string.Concat(Enumerable.Range(1, 5).Select(i => $"reel {i}: {strip}\n"))
            + "payline line1 { 1,1,1,1,1 }\n");

    [Fact]
    public void A_cell_that_a_mechanic_lays_on_a_trial_board_stays_its_own()
    {
        var model = TestMachine.Load(TestMachine.Strips);
        var cell = new SymbolSpriteData(SymbolValue.Xp_Star);
        using var trial = model.MarkEvaluation(BoardEvaluation.Trial);
        model.GenerateFinalBoard();
        // The board now holds this very cell. If the next generation wrote its symbol into it, the
        // mechanic's star would be lost.
        model._symbolCollectionManagerModel.ReplaceExistingSymbolValueInFinalBoard(0, 0, cell);
        model.GenerateFinalBoard();
        Assert.Equal(SymbolValue.Xp_Star, cell._symbolValue);
    }

    [Fact]
    public void A_stop_shows_the_strip_from_its_next_position_on()
    {
        var model = Load();
        var generator = model._symbolCollectionManagerModel;
        generator.OnBeforeBoardGeneration += (stops, phase) => stops![2] = 11;
        model.GenerateFinalBoard();
        // From stop 11 of 12 the next position wraps to 0, so the rows show 0, 1 and 2. The hidden
        // cell above has the stop itself, and the one below has 3.
        Assert.Equal([0, 1, 2], generator._finalBoard[2].Select(cell => cell._reelStripPosition));
        Assert.Equal((11, 3),
            (generator._extraTopSymbols[2][0]._reelStripPosition,
                generator._extraBottomSymbols[2][0]._reelStripPosition));
        Assert.Equal(SymbolValue.Low1, generator._finalBoard[2][0]._symbolValue);
    }

    [Fact]
    public void Locked_reels_keep_their_stop_unless_a_rule_forces_another()
    {
        var model = Load();
        var generator = model._symbolCollectionManagerModel;
        model.GenerateFinalBoard();
        // A copy, because the stops are compared after later generations have run.
        var stops = generator._lastFinalBoardPositions.ToArray();
        Array.Fill(generator._lockedReels, true);
        model.GenerateFinalBoard();
        Assert.Equal(stops, generator._lastFinalBoardPositions);
        // The handler reads stops[0] only when a board is generated. So the expected array may be
        // changed only after that call, or the forced stop would move on twice.
        generator.OnBeforeBoardGeneration += (positions, _) => positions![0] = (stops[0] + 1) % 12;
        model.GenerateFinalBoard();
        stops[0] = (stops[0] + 1) % 12;
        Assert.Equal(stops, generator._lastFinalBoardPositions);
    }

    [Fact]
    public void A_look_ahead_leaves_the_final_board_alone()
    {
        var model = Load();
        var generator = model._symbolCollectionManagerModel;
        model.GenerateFinalBoard();
        var text = model.FinalBoardToString();
        var stops = generator._lastFinalBoardPositions.ToArray();
        var lows = generator.NumFinalBoardSymbols(SymbolValue.Low1);
        var phases = new List<(bool, BoardGenerationPhase)>();
        // A look-ahead still tells the rules that it runs, but passes null for the stops, so a
        // handler has to expect null and cannot move them.
        generator.OnBeforeBoardGeneration += (positions, phase) => phases.Add((positions == null, phase));
        generator.GetSpinResultSummaryForIndexes([11, 11, 11, 11, 11], out var board);
        Assert.Equal(SymbolValue.Low1, board[4][0]._symbolValue);
        Assert.Equal([(true, BoardGenerationPhase.MidOutcome)], phases);
        Assert.Equal((text, lows), (model.FinalBoardToString(), generator.NumFinalBoardSymbols(SymbolValue.Low1)));
        Assert.Equal(stops, generator._lastFinalBoardPositions);
    }

    [Fact]
    public void Special_symbols_become_what_a_rule_says_or_Low7()
    {
        var model = Load("{ SP2,SP2,SP2,SP2 }");
        model.GenerateFinalBoard();
        // Five reels of three rows make 15 cells, so not one special symbol is left on the board.
        Assert.Equal(15, model._symbolCollectionManagerModel.NumFinalBoardSymbols(SymbolValue.Low7));
        model.OnReelSpecialSymbol += (ref symbol) => symbol = SymbolValue.Mid3;
        model.GenerateFinalBoard();
        Assert.Equal(15, model._symbolCollectionManagerModel.NumFinalBoardSymbols(SymbolValue.Mid3));
    }

    [Fact]
    public void Rerolling_ends_even_when_there_is_only_one_stop()
    {
        var model = Load("{ 5*Q,0*Q,0*Q,0*Q }");
        model.GenerateFinalBoard();
        // Only the first stop has any weight, so a forced new one cannot be found. The reroll has
        // to give up and keep the Q.
        model._symbolCollectionManagerModel.RerollReel(1, forceNew: true);
        Assert.Equal(SymbolValue.Low5, model._symbolCollectionManagerModel._finalBoard[1][0]._symbolValue);
    }

    [Fact]
    public void Each_stop_comes_as_often_as_its_weight()
    {
        // A shift by the whole strip leaves each weight beside its symbol.
        var model = Load("{ 2*E,3*N,4*T,J }\nshiftweights 4");
        var generator = model._symbolCollectionManagerModel;
        var seen = new int[4];
        // The weights add up to ten, and every ten draws hand out each stop exactly as often as its own.
        for (int i = 0; i < 30; i++)
            seen[generator.GetRandomPosition(generator.GetReelsConfig()!, 3)]++;
        // Weights 2, 3, 4 and 1 over three rounds of ten draws.
        Assert.Equal([6, 9, 12, 3], seen);
    }

    [Fact]
    public void Tall_symbols_are_cut_from_the_end_of_their_run()
    {
        var theme = TestMachine.Theme("reel 1: { E,SF,SF,SF,SF,SF,Q,W,W,W,W,K }");
        theme._useTallSymbols = true;
        var reels = new LoneMachine(theme, withMechanics: false, seed: 1).Model._symbolCollectionManagerModel._ordered!;
        // Places count down to 0 at the lowest cell. The five SF at 1 to 5 make one tall symbol
        // from 3 to 5, and the first two stay single, marked -1. Of the four wilds at 7 to 10, the
        // first is left over.
        Assert.Equal([-1, -1, -1, 2, 1, 0, -1, -1, 2, 1, 0, -1], reels._tallPositions[0]);

        // a window that begins in the middle of the wilds makes two of them
        reels.UpdateTallPositions(reelId: 0, maxHeight: 3, finalIndex: 9, numVisibleSymbols: 3, ignoredSymbols: []);
        // The cut falls between 8 and 9, so the run of four becomes 7 with 8 and 9 with 10. The
        // height of 2 is noted only at the lowest cell of each.
        Assert.Equal([1, 0, 1, 0, -1], reels._tallPositions[0][7..]);
        Assert.Equal([-1, 2, -1, 2, -1], reels._tallHeights[0][7..]);
    }

    [Fact]
    public void A_trial_board_has_the_tall_symbols_that_the_played_one_will_have()
    {
        var theme = TestMachine.Theme("reel 1: { W,W,E,SF,SF,SF,SF,SF,SF,SF,SF,Q,K,W,W,W,W,W }");
        theme._useTallSymbols = true;
        theme._variableHeightTallSymbols = true;
        var model = new LoneMachine(theme, withMechanics: false, seed: 1).Model;
        var generator = model._symbolCollectionManagerModel;
        // 7 and 18 have no common factor, so 18 turns reach all 18 stops.
        for (int turn = 0; turn < 18; turn++)
        {
            // Each stop once, and none beside the last one.
            var stop = turn * 7 % 18;
            // The trial goes first, so it cannot simply find what the played board has left
            // behind.
            Assert.Equal(CellsAt(stop, BoardEvaluation.Trial), CellsAt(stop, BoardEvaluation.Played));
        }

        (int, int)[] CellsAt(int stop, BoardEvaluation kind)
        {
            using var _ = model.MarkEvaluation(kind);
            generator.SetReelPositionAndGenerateFinalBoardSymbols(0, stop);
            SymbolSpriteData[] cells =
                [.. generator._extraTopSymbols[0], .. generator._finalBoard[0], .. generator._extraBottomSymbols[0]];
            // The values are taken out here, before the next generation can write to the same
            // cells.
            return Array.ConvertAll(cells, cell => (cell._tallSymbolPosition, cell._tallSymbolHeight));
        }
    }

    // A reel fills its three rows, and one cell below them, from the lowest up. So it starts four places beyond the
    // symbol for the top row; and at 0 where the strip lacks the symbol.
    [Theory]
    [InlineData(SymbolValue.Low5, 0, 8)]
    [InlineData(SymbolValue.Low5, 2, 6)]
    [InlineData(SymbolValue.Mid7, 0, 0)]
    public void A_reel_can_start_from_a_symbol_of_its_strip(SymbolValue symbol, int row, int position)
    {
        var model = Load();
        // Low5 is at position 4. For the top row the start is 4 + 4 = 8, and each row further down
        // takes one off, so row 2 gives 6.
        Assert.Equal(position,
            model._symbolCollectionManagerModel.GetStartReelPosition(model.GeneralRnd, 0, symbol, row));
    }

    [Fact]
    public void Stretches_and_jumps_go_round_the_end_of_a_strip()
    {
        var generator = Load()._symbolCollectionManagerModel;
        var below = new SymbolSpriteData(SymbolValue.None);
        // From 10, three cells run over 10, 11 and 0, and come back in reverse. The ref cell gets
        // the one that follows, position 1.
        var stretch = generator._ordered!.GetSymbolsAtPosition(index: 10, reelId: 0, num: 3, ref below);
        Assert.Equal([0, 11, 10], stretch.Select(cell => cell._reelStripPosition));
        Assert.Equal(SymbolValue.Low2, below._symbolValue);

        // The reel starts 5 steps beyond the position given: 9 + 5 = 14, which wraps to 2. Then 2
        // - 27 = -25, and three rounds of 12 bring that to 11.
        generator.SetOrderedReelPos(0, spinTime: 5, blankSymbols: false, overridePos: 9);
        Assert.Equal(2, generator.GetReelPosition(0));
        generator.AdvanceConfigSymbolDifference(0, -27);
        generator.SaveReelPositions();
        Assert.Equal(11, generator._lastFinalBoardPositions[0]);
    }

    [Fact]
    public void Turning_reels_step_through_their_strip()
    {
        var model = Load();
        var reels = model._symbolCollectionManagerModel._ordered!;
        // Forwards, the position falls by one, from 0 round to 11. The step back returns it to 0,
        // and the cell entering at the far end is 0 + 4.
        reels.SetPosition(0, 0);
        Assert.Equal(11, reels.Advance(0, model, backwards: false)._reelStripPosition);
        // Backwards, a cell comes in at the other end of the reel's five: one is hidden above the rows, one below.
        Assert.Equal(4, reels.Advance(0, model, backwards: true)._reelStripPosition);
        Assert.Equal(0, reels._spinningPositions[0]);
    }
}
