/*
 * Tests that the jackpot counter on a tournament machine overlaps neither the visible symbols, the
 * winner bonus meter nor the praise text. It enters the tournament, shows a praise message, lets a
 * second pass and compares boxes around node positions.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class JackpotPlaceTests : PlayedTest
{
    // These are the machines with a jackpot.
    [Theory]
    [InlineData("luckylantern")]
    [InlineData("kettlemere")]
    [InlineData("whalewick")]
    public void The_counter_covers_no_symbol_nor_the_meter_and_no_word_of_praise_covers_it(string id)
    {
        Game.HasBonuses = true;
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.EnterTournament(id);
        RegularWinMessages.instance!.ShowRandom();
        Game.Wait(1);

        var counter = Machine._uiManagerSlotMachine!._jackpotPos!.GetBelow<JackpotCounter>()!.Node;
        // The X scale serves for both axes, which presumes that the counter is scaled evenly.
        var size = counter.Box!.Size * counter.WorldScale.X;
        // Boxes around two centres overlap when the centres are closer than half the summed sizes
        // on both axes. A counter 200 wide meets a symbol of 120 below a distance of 160; touching
        // edges do not count.
        bool Meets(Node other, float width, float height) =>
            Math.Abs(other.Position.X - counter.Position.X) < (size.X + width) / 2
                && Math.Abs(other.Position.Y - counter.Position.Y) < (size.Y + height) / 2;

        var word = RegularWinMessages.instance._text!;
        Assert.False(Meets(word.Node, word.TextSize.X, word.TextSize.Y));
        Assert.DoesNotContain(ReelManagerView.instance!._reels.SelectMany(reel => reel._symbolsVisible),
            cell => Meets(cell.Node, 120, 120));
        var meter = WinnerBonusView.instance.OrNull()?._uiRoot;
        if (meter?.ActiveInTree == true)
            Assert.False(Meets(meter, meter.Box!.Width, meter.Box.Height));
    }
}
