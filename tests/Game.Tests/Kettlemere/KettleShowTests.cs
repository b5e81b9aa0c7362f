/*
 * Plays kettlemere in the whole game and checks its show against the model: the thrown wilds, the
 * boiling kettle, and the tea picked for free spins. The constructor enters the machine, so each
 * test begins there. Boards gives what was paid and Cells what is on the screen, and the tests
 * compare them at chosen moments. Two tests go through Leave to see what outlasts a visit to the
 * lobby.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class KettleShowTests : PlayedTest
{
    public KettleShowTests()
    {
        Game.StartAsRegular();
        Game.Enter("kettlemere");
    }

    private SymbolCollectionManagerModel Boards => Machine._model!._symbolCollectionManagerModel;

    /// <summary>
    /// Runs reel by reel, in the same order as the paid board is flattened below, so the two can be
    /// compared cell by cell. It is read anew at each use.
    /// </summary>
    private static ReelSymbol[] Cells => [.. ReelManagerView.instance!._reels.SelectMany(reel => reel._symbolsVisible)];

    [Fact]
    public void The_wins_wait_until_the_reels_show_the_board_that_was_paid()
    {
        var spoon = World.Root.GetAllBelow<CustomSpinAnimation>()[0]._animation!;
        KettlemereFeatures.BoilingOver.Reach(Game);
        // A copy of the values, taken while the wilds still fly, so that the later comparison is
        // with the board of this spin.
        SymbolValue[] paid = [.. Boards._finalBoard.SelectMany(reel => reel).Select(cell => cell._symbolValue)];
        // Only the middle reel's own wilds: those that are thrown have yet to land.
        Assert.Equal((3, true), (Cells.Count(cell => cell._SymbolValue == SymbolValue.Hi_Wild), spoon.Active));

        // The delay holds back the wins. Once it is 0, all wilds must have landed and the spoon
        // must be gone.
        Game.Until(() => Machine._processingDelay == 0);
        Assert.Equal(paid, Cells.Select(cell => cell._SymbolValue));
        Assert.False(spoon.Active);

        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.PressSpin();
        Game.Until(() => spoon.Active);
        // The spin before had hidden these symbols behind the boiling kettle.
        var middleReel = Cells[6..9];
        Assert.All(middleReel, cell => Assert.True(cell._symbolRoot!.Active));
    }

    [Fact]
    public void Leaving_while_wilds_fly_does_not_slow_the_next_machine()
    {
        // Reach stops while the show still delays the wins; the next machine must start with a
        // delay of 0.
        KettlemereFeatures.BoilingOver.Reach(Game);
        Leave();
        Game.Enter("halvenrun");
        Assert.Equal(0, Machine._processingDelay);
    }

    [Fact]
    public void The_picked_tea_is_still_there_after_a_visit_to_the_lobby()
    {
        MachineFeature.FreeSpinsStart.Reach(Game);
        // Free spins that win more of them would spoil the count.
        Machine._model!.OnPostProcessSpinResults += (_, spin, _) => spin._freeSpins = 0;
        // Null until the button exists and can be pressed, so the wait below ends only when a
        // click will count.
        static OptionPickScreenButton? FindFiery() => World.Root.GetAllBelow<OptionPickScreenButton>()
            .Find(tea => tea._pickOptionId == "fiery" && tea.Interactable);
        Game.Until(() => FindFiery() != null);
        Game.Click(FindFiery()!.Node);
        // Leaves once the first free spin has begun, which takes one from the five.
        Game.Until(() => Machine._totalFreeSpins == 1);
        Leave();

        Game.Enter("kettlemere");
        var left = Machine._model!._numFreeSpins;
        var strips = new List<string>();
        // Fiery tea gives five; the next may have begun while the player left.
        Assert.InRange(left, 3, 4);
        // Notes the reel strips of each spin from here on. The names show whether the picked tea
        // is still in force.
        Machine._model!.OnSpinReels += () => strips.Add(Boards.GetReelsConfig()!._reelName);
        Game.PressSpin();
        // The machine may still count as at rest just after the press, so at least one spin must
        // have been noted too.
        Game.TapUntil(() => Game.IsMachineAtRest && strips.Count > 0);
        Game.PlaySpin();
        // With 4 free spins left, the first five names must be four times the fiery strip and then
        // the normal one, from the paid spin that follows.
        Assert.Equal([.. Enumerable.Repeat("fiery_reel", left), "normal"], strips.Take(left + 1));
    }

    private void Leave()
    {
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        Game.UntilBackInLobby();
    }
}
