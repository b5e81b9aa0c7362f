namespace Quillmarsh.Game.Tests;

public sealed class SequenceTrialTests : PlayedTest
{
    [Fact]
    public void A_developer_tries_out_sequences_and_gets_the_usual_ones_back()
    {
        Game.StartAsAdmin();
        Game.Enter("halvenrun");
        // By turns: those to try out, of which none suits a lost spin, so that it stays plain; a single one for every
        // spin; the usual ones.
        foreach (var expected in (string[])["plain-spin", "scatter-chase", "plain-spin"])
        {
            Game.PressOnPanel("Try out sequences");
            Game.Until(() => Game.IsMachineAtRest && Game.Panel == null);
            Game.Force(ForcedWinType.NoWin);
            Game.PlaySpin();
            Assert.EndsWith(expected, ReelSpinManager.instance!._currentSequence!.Name);
        }
        Game.AssertNoErrors();
    }
}
