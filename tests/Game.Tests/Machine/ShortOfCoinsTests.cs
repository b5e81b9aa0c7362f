/*
 * Plays the machine through its own buttons with too few coins for the bet, and checks what the
 * player is told. The first scenario runs down one purse step by step: store, hint to lower the
 * bet, last affordable spin, and then the store on each press. Its steps depend on that order,
 * since each one starts from the coins and bet left by the one before. The second checks that free
 * spins turn with an empty purse.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class ShortOfCoinsTests : PlayedTest
{
    private const string LOWER_BET = "Your coins still pay a lower bet. Play on!";
    private const string OUT_OF_COINS = "You're out of coins. Get more now!";

    private UiManagerSlotMachine Controls => Machine._uiManagerSlotMachine!;

    /// <summary>
    /// Single fails unless just one of the two boxes is active, so reading the line also checks
    /// that the texts neither overlap nor both vanish.
    /// </summary>
    private string Line => Assert.Single([Controls._xPaysY!, Controls._youWonX!], box => box.Node.Active).text;

    private bool PointsToMinus =>
        Controls._betMinus!.Node.GetBelow<Animator>()?.Node.Name == "lower bet sign";

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Who_can_pay_a_lower_bet_is_offered_coins_once_and_then_shown_the_way_on(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.StartAsRegular();
        Game.Enter("halvenrun");
        // A win, which the machine goes on describing: the hint must not give way to that.
        Game.Land(SymbolValue.Low7, SymbolValue.Low7, SymbolValue.Low7, SymbolValue.None, SymbolValue.None);
        Game.PlaySpin();
        Game.Record.piggyBankTotal = PiggyBankModel.Capacity;
        // Enough for the lowest bet, once.
        Brain.instance._credits!.AddCredits(1500 - Game.Record.numCoins, addToView: true);

        // The full piggy bank shows its window first, so that has to be hidden before the store
        // can be found.
        Game.PressSpin();
        Game.Window<PiggyBankWindow>().Hide();
        var store = Game.Window<IAPScreen>();
        Assert.Equal("COIN STORE", store._title.Text);
        store.Hide();
        Game.UntilFree();
        foreach (var wait in (double[])[0.2, 8])
        {
            Game.Wait(wait);
            Assert.Equal((LOWER_BET, true), (Line, PointsToMinus));
            Game.PressSpin();
            Game.Wait(1);
            Assert.Null(UiManager.instance._currentFullScreenWindow);
        }

        while (!Model.CanPayBet)
            Game.Click(Controls._betMinus!.Node);
        Game.Wait(0.1);
        // Of the 1500 coins, a bet of 1000 leaves 500, too few for another spin.
        Assert.Equal((1000, false), (Model._currentBetAmount, PointsToMinus));
        // It wishes luck, or goes on about the win.
        Assert.NotEqual(LOWER_BET, Line);
        Game.Deal();
        Game.PlaySpin();

        Assert.Equal((OUT_OF_COINS, false), (Line, PointsToMinus));
        for (var press = 0; press < 2; press++)
        {
            Game.PressSpin();
            Assert.Equal("OUT OF COINS? STOCK UP!", Game.Window<IAPScreen>()._title.Text);
            IAPScreen.instance!.Hide();
            Game.UntilFree();
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void Free_spins_need_no_coins()
    {
        Game.StartAsRegular();
        Game.Enter("halvenrun");
        Game.Deal(0, 1, 2);
        Game.PressSpin();
        Game.TapUntil(() => Machine._totalFreeSpins == 1);
        Game.Deal();
        // The triggering spin is already paid for, so taking the whole balance leaves nothing but
        // the free spins to play with.
        Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        while (Model._numFreeSpins > 0)
        {
            Game.TapUntil(() => !Machine.IsSpinningOrEndOfSpin);
            Assert.NotEqual(OUT_OF_COINS, Line);
            Game.TapUntil(() => Machine._isSpinning);
        }
    }
}
