/*
 * Plays one machine from the first card until the return to the lobby: plain spins, a quick stop,
 * auto spin, free spins and a big win, and at the end compares the shown balance with the saved
 * one. Force and ForceInTurn settle the results of coming spins. Each part taps on until the
 * machine is at rest, so that the next starts from a known state.
 */
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

public class MachineVisitTests
{
    [Fact]
    public void A_new_player_plays_a_machine_and_leaves_with_the_right_balance()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true };
        game.Start();
        var machine = game.Machine;
        // The first card.
        game.Click(293, 508);
        game.Until(() => machine._themeLoaded && !UiManager.instance._inStateTransition);
        game.Wait(1);
        game.Picture("machine-entered");

        for (var spin = 0; spin < 10; spin++)
            game.PlaySpin();
        game.Picture("machine-after-ten-spins");

        game.Force(ForcedWinType.Win);
        game.PressSpin();
        game.Wait(0.2);
        game.Picture("machine-spinning");
        // Pressed while the reels turn, the button stops them early, which leaves them 0.7 seconds
        // to come to a halt.
        game.PressSpin();
        Assert.True(machine._didQuickStop);
        game.Until(() => !machine._isSpinning, 0.7);
        game.Wait(1.2);
        game.Picture("machine-win");
        game.TapUntil(() => game.IsMachineAtRest);

        var spins = game.Record.numSpins;
        // One condition for each auto spin counted below, since free spins would interrupt the
        // series. If numSpins is 11 here, auto spin is stopped at 14.
        game.ForceInTurn(HasNoFreeSpins, HasNoFreeSpins, HasNoFreeSpins);
        // The spin button, held down, starts auto spin.
        game.Press(1266, 670);
        game.Until(() => machine._isAutoSpinning, 1.5);
        game.Wait(0.2);
        game.Picture("machine-auto-spin");
        game.Release(1266, 670);
        game.TapUntil(() => game.Record.numSpins == spins + 3);
        // During auto spin a press ends the series instead of starting a spin.
        game.PressSpin();
        Assert.False(machine._isAutoSpinning);
        game.TapUntil(() => game.IsMachineAtRest);

        game.Force(ForcedWinType.Scatter);
        game.PressSpin();
        // A reel creeps when it may bring the third scatter.
        game.Until(() => ReelSpinManager.instance!._reelSpinInfos.Exists(Creeps));
        game.Wait(0.5);
        game.Picture("machine-hope");
        game.TapUntil(() => machine._totalFreeSpins == 3);
        game.Picture("machine-free-spins");
        game.TapUntil(() => game.IsMachineAtRest);

        game.Force(ForcedWinType.BigWin);
        game.PressSpin();
        game.Until(() => BigWinText.instance!._isBlockingFlow);
        game.Wait(2);
        game.Picture("machine-big-win");
        game.TapUntil(() => game.IsMachineAtRest);

        game.Click(LobbyTopBar.instance!._backButton!.Node);
        game.UntilBackInLobby();
        game.Wait(1);
        game.Picture("machine-left");
        // The bar rounds to whole coins.
        Assert.Equal(game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits, 0.51);
        game.AssertNoErrors();

        static bool HasNoFreeSpins(SpinResultSummary spin) => spin._freeSpins == 0;

        // Only the first entry of a reel is looked at, and a reel without entries does not creep.
        static bool Creeps(List<ReelSpinInfo> reel) => reel.Count > 0 && reel[0]._movement == ReelSpinMovement.Nudge;
    }
}
