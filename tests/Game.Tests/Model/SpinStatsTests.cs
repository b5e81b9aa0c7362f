/*
 * Covers three record keepers: the spin statistics with their blocks of a thousand spins, the list
 * of noted boards and the simulated credit balance. Each test fills one of them directly, without
 * playing a machine.
 */
namespace Quillmarsh.Game.Tests;

public class SpinStatsTests
{
    [Fact]
    public void A_block_counts_what_its_tables_have_room_for_and_closes_after_a_thousand_spins()
    {
        var board = TestMachine.Board("BL,S,SP2 S,T,T E,E,E S,T,T T,T,T");
        var wins = TestMachine.Load(TestMachine.Strips).GetSpinResults(board);
        var stats = new SlotMachineSpinStats();
        stats.AddStatsForBoard(board);
        // Stops one short of a thousand, so that the totals can be read before the block closes
        // and clears them.
        for (int spin = 0; spin < 999; spin++)
            stats.AddSpinResult(wins);
        // The blank and SP2 have no row. Free spins are counted by the wins that bring them, here one in each spin.
        var seenOnMiddleReel = stats._sawSymbolPerReel[(int)SymbolValue.Low1 - 1, 2];
        // Of the 15 cells the two without a row drop out, which leaves 13. The middle reel shows
        // Low1 three times.
        Assert.Equal((3, 13, 999),
            (seenOnMiddleReel, stats._sawSymbolPerReel.Cast<int>().Sum(), stats._totalFreeSpins));

        stats.AddSpinResult(wins);
        Assert.Equal((1, 0, 0), (stats._currentFileNumber, stats._currentSpinNumber, stats._totalFreeSpins));
    }

    [Fact]
    public void A_noted_board_keeps_its_symbols_when_the_reels_move_on()
    {
        var board = TestMachine.Board("Q,K W,T,S");
        var notes = new SlotMachineSimulatorBoardTestAsset();
        notes.AddTest(new(board, 500, 100, "a wild"));
        // Changes the live board after it was noted; the note must still say Low5 there.
        board[1][0]._symbolValue = SymbolValue.Low1;
        Assert.Equal(
            [[SymbolValue.Low5, SymbolValue.Low6], [SymbolValue.Hi_Wild, SymbolValue.Low3, SymbolValue.Hi_Scatter]],
            notes._tests[0]._board.Select(reel => reel.s));
    }

    [Fact]
    public void A_simulated_balance_keeps_wins_and_losses_apart()
    {
        var balance = new SimulatorCreditBalanceModel();
        balance.AddCredits(-100, addToView: true);
        balance.AddCredits(250, addToView: true);
        Assert.Equal((250, -100, 150), (balance._creditsWon, balance._creditsLost, balance._balance));
    }
}
