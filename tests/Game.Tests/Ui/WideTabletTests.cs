/*
 * Checks for several editions and screen shapes how far the side columns of a cabinet are moved.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class WideTabletTests : PlayedTest
{
    // A wide tablet has at least 3:2, but less than 1.6:1, or in Brisbow 1.74:1. Orvane moves nothing there.
    [Theory]
    [InlineData(GameGeneration.Pellham, 1.5f, 36)]
    [InlineData(GameGeneration.Pellham, 1.7f, 0)]
    [InlineData(GameGeneration.Brisbow, 1.7f, 36)]
    [InlineData(GameGeneration.Brisbow, 4f / 3, 0)]
    [InlineData(GameGeneration.Orvane, 1.5f, 0)]
    public void The_side_columns_of_a_cabinet_move_inwards(GameGeneration edition, float aspect, float inset)
    {
        Game.ChooseEdition(edition);
        // The shape is set while the game starts, before the columns are spawned and placed.
        Game.Start(() => Stage.Aspect = aspect);
        Game.Enter("halvenrun");

        var controls = Assets.Load<Template>("demo/side-columns")!.Spawn().Get<UiManagerSlotMachine>()!;

        // Inwards means opposite signs: an inset of 36 moves the left column to 36 and the right
        // one to -36.
        Assert.Equal((inset, -inset), (controls._leftSideUi!.LocalPosition.X, controls._rightSideUi!.LocalPosition.X));
    }
}
