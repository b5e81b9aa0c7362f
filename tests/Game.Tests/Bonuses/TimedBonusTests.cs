/*
 * Plays the lobby's timed chest against clocks that the test moves by hand. The usual path is to
 * start a game, let time pass, click the chest or ask it directly through GetBonus, and then
 * compare the saved record with what the screen shows. A Quit followed by a Start stands for a
 * restart, over which the record must last. Chest can be read only once a game has started, as it
 * comes from a static instance. The test runner makes a new object for each test, so no two tests
 * share a game, and Dispose ends it.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class TimedBonusTests : IDisposable
{
    private readonly PlayedGame _game = new();

    /// <summary>
    /// Looked up at each use, since a reference kept over Quit and Start could belong to the game
    /// that has ended.
    /// </summary>
    private static Bonus Chest => Bonus.instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_first_chest_takes_a_quarter_of_an_hour_on_the_servers_clock_and_a_new_start_does_not_change_that()
    {
        // Seen from a server that is behind, the device's clock was set forward.
        _game.PassTime(TimeSpan.FromDays(-3));
        _game.Start();
        // 840 to 900 seconds are 14 to 15 minutes, so the label begins with "00:1" whether or not
        // the first second has gone.
        Assert.InRange(Chest.SecondsUntilNextBonus(), 840, 900);
        Assert.StartsWith("00:1", Chest._button._timerText.Text);
        var due = _game.Record.bct;
        var coins = _game.Record.numCoins;

        _game.Quit();
        _game.PassTime(TimeSpan.FromMinutes(10));
        _game.Start();
        // The due time must be the old one, not a fresh quarter of an hour. With ten of the
        // fifteen minutes gone, a little under five remain, which the hint tells as "4m".
        Assert.Equal(due, _game.Record.bct, TimeSpan.FromSeconds(1));
        ClickChest();
        _game.Wait(0.5);
        Assert.StartsWith("The chest is full again in 4m ", Chest._button._hint._label.Text);
        Assert.True(_game.IsInLobby);
        _game.Click(Chest._button._hint.Node.GetBelow<SpriteButton>()!.Node);
        _game.Until(() => IAPScreen.instance.Exists());
        Assert.Equal(("collect_hourly_bonus", coins), (IAPScreen._refer, _game.Record.numCoins));

        // Ten and six minutes make sixteen, more than the longest wait of fifteen.
        _game.PassTime(TimeSpan.FromMinutes(6));
        Assert.Equal(BonusButton.State.Ready, Chest._button.Shown);
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_chest_holds_more_for_those_who_return_and_for_VIPs_and_payers_wait_less()
    {
        _game.Start();
        (int Days, int VipPoints, bool Pays, int Amount, int Seconds)[] players =
            [(0, 0, false, 5000, 3600), (3, 0, false, 7500, 3600), (3, 100, true, 9375, 2700)];
        // 7500 is 1.5 times 5000, 9375 is 1.25 times 7500, and 2700 seconds are three quarters of
        // an hour. The payer has to come last, because a purchase stays in the record for later
        // rounds.
        foreach (var (days, vipPoints, pays, amount, seconds) in players)
        {
            _game.Record.daysPlayedInARow = days;
            _game.Record.vipPoints = vipPoints;
            if (pays) _game.Record.purchasedSkus["coin1_99"] = 1;
            // Two hours outlast the longest wait in the table, so the chest is ready in each
            // round.
            _game.PassTime(TimeSpan.FromHours(2));
            var coins = _game.Record.numCoins;

            ClickChest();
            // The record is paid at the click, while the shown balance keeps the old sum until the
            // coins have landed.
            Assert.Equal((coins + amount, coins),
                (_game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits));
            var wait = _game.Record.bct - _game.Record.bcct;
            Assert.Equal(seconds, wait.TotalSeconds);
            _game.Wait(4);
            Assert.Equal(coins + amount, CreditBalance.instanceTotalCredits._displayedCredits);
        }
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_chest_pays_once_despite_a_double_click_and_an_end_in_mid_flight()
    {
        _game.Start();
        _game.PassTime(TimeSpan.FromHours(2));
        var coins = _game.Record.numCoins;
        ClickChest();
        ClickChest();
        Assert.False(Chest.GetBonus(Chest.Node));
        _game.Wait(1.2);
        Assert.True(UiManager.IsInLobby());

        _game.Quit();
        _game.Start();
        // The restart must neither pay again nor lose the coins that were still flying: both sums
        // are up by 5000 once.
        Assert.False(Chest.GetBonus(Chest.Node));
        Assert.Equal((coins + 5000, coins + 5000),
            (_game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits));
    }

    [Fact]
    public void Without_the_servers_time_there_is_no_chest()
    {
        _game.Start();
        // The chest is overdue by an hour and saved that way, so a refusal after the restart can't
        // come from the waiting time.
        _game.Record.bct = WallClock.UtcNow.AddHours(-1);
        DataPersister.instance.SaveData();
        _game.Quit();
        _game.StopServer();

        _game.Launch();
        _game.Until(() => Brain._fullyLoaded);
        _game.Wait(2);
        Assert.False(Chest.GetBonus(Chest.Node));
        Assert.False(DailyGiftController.instance!._IsGiftReady);
    }

    [Fact]
    public void A_clock_set_forward_in_the_game_brings_no_chest_but_a_sleep_of_the_computer_does()
    {
        _game.Start();
        // Only the device's clock jumps ahead here; the server's stays, and the chest must follow
        // the latter.
        WallClock.Source = () => _game.UtcNow.AddHours(2);
        Assert.False(Chest.GetBonus(Chest.Node));
        _game.Wait(1);
        Assert.False(Chest._IsBonusReady);

        // While the computer sleeps, the server's clock and its own go on by two hours.
        _game.PassTimeUnnoticed(TimeSpan.FromHours(2));
        WallClock.Source = () => _game.UtcNow.AddHours(4);
        _game.Until(() => Chest._IsBonusReady, seconds: 5);
    }

    [Fact]
    public void Coins_in_flight_are_not_shown_on_top_of_a_record_that_took_over_meanwhile()
    {
        _game.Start();
        _game.PassTime(TimeSpan.FromHours(2));
        var coins = _game.Record.numCoins;
        // Taken before the click, so this copy lacks the chest's coins. Once it replaces the
        // record, the coins in flight must not be added to the display.
        var theirs = _game.RecordAsServerSendsIt();
        ClickChest();

        UiManager.instance.ResetDataAndLoadSave(theirs, _game.Record.guid, _game.Record.rid);
        _game.Wait(4);
        Assert.Equal((coins, coins), (_game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits));
    }

    private void ClickChest() => _game.Click(60, 725);
}
