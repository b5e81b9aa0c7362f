using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class DailyWheelTests : IDisposable
{
    private readonly PlayedGame _game = new() { HasDailyBonus = true };
    private readonly double _coins;

    public DailyWheelTests()
    {
        _game.Start();
        _coins = _game.Record.numCoins;
    }

    private static double Shown => CreditBalance.instanceTotalCredits!._displayedCredits;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_stops_on_the_slice_that_the_record_holds_and_the_balance_learns_of_it_last(bool byBackKey)
    {
        _game.Record.vipPoints = 600;
        _game.Record.lastDayPlayed = DailyGiftController.Today.AddDays(-1);
        var wheel = Open("9,0.5,3,0.5\n1,1,1,1\n5,1")._wheel;
        // Three times the plain bonus, doubled on the second day and tripled by the VIP level.
        const double PRIZE = 3 * 20_000 * 2 * 3;
        Assert.Equal((_coins + PRIZE, _coins), (_game.Record.numCoins, Shown));

        if (byBackKey)
            // until the balance shows the whole prize
            for (var press = 0; press < 200 && DailyGiftController.instance!._totalBonus > Shown - _coins; press++)
                _game.Type(Key.Escape);
        else
        {
            _game.SpinDailyWheel();
            _game.See("<sprite=0> 360,000");
            Assert.Equal((2, PRIZE, _coins), (wheel.SliceAtPointer, wheel.Slices[2].Value, Shown));
            _game.Click("COLLECT");
            _game.Until(() => _game.IsInLobby);
        }
        _game.Wait(3);
        Assert.Equal((_coins + PRIZE, _coins + PRIZE), (_game.Record.numCoins, Shown));
        _game.AssertNoErrors();
    }

    [Fact]
    public void It_can_be_spun_before_the_multipliers_are_through_and_pays_them_all_the_same()
    {
        _game.Record.vipPoints = 600;
        _game.Record.lastDayPlayed = DailyGiftController.Today.AddDays(-1);
        var wheel = Open("9,0.5,3\n1,1,1\n5,1")._wheel;
        _game.Click("SPIN");
        Assert.Equal([1_080_000, 60_000, 360_000], wheel.Slices.Select(slice => slice.Value));
        _game.See("<sprite=0> 360,000", seconds: 14);
    }

    [Fact]
    public void The_first_slice_is_celebrated_as_a_jackpot_before_whoever_waits_goes_on()
    {
        var closings = 0;
        Open("9\n1\n0,0").AddOnCloseCallback(() => closings++);
        for (var frame = 0; !JackpotWinnerDialog.instance.Exists(); frame++)
        {
            Assert.True(frame < 1800, "no jackpot is celebrated");
            // A wheel that is told to close goes on to its next step instead.
            if (UiManager.instance._currentFullScreenWindow is DailyWheelWindow window)
                window.Hide();
            _game.Wait();
        }
        _game.See("COLLECT");
        Assert.Equal(0, closings);
        _game.Click("COLLECT");
        _game.Until(() => _game.IsInLobby);
        _game.Wait(1);
        Assert.Equal((1, _coins + 180_000, _coins + 180_000), (closings, _game.Record.numCoins, Shown));
        Assert.True(UiManager.instance.GetUiButtonStatus() && !UiManager.instance.IsBackdropVisible);
        _game.AssertNoErrors();
    }

    [Fact]
    public void Closed_before_the_spin_it_leaves_the_true_balance()
    {
        Open("9,3\n1,1\n5,0").HideImmediately();
        _game.Wait(1);
        Assert.Equal((_coins + 60_000, true), (Shown, _game.IsInLobby));
    }

    [Theory]
    [InlineData("")]
    [InlineData("9,1\n1,1\n5,2")]
    public void Without_a_good_table_the_lobby_stays_free_and_the_day_is_not_lost(string table)
    {
        TuningDataManager._data!._dailyWheelData = table;
        _game.Record.numSessions = 2;
        UiManager.instance.ShowDailyBonusWindow();
        _game.Wait(3);
        Assert.Equal((true, _coins, "BACK SOON"),
            (_game.IsInLobby, _game.Record.numCoins, DailyGiftController.instance!._button._timerText.Text));

        TuningDataManager._data._dailyWheelData = "9,3\n1,1\n5,0";
        _game.Wait(1);
        _game.Click(DailyGiftController.instance._button.Node);
        Assert.Equal(60_000, _game.SpinDailyWheel());
    }

    [Fact]
    public void Developers_can_count_its_odds_and_have_another_spin()
    {
        Open("9,3,2\n1,1,3\n5,0").HideImmediately();
        var daily = DailyGiftController.instance!;
        daily.TestDailyWheelWeights();
        // A new player's shuffle bag lacks the first slice, and hands out the others exactly by their weights.
        Assert.Contains("Index: 2, Win Count: 750000, Win Rate: 0.75, Prize: 40000", Assert.Single(_game.Errors));

        Assert.False(daily._IsGiftReady);
        daily._nextCollectionTime = ServerTimeManager.GetServerTimeLocal();
        Assert.Equal([true, false], [daily.SetUpWheelDataAndGrantPrize(), daily.SetUpWheelDataAndGrantPrize()]);
    }

    // The table's lines: the slices as multiples of the plain bonus; their weights; and a level with a multiple:
    // below that level nobody wins the first slice, or one with less than that multiple.
    private DailyWheelWindow Open(string table)
    {
        TuningDataManager._data!._dailyWheelData = table;
        // On the first visit there is no wheel yet.
        _game.Record.numSessions = 2;
        _game.Wait(2);
        _game.Click(DailyGiftController.instance!._button.Node);
        return _game.Window<DailyWheelWindow>();
    }
}
