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
        for (int spin = 0; spin < 999; spin++)
            stats.AddSpinResult(wins);
        Assert.Equal((3, 13, 999), (stats._sawSymbolPerReel[0, 2], stats._sawSymbolPerReel.Cast<int>().Sum(), stats._totalFreeSpins));

        stats.AddSpinResult(wins);
        Assert.Equal((1, 0, 0), (stats._currentFileNumber, stats._currentSpinNumber, stats._totalFreeSpins));
    }
}
