/*
 * Tests a jackpot meter that grows with each paid spin, moves one step for a spin that shows a
 * tracked symbol, and pays its prize when 30 steps are full. The constructor puts every test into
 * the same theme as a regular player. The tests then force the outcome of the next spin, play it,
 * and compare the meter's data, the record of the player and what the view shows.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class MeterTests : PlayedTest
{
    private const string THEME = "luckylantern";
    /// <summary>
    /// A new meter starts at 8 times the bet of index 0. After a payout it restarts from the bets
    /// played, which here are all the same.
    /// </summary>
    private const int BETS_AT_START = 8;

    public MeterTests()
    {
        Game.StartAsRegular();
        Game.Enter(THEME);
    }

    /// <summary>
    /// Looked up on each read, because a restart in the middle of a test would leave a stored
    /// reference behind.
    /// </summary>
    private PresistentJackpotMechanics Meter => LuckyLanternFeatures.Meter(Game);

    private static PresistentJackpotMechanicsView View => World.Root.GetBelow<PresistentJackpotMechanicsView>()!;

    [Fact]
    public void Paid_spins_count_free_ones_do_not_and_the_meter_outlives_leaving_and_a_restart()
    {
        var start = BETS_AT_START * Model.GetBetAmountForIndex(0);
        var bet = Model.GetBetAmount(false);
        Assert.Equal(start, Meter.Prize);
        SpinSeven();
        // This spin is paid but shows no seven, so it adds to the spins and the prize and not to
        // the steps. The free spins it wins must add nothing, which leaves 1 step, 2 spins and two
        // tenths of a bet.
        Game.Force(spin => spin._freeSpins > 0 && spin._minigamePlays == 0 && !ShowsSeven());
        Game.PlaySpin();
        AssertMeter();

        Game.GoBack();
        Game.Enter(THEME);
        AssertMeter();
        Game.Quit();
        Game.Start();
        Game.Enter(THEME);
        AssertMeter();
        Game.AssertNoErrors();

        void AssertMeter()
        {
            // Each paid spin puts a tenth of its bet into the meter.
            Assert.Equal((1, 2, start + 0.2 * bet), (Meter._data._triggerCount, Meter._data._numSpins, Meter.Prize));
            Assert.Equal(("1/30", 1 / 30f), (View._spinsText!.text, View._progressBarImage!.Fill));
        }
    }

    [Theory]
    [InlineData("collected")]
    [InlineData("the game ends")]
    [InlineData("taken away")]
    public void A_full_meter_pays_once_whatever_becomes_of_its_window(string first)
    {
        var bet = Model.GetBetAmount(false);
        // The balance expected once the filling spin is paid for and before any prize.
        var coins = Game.Record.numCoins - bet;
        LuckyLanternFeatures.FillMeter(Game);
        Game.PressSpin();
        var window = Game.Window<WinnerBonusRewardScreen>();
        if (first != "collected")
        {
            // Either way the window goes without being collected. The prize must not be paid then,
            // and the window must return after the next spin, which costs another bet.
            if (first == "the game ends")
                Restart();
            else
                window.HideImmediately();
            Game.Until(() => Game.IsMachineAtRest);
            Game.Wait(1);
            Assert.Equal(coins, Game.Record.numCoins);
            SpinBlank();
            coins -= bet;
            window = Game.Window<WinnerBonusRewardScreen>();
        }

        // Read before the window closes, since collecting sets the prize back to 8 bets.
        var prize = Meter.Prize;
        window.Hide();
        // The second call must not pay again.
        window.Hide();
        Game.Until(() => Game.IsMachineAtRest);
        Assert.Equal((coins + prize, coins + prize, "0/30", BETS_AT_START * bet),
            (Game.Record.numCoins, ShownCoins, View._spinsText!.text, Meter.Prize));

        // A prize already collected must not come back with the stored record: the blank spin only
        // costs its bet.
        Restart();
        SpinBlank();
        Game.Until(() => Game.IsMachineAtRest);
        Assert.Equal(coins + prize - bet, Game.Record.numCoins);
        Game.AssertNoErrors();
    }

    /// <summary>
    /// The first record has no _maxTriggerCount, yet 30 is expected, so that is not taken from the
    /// record. The second cannot be parsed and must give an empty meter at its starting prize.
    /// </summary>
    [Theory]
    [InlineData("""{"_triggerCount":12,"_jackpotValue":4321.5}""", 12, 4321.5)]
    [InlineData("no meter", 0, 0)]
    public void A_record_that_replaces_the_players_brings_its_own_meter(string stored, int steps, double value)
    {
        // Gives the old meter one step, which would show if it leaked into the new record.
        SpinSeven();
        var start = BETS_AT_START * Model.GetBetAmountForIndex(0);
        var record = new PersistedData { persistentJackpot = { [THEME] = stored } };
        PresistentJackpotModel.OnPersistedDataLoaded(record);
        Assert.Equal((steps, 30, value > 0 ? value : start),
            (Meter._data._triggerCount, Meter._data._maxTriggerCount, Meter._data._jackpotValue));

        // It has counted no spin from which a mean bet could be taken.
        Meter.UseNextJackpot();
        Assert.Equal(start,
            HelperMethods.ParseJson<PresistentJackpotModel.Data>(record.persistentJackpot[THEME])!._jackpotValue);
    }

    [Fact]
    public void The_meter_burns_near_the_top_and_its_explanation_goes_by_itself()
    {
        // It burns from 24 of its 30 steps on.
        Meter._data._triggerCount = 22;
        // The first seven makes 23 steps, the second 24.
        SpinSeven();
        Assert.Equal(0, View._fireVfx[0].Count);
        SpinSeven();
        Assert.NotEqual(0, View._fireVfx[0].Count);

        Game.Click(View.Node.Find("info button")!);
        Game.Wait(14);
        Assert.True(View._infoBox!.Active);
        Game.Wait(2);
        Assert.False(View._infoBox.Active);
    }

    private bool ShowsSeven() => Model._symbolCollectionManagerModel._finalBoard
        .Any(reel => reel.Any(cell => Meter._trackedSymbols.Contains(cell._symbolValue)));

    private void SpinSeven()
    {
        LuckyLanternFeatures.ForceSeven(Game);
        Game.PlaySpin();
    }

    /// <summary>
    /// Only presses the button, so callers must wait for rest or for the prize window themselves.
    /// </summary>
    private void SpinBlank()
    {
        Game.Force(spin => !spin._containsAnyWin && !ShowsSeven());
        Game.PressSpin();
    }

    private void Restart()
    {
        Game.Quit();
        Game.Start();
        Game.Enter(THEME);
    }
}
