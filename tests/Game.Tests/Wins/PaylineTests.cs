/*
 * Tests how the wins of a spin are presented on the reels: the order in which they are animated,
 * and the strokes and shade that come with them. One test feeds hand-made wins to the controller
 * and logs its callbacks as a string; the other plays real spins and counts what is left in the
 * tree.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class PaylineTests : WinsTest
{
    private readonly List<string> _shown = [];

    private static PaylineController Paylines => PaylineController.instance!;
    private static int Lines => Paylines.Node.GetAllBelow<PaylineStroke>().Count;
    private Picture Shade => Machine.Node.GetBelow<DarkSymbolsWhenNotInPaylines>()!._shade!;

    // "A" stands before the number of a win that is shown among all. One by one, a scatter is the last of its round.
    // Without a loop, wins that are shown together stay so.
    [Theory]
    [InlineData(true, true, -1, "A0 A1 A2 0 1 2 done 0 1")]
    [InlineData(false, true, -1, "A0 A1 A2 A0 A1 A2 A0 A1 A2 A0 A1 A2 A0 A1 A2 A0 A1 A2")]
    [InlineData(false, false, -1, "0 1 2 done")]
    [InlineData(true, true, 1, "A0 A1 A2 0 1 done 0 1 0")]
    public void Wins_are_shown_together_and_then_one_by_one(bool loop, bool showAll, int scatter, string expected)
    {
        SitDown();
        // The callbacks write into one shared list, so the place of "done" among the wins is
        // checked too.
        Machine.OnPaylineAnimate += (_, state, index) =>
            _shown.Add(state._phase == PaylineController.Phase.All ? $"A{index}" : $"{index}");
        Paylines.AddDoneShowingResultsCallback(() => _shown.Add("done"), oneTime: false);
        var wins = Enumerable.Range(0, 3).Select(row =>
        {
            var win = new PaylineResult(Model)
            {
                _match = PaylineResultMatchType.InARow,
                _symbol = row == scatter ? SymbolValue.Hi_Scatter : SymbolValue.Low7,
                _count = 3,
            };
            // One row number for each of the five reels, so every win is a straight line on its
            // own row.
            win.SetPositionsFromLine([row, row, row, row, row]);
            return win;
        });
        Paylines.ShowPaylineResults([.. wins], loop, showAll, playFirstSound: true);
        // Steps begin at 0, 1, 2, 3, 4 and 5 animation times, so six fit. In the first case these
        // are all together, 0, 1, 2, 0 and 1. The extra half keeps the end away from a step's
        // edge.
        Game.Wait(5.5 * SlotMachine._paylineAnimTime);
        Assert.Equal(expected, string.Join(' ', _shown));
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("halvenrun", true, 814, 504)]
    [InlineData("ostrelay", false, 740, 560)]
    public void A_win_dims_the_board_until_the_next_spin_and_piles_nothing_up(
        string theme, bool hasLines, float width, float height)
    {
        SitDown(theme);
        Spin(ForcedWinType.Win);
        Game.Until(() => Paylines.IsLive && Shade.Color.A > 0.5f, 3);
        // A machine with lines draws one stroke for each win, and one that pays by ways draws
        // none.
        Assert.Equal(hasLines ? Machine._lastPaylineResults.Count : 0, Lines);
        Assert.Equal(new(width, height), Shade.Size);

        Game.Wait(30);
        // After many rounds of the loop only a few nodes may remain; a growing count would mean
        // that rounds leave theirs behind.
        Assert.InRange(Paylines.Node.ChildCount, 0, 8);

        Spin(ForcedWinType.NoWin);
        Game.Wait(1);
        Assert.Equal((0, 0), (Paylines.Node.ChildCount, Shade.Color.A));
        Game.AssertNoErrors();
    }
}
