/*
 * Feeds a list of server stops to PredefinedReelIndexController and checks that the boards use
 * them in order, five at a time, until too few are left.
 */
namespace Quillmarsh.Game.Tests;

public sealed class ServerStopsTests : IDisposable
{
    /// <summary>
    /// The switch is static and outlives the test, so Dispose turns it off again for the tests that
    /// follow.
    /// </summary>
    public ServerStopsTests() => PredefinedReelIndexController._enableIndexes = true;

    public void Dispose() => PredefinedReelIndexController._enableIndexes = false;

    [Fact]
    public void Boards_stop_where_the_server_says_until_its_stops_are_used_up()
    {
        var theme = TestMachine.Theme(TestMachine.Strips);
        theme._id = "Stops";
        var model = new LoneMachine(theme, withMechanics: false, seed: 1).Model;
        PredefinedReelIndexController.OnSlotMachineLoad(theme);
        Assert.True(model.OutOfServerSpins());
        Assert.True(PredefinedReelIndexController.NeedsPredefinedReelIndexes());

        // Five stops make a board, and the last 6 is left over. -1 leaves its reel where it was, x counts as 0,
        // and what the strips of eight lack wraps round them.
        PredefinedReelIndexController.GotPredefinedReelIndexes([new()
        {
            _themeId = "stops",
            _rawReelIndexesArray = ["3,7,1,0,9,-1,-1,4,-1,-1", "-3,x,8,25,1,6"],
        }]);
        Assert.False(model.OutOfServerSpins());
        // On strips of eight, 9 wraps to 1. In the third board -3 becomes 5, 8 becomes 0 and 25
        // becomes 1.
        Assert.Equal([3, 7, 1, 0, 1], Next(model));
        Assert.Equal([3, 7, 4, 0, 1], Next(model));
        Assert.Equal([5, 0, 0, 1, 1], Next(model));
        Assert.True(model.OutOfServerSpins());
        Assert.True(PredefinedReelIndexController.NeedsPredefinedReelIndexes());
    }

    /// <summary>
    /// OnEndOfSpin moves on to the next stops. The positions are returned as a new array, which
    /// later boards can't change.
    /// </summary>
    private static int[] Next(SlotMachineModel model)
    {
        model.GenerateFinalBoard();
        PredefinedReelIndexController.OnEndOfSpin();
        return [.. model._symbolCollectionManagerModel._lastFinalBoardPositions];
    }
}
