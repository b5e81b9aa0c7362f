/*
 * Plays two hundred spins with varying bets and quick stops, and keeps separate accounts of bets,
 * wins and prizes. Handlers on the machine's events add up the wins and check the board, while a
 * routine watches for level prizes. After each spin Expected has to match the record and the
 * display, and at the end a restart has to bring back the same coins.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LongPlayTests
{
    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void Two_hundred_spins_of_a_new_player_account_for_every_coin(string themeId)
    {
        using var game = new PlayedGame();
        game.Start();
        game.Enter(themeId);
        var machine = game.Machine;
        var model = game.Machine._model!;
        // The fixed seed makes the test's own choices the same in every run.
        var whim = new System.Random(11);
        var start = game.Record.numCoins;
        var bets = 0.0;
        var wins = 0.0;
        var levelPrizes = 0.0;
        // The result is already known when a spin starts. Payouts are multiples of the bet, so a
        // payout of 3 at a bet of 500 adds 1500.
        machine.OnSpinStart += () =>
            wins += model._currentPaylineResults!.Sum(win => win._payOut) * model._lastBetAmount;
        machine.OnBeforeReelsStopped += () => BareReels.AssertShowsBoard(model._symbolCollectionManagerModel,
            "spin " + game.Record.numSpins);
        var level = game.Record.xpLevel;
        // Mastery stars pay too: with two stars reached, the coins of the first two goals are
        // added.
        double Expected() => start + wins - bets + levelPrizes
            + MasteryStarsModel.Goals.Take(MasteryStarsModel.GetStars(themeId)).Sum(goal => goal.Coins);
        Brain.instance.StartRoutine(WatchPrizes());

        while (game.Record.numSpins < 200)
        {
            // Higher bets only while the coins are sure to last.
            var isCareful = game.Record.numCoins < 200 * CreditBalance.instanceBetAmount!._displayedCredits;
            var controls = machine._uiManagerSlotMachine!;
            if (isCareful)
                game.Click(controls._betMinus!.Node);
            else if (whim.Next(8) == 0)
                game.Click(controls._betPlus!.Node);
            // Free spins belong to a long play, even where luck brings none.
            if (game.Record.numSpins is >= 100 and < 103 && game.Record.scatterMatches == 0)
                game.Force(ForcedWinType.Scatter);
            // The bet is read after the clicks that may change it and before the press that takes
            // it.
            bets += CreditBalance.instanceBetAmount!._displayedCredits;
            game.PressSpin();
            Assert.True(machine._isSpinning);
            // Three of the four possible numbers lead to a quick stop, and the rest of the spins
            // run their full time.
            if (whim.Next(4) > 0)
            {
                game.Wait(whim.NextDouble() * 0.6);
                game.Type(Key.Space);
            }
            game.TapUntil(() => game.IsMachineAtRest);

            Assert.Equal(Expected(), game.Record.numCoins, 0.01);
            // The display may be off by half a coin from rounding, whereas the record is held to a
            // hundredth.
            Assert.Equal(game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits, 0.51);
        }
        Assert.True(level > 2 && wins > 0);
        game.AssertNoErrors();

        var coins = game.Record.numCoins;
        game.Quit();
        game.Start();
        Assert.Equal(coins, game.Record.numCoins);

        System.Collections.IEnumerator WatchPrizes()
        {
            while (true)
            {
                // Looks once a frame for a changed level and adds only the coin prizes, since
                // other kinds do not alter the balance.
                if (game.Record.xpLevel != level)
                    levelPrizes += Brain.instance._levelUpModel!._prizes
                        .Where(prize => prize._type == TreasurePrizeType.CoinVariableAmount)
                        .Sum(prize => prize._quantity);
                level = game.Record.xpLevel;
                yield return null;
            }
        }
    }
}
