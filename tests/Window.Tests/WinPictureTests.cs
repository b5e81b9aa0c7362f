/*
 * Draws a plain win, a whole round of free spins and the three tiers of the big win banner, all in
 * one machine. The first two are played as real spins arranged through MachineFeature, while the
 * banner is called directly with made-up amounts. Each part waits until the machine or the banner
 * is done, so that nothing of it shows in the next picture.
 */
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

public class WinPictureTests
{
    [Fact]
    public void Wins_of_every_size_and_a_round_of_free_spins_are_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.StartAsRegular();
        game.Enter("halvenrun");
        MachineFeature.Win.Reach(game);
        Draw("machine", 1.2);
        game.TapUntil(() => game.IsMachineAtRest);

        MachineFeature.FreeSpinsStart.Reach(game);
        Draw("free-spins-start", 3.5);
        game.TapUntil(() => game.Machine._isSpinning && game.Machine._totalFreeSpins == 1);
        // The count is of those played: the first free spin turns already, so it is the second that wins.
        MachineFeature.Win.Arrange(game);
        game.TapUntil(() => game.Machine._isSpinning && game.Machine._totalFreeSpins == 2);
        // The win can only be drawn once the reels have stopped.
        game.Until(() => !game.Machine._isSpinning);
        Draw("win", 1.9);
        game.TapUntil(() => game.Machine._state == SlotMachine.State.FreeSpinsSummary);
        Draw("free-spins-total", 3);
        game.TapUntil(() => game.IsMachineAtRest);

        var banner = BigWinText.instance!;
        // Amounts are multiples of the last bet: at a bet of 3,000, 20 bets make a win of 60,000.
        foreach (var (tier, bets) in ((string, int)[])[("big", 20), ("mega", 45), ("epic", 200)])
        {
            banner.ShowBigWinBigWinCustom(new SpinResultSummary(bets * game.Machine._model!._lastBetAmount));
            game.Wait(1);
            // Makes sure that the amount led to the tier the picture is named after.
            game.Until(() => banner._customBigWin.Placed!.Name == tier);
            Draw(tier + "-win", 1.3);
            banner.HideBigWinMessage(killImmediately: true);
            game.Wait(3);
        }
        game.AssertNoErrors();

        void Draw(string picture, double after)
        {
            game.Wait(after);
            game.Picture(picture);
        }
    }
}
