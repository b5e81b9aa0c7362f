/*
 * Follows the daily bonus in its chest form from the first visit over days in a row, missed days,
 * restarts and clock changes, and checks the tuning of the daily wheel without playing it. Most
 * tests begin with StartSecondSession, which leaves the bonus window open and uncollected, then
 * collect by click or back key and compare the coins in the record with those noted before. Time
 * is moved by the PlayedGame, so the order of collecting and passing time decides which day a
 * bonus belongs to. The tuning tests call the wheel's parser directly and need no started game.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class DailyBonusTests : IDisposable
{
    private readonly PlayedGame _game = new() { HasDailyBonus = true, HasDailyChest = true };

    private static DailyGiftController Daily => DailyGiftController.instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_player_gets_it_after_the_first_machine_and_only_on_collecting()
    {
        _game.Start();
        _game.Wait(3);
        Assert.True(UiManager.IsInLobby());
        var coins = _game.Record.numCoins;

        // A new player has to visit a machine first; the return to the lobby is what brings the
        // window, and seeing it must not change the coins yet.
        _game.Enter("halvenrun");
        UiManager.instance.ShowLobby();
        _game.See("<sprite=0> 20,000");
        _game.See("Play tomorrow to <color=#F6C453>DOUBLE</color> your Bonus!");
        Assert.Equal(coins, _game.Record.numCoins);

        _game.Click("COLLECT");
        // An impatient second click brings nothing more.
        _game.Click("COLLECT");
        _game.UntilFree();
        _game.Wait(2);
        Assert.Equal((coins + 20_000, coins + 20_000),
            (_game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits));
        Assert.True(UiManager.IsInLobby() && UiManager.instance.GetUiButtonStatus());
        _game.AssertNoErrors();
    }

    [Fact]
    public void It_comes_at_midnight_doubles_on_days_in_a_row_and_starts_over_after_a_missed_day()
    {
        StartSecondSession();
        _game.Click("COLLECT");
        _game.UntilFree();
        // It was noon.
        _game.PassTime(TimeSpan.FromHours(11.9));
        Assert.False(Daily._IsGiftReady);

        // Early on the second day, late on the third and early on the fifth. A day in a row doubles the 20,000, and the
        // VIP level of 600 points triples what there is.
        (double Hours, int VipPoints, int Amount, int DaysInARow)[] days =
            [(0.2, 0, 40_000, 1), (47.5, 600, 120_000, 2), (25, 600, 60_000, 0)];
        // From 23:54 on the first day the steps lead to 00:06 on the second, 23:36 on the third
        // and 00:36 on the fifth day. The bonus goes by calendar days, not by 24 hours. The
        // doubling does not build up: the third day pays 20,000 times 2 times 3, and the fifth,
        // after a gap, 20,000 times 3.
        foreach (var (hours, vipPoints, amount, daysInARow) in days)
        {
            _game.Record.vipPoints = vipPoints;
            _game.PassTime(TimeSpan.FromHours(hours));
            var coins = _game.Record.numCoins;
            _game.Click(Daily._button.Node);
            Assert.Equal((coins + amount, daysInARow), (_game.Record.numCoins, _game.Record.daysPlayedInARow));
            _game.Wait(2.5);
        }
        _game.AssertNoErrors();
    }

    [Fact]
    public void Brisbow_writes_the_VIP_level_in_its_colour()
    {
        _game.ChooseEdition(GameGeneration.Brisbow);
        _game.Start();
        _game.Record.vipPoints = 600;
        _game.Enter("halvenrun");
        UiManager.instance.ShowLobby();

        var heading = _game.Window<DailyHourlyWindow>()._vipLevelBar._heading!;
        var level = Brain.instance._vipManagerModel!.GetCurrentLevel();
        Assert.Equal(VipManagerView.GetTextColorForLevel(level), heading.Color);
        // Guards the check before it, which would prove little if the level's colour were plain
        // white.
        Assert.NotEqual(Color.White, heading.Color);
        _game.Wait(2);
        _game.Click("COLLECT");
        _game.UntilFree();
        _game.AssertNoErrors();
    }

    [Fact]
    public void Its_window_waits_until_the_cards_have_slid_in()
    {
        _game.Start();
        _game.Enter("halvenrun");
        _game.Quit();
        _game.PassTime(TimeSpan.FromDays(1));
        _game.Launch();
        _game.Until(() => UiManager.instance?._currentFullScreenWindow != null);

        // Looked at as soon as a window is found, without a further wait, because by a later
        // moment the loading screen and the slide would be gone in any case.
        Assert.Null(LoadingBackgroundController._instance);
        Assert.Null(_game.Lobby._tileSlideCor);
    }

    [Fact]
    public void An_end_before_collecting_keeps_it_and_one_in_mid_flight_does_not_bring_it_back()
    {
        StartSecondSession();
        var coins = _game.Record.numCoins;
        _game.Quit();
        _game.Start();
        _game.See("<sprite=0> 20,000");
        _game.Click("COLLECT");
        // Half a second leaves the collecting under way when the game ends. The record must hold
        // the coins by then, and the next start must not offer the same day's bonus again.
        _game.Wait(0.5);
        _game.Quit();

        _game.Start();
        _game.Wait(3);
        Assert.True(UiManager.IsInLobby());
        Assert.Equal(coins + 20_000, _game.Record.numCoins);
    }

    [Fact]
    public void The_back_key_collects_and_a_second_press_leaves_nothing_behind()
    {
        StartSecondSession();
        var coins = _game.Record.numCoins;
        var balance = LobbyTopBar.instance._creditBalanceCanvas!;
        var usualLayer = balance.SortingLayer;

        // The first press collects but leaves the window up, with the balance moved to another
        // sorting layer. The second closes it early, and the layer must still be put back, or the
        // balance would go on being drawn in the wrong order.
        _game.Type(Key.Escape);
        Assert.True(DailyHourlyWindow.instance!.Shown());
        Assert.NotEqual(usualLayer, balance.SortingLayer);
        _game.Type(Key.Escape);
        _game.Wait(0.6);
        Assert.False(DailyHourlyWindow.instance.Exists());
        _game.Wait(3);
        Assert.Equal((usualLayer, coins + 20_000), (balance.SortingLayer, _game.Record.numCoins));
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_bonus_that_is_not_due_neither_traps_the_player_in_its_window_nor_locks_the_lobby()
    {
        StartSecondSession();
        var coins = _game.Record.numCoins;
        // Marks today as already taken while the window is open. Closing it must then pay nothing,
        // and asking for the window again must leave the lobby free.
        _game.Record.lastDayPlayed = ServerTimeManager.GetServerTimeLocal().Date;
        _game.Type(Key.Escape);
        _game.UntilFree();

        UiManager.instance.ShowDailyBonusWindow();
        Assert.True(UiManager.IsInLobby());
        Assert.Equal(coins, _game.Record.numCoins);
    }

    // The tuning's lines: what the slices multiply by, the jackpot first; their weights; and below which level nobody
    // wins the jackpot, or less than which multiple.
    [Theory]
    [InlineData("9,1,2\n1,1,2\n0,0", 1, new[] { 0, 1, 2 })]
    [InlineData("9,1,2\n50,50,1\n5,2", 4, new[] { 2 })]
    [InlineData("9,1,2\n1,1,2\n5,2", 5, new[] { 0, 1, 2 })]
    [InlineData("9,1\n1,1\n5,2", 1, null)]
    [InlineData("9,1,2\n1,1\n0,0", 1, null)]
    [InlineData("9,1\n1,0\n0,0", 1, null)]
    [InlineData("9,x\n1,1\n0,0", 1, null)]
    [InlineData("9,1\n1,1\n5", 1, null)]
    public void The_wheel_spares_new_players_its_best_and_worst_and_refuses_bad_tuning(string tuning,
        int level, int[]? winningSlices)
    {
        // At level 4 the tuning with 5,2 in its last line rules out slice 0 as the jackpot and
        // slice 1 because 1 is less than 2, so slice 2 is drawn each time despite its weight of 1
        // against 50 and 50. Level 5 is no longer below 5 and gets all three. With only 9 and 1 as
        // slices nothing would remain for new players, so Parse returns null.
        var wheel = DailyWheel.Parse(tuning);
        var random = new MersenneTwister(1);
        int[]? drawn = wheel == null
            ? null
            : [.. Enumerable.Range(0, 200).Select(_ => wheel.BagFor(level, random).Next()).Distinct().Order()];
        Assert.Equal(winningSlices, drawn);
    }

    /// <summary>
    /// Lines are counted from 1, and each tuning must bring exactly one complaint.
    /// </summary>
    [Theory]
    [InlineData("9,x\n1,1\n0,0", 1)]
    [InlineData("9,1\n1,0\n0,0", 2)]
    [InlineData("9,1\n1,1\n5", 3)]
    public void Bad_tuning_of_the_wheel_is_named_with_its_line(string tuning, int line) =>
        Assert.EndsWith($"_dailyWheelData.txt:{line})",
            Assert.Single(TestMachine.Complaints(() => DailyWheel.Parse(tuning))));

    [Fact]
    public void A_window_that_stood_open_over_midnight_pays_what_it_shows_and_the_next_day_follows()
    {
        StartSecondSession();
        var coins = _game.Record.numCoins;
        // Thirteen hours from noon lead to one in the morning of the next day.
        _game.PassTime(TimeSpan.FromHours(13));

        _game.Click("COLLECT");
        Assert.Equal(coins + 20_000, _game.Record.numCoins);
        // Collecting the old day's 20,000 makes the new day's bonus due at once, and as a second
        // day in a row it pays 40,000, which makes 60,000 together.
        _game.See("2 days in a row");
        _game.Type(Key.Escape);
        Assert.Equal(coins + 60_000, _game.Record.numCoins);
    }

    [Fact]
    public void Its_window_serves_the_timed_bonus_too()
    {
        _game.Start();
        var coins = _game.Record.numCoins;
        new Node("actions").Add<DebugButtonsHandler>().ShowHourlyBonusWindow();
        _game.See("HOURLY BONUS!");
        _game.See("Play tomorrow to <color=#F6C453>1.5x</color> your Bonus!");
        _game.Type(Key.Escape);
        _game.UntilFree();
        Assert.Equal((coins + 5_000, false), (_game.Record.numCoins, Bonus.instance!._IsBonusReady));
    }

    [Fact]
    public void A_bonus_that_was_taken_on_a_clock_far_ahead_keeps_neither_the_day_nor_the_hour_away()
    {
        StartSecondSession();
        _game.ComeBackAfter(TimeSpan.FromDays(30));
        TakeDailyBonus();
        _game.Click(Bonus.instance!.Node);
        _game.Wait(3);
        Assert.Equal((false, false), (Daily._IsGiftReady, Bonus.instance._IsBonusReady));

        // Thirty days ahead and 29 back make one day after the first visit, while the record still
        // holds dates from far ahead. The daily bonus must be there to take all the same.
        _game.ComeBackAfter(TimeSpan.FromDays(-29));
        TakeDailyBonus();
        Assert.False(Daily._IsGiftReady);
        // The timed bonus, last taken on the clock that was ahead, may be at most an hour away and
        // not 29 days.
        Assert.InRange(Bonus.instance!.SecondsUntilNextBonus(), 3_500, 3_600);
    }

    private void TakeDailyBonus()
    {
        // The button comes in last, so the first click only hurries the window.
        _game.Click("COLLECT");
        _game.Click("COLLECT");
        _game.UntilFree();
    }

    /// <summary>
    /// Returns with the daily bonus window open and nothing collected. The session count is saved
    /// before the game ends so that the next start finds it, and it is that start which brings the
    /// window.
    /// </summary>
    private void StartSecondSession()
    {
        _game.Start();
        _game.Record.numSessions = 2;
        DataPersister.instance.SaveData();
        _game.Quit();
        _game.Start();
        _game.See("<sprite=0> 20,000");
    }
}
