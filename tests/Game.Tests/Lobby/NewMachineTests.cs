/*
 * Checks the window that opens over a machine when a new level makes Dunescope available.
 * Accepting must lead into Dunescope without a spin on the way, and each other way of closing must
 * leave the current machine ready to spin.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class NewMachineTests : PlayedTest
{
    public NewMachineTests() => Game.Start();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Play_now_leads_into_the_machine_that_the_level_has_opened(bool autoSpins)
    {
        Game.ReachLevel(3);
        // Read after the level is reached, so that a spin started by auto spin while the machines
        // change would raise the count.
        var spins = Game.Record.numSpins;
        Machine.SetAutoSpin(autoSpins);
        Game.Click("PLAY NOW");
        Game.Until(() => Game.IsInMachine && Game.Log.Exists(line => line.Contains("newTheme=dunescope")), 10);
        Game.Wait(1);

        Assert.Equal(spins, Game.Record.numSpins);
        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("later")]
    [InlineData("back")]
    [InlineData("beside")]
    [InlineData("at once")]
    public void Any_other_close_gives_the_reels_back(string close)
    {
        Game.ReachLevel(3);
        Game.See("Dunescope is open and waiting for you.");
        Game.Wait(3);
        // The reels count as spinning while the window is open, and closing it has to end that
        // state.
        Assert.True(Machine.IsSpinningOrEndOfSpin);

        if (close == "later")
            Game.Click("LATER");
        else if (close == "back")
            Game.Type(Key.Escape);
        else if (close == "beside")
            Game.Click(100, 400);
        else
            FullScreenWindow.HideAllWindows();
        Game.Until(() => Game.IsMachineAtRest && !UiManager.instance.IsBackdropVisible, 3);

        Game.PlaySpin();
        Game.AssertNoErrors();
    }
}
