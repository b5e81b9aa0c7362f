/*
 * Lands one wild on the second reel and checks that it fills the reel with copies, and that the
 * next spin clears them away, whether the reel expands at its own stop or after the last one.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class ExpandingTests : MachineTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_wild_without_a_tall_drawing_fills_its_reel_with_copies_until_the_next_spin(bool afterLastReel)
    {
        var boards = Model._symbolCollectionManagerModel;
        var rule = Model.GetCustomMechanics<ExpandingSymbols>()!;
        // Without a tall drawing the view has to fall back on single copies.
        boards.GetSpriteIdForSymbolId(Hi_Wild)!._expandingSymbolAnimation = null;
        Machine.Node.GetBelow<ExpandingSymbolsView>()!._expandOnReelsStop = afterLastReel;
        // A probability of 1 takes chance out of the expansion.
        rule._expandProbabilityNormal = 1;

        Game.Land(None, Hi_Wild, None, None, None);
        Game.PlaySpin();
        var cells = ReelManagerView.instance!.GetSymbols(1, includeExtra: false)!;
        // The copies are collected now, so that the check after the next spin asks about these
        // very objects.
        var copies = cells
            .Select(cell => cell.Node.GetAllBelow<SymbolAnimation>().Last(art => art._symbolValue == Hi_Wild))
            .ToList();
        Assert.Equal([Hi_Wild, Hi_Wild, Hi_Wild], cells.Select(cell => cell._SymbolValue));

        Game.Land(None, None, None, None, None);
        Game.PlaySpin();
        BareReels.AssertShowsBoard(boards, "the spin after");
        Assert.DoesNotContain(copies, copy => copy.Exists());
        Game.AssertNoErrors();
    }
}
