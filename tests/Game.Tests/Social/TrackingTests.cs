/*
 * Follows tracking events from the place where they arise to the server, and checks their fields,
 * their order and how often they arrive. The constructor starts a game for each test, and Dispose
 * ends it. Some tests play the game, while others feed SpinTracking or the tracking classes
 * directly. Sent then flushes the queue, gives it a second to arrive and returns the chosen fields
 * of the matching events as text, with Read turning one event into a line.
 */
using System.Text.Json;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class TrackingTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public TrackingTests() => _game.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Only_numbers_that_a_double_cannot_hold_are_written_as_text()
    {
        // A double holds whole numbers exactly up to 2^53 = 9007199254740992. The next one would
        // be rounded, so it is written in quotes; GetRawText keeps the quotes visible.
        var written = JsonElement.Parse(Protocol.Json.Write(new TrackingEvent
        {
            bet = 1ul << 53,
            win = (1ul << 53) + 1,
        }));
        Assert.Equal(("9007199254740992", "\"9007199254740993\""),
            (written.GetProperty("bet").GetRawText(), written.GetProperty("win").GetRawText()));
    }

    [Fact]
    public void A_played_spin_reaches_the_server_with_the_players_state()
    {
        _game.Enter("halvenrun");
        _game.Type(Key.Space);
        _game.Until(() => _game.Machine.IsSpinningOrEndOfSpin);
        // The bet is taken from the running spin, so the expected text does not depend on the
        // default bet.
        var bet = _game.Machine._model!._lastBetAmount;
        _game.Wait(0.5);
        // A game that is minimised sends its reports at once.
        World.Pause(true);
        World.Pause(false);
        _game.Wait(1);

        var events = _game.EventsOnServer();
        var spin = Assert.Single(events, e => Read(e, "evt") == "spin");
        // With a single spin the coins spent equal the bet, which is why it stands here twice; the
        // last two numbers are level 1 and two unlocked themes.
        Assert.Equal($"play none 1 {bet} {bet} halvenrun {_game.Record.guid} 1 2",
            Read(spin, "cat", "sub1", "spins", "bet", "coin_sink", "machine", "playerGuid", "level", "themesUnlocked"));
        Assert.Matches(@"^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ$", Read(spin, "date"));
        // The event has these two, but not for the server.
        Assert.False(spin.TryGetProperty("mmpName", out _) || spin.TryGetProperty("dev", out _));
        Assert.Single(events, e => Read(e, "cat", "sub3", "sub6") == "ftue halvenrun Spin1");
        // Made before the player had a guid.
        Assert.Single(events,
            e => Read(e, "sub1", "playerGuid", "AndroidId") == $"startup_time {_game.Record.guid} {_game.DeviceId}");
    }

    [Theory]
    [InlineData(true, "success")]
    [InlineData(false, "fail")]
    public void A_record_from_the_server_is_reported_by_what_became_of_it(bool isWhole, string outcome)
    {
        var json = SaveFiles.Serialize(new PersistedData { guid = _game.Record.guid, xpLevel = 1 });
        // A downloaded save is its checksum followed by the JSON. The checksum of another text
        // makes the save look damaged, and that must be reported as a failure.
        var checksum = Protocol.SimpleHash.Checksum(isWhole ? json : "another");
        DataPersister.instance.ReplaceDataWithDownloadedSave(checksum + json, _game.Record.guid,
            expectedRandomId: 0, cb: null);
        // Nothing here asks for sending, so the wait leaves time for the game to send by itself.
        _game.Wait(40);
        Assert.Single(_game.EventsOnServer(), e => Read(e, "sub1", "sub6") == "cloud_sync " + outcome);
    }

    [Fact]
    public void Each_day_that_the_player_comes_is_reported_though_the_clock_was_once_ahead()
    {
        // Counted from the first start, the game is opened on days 0, 30, 1 and 2. Day 1 lies
        // before the day last reported and must still count, which makes four reports.
        foreach (var days in (int[])[30, -29, 1])
        {
            _game.ComeBackAfter(TimeSpan.FromDays(days));
            // The first save of a day reports it.
            DataPersister.instance.SaveData();
            _game.Wait(40);
        }
        Assert.Equal(4, _game.EventsOnServer().Count(e => Read(e, "sub6") == "DAU"));
    }

    [Fact]
    public void Spins_are_summed_until_there_are_twenty_or_something_changes()
    {
        _game.Enter("halvenrun");
        var sums = new SpinTracking();
        // Spins 0, 10 and 20 win 100 each. The first twenty spins make one report with 2 wins, 200
        // coins won and 20 × 5000 = 100000 spent; the other seven hold 1 win and 35000 spent.
        for (var spin = 0; spin < 27; spin++)
            sums.AddSpinResult(5000, new SpinResultSummary(spin % 10 == 0 ? 100 : 0));
        // The new bet closes the sum of seven. The three spins from here on differ from one
        // another in being forced or in their tournament, so they are not added together.
        sums.AddSpinResult(10_000, new SpinResultSummary { _freeSpins = 8 });
        sums.AddSpinResult(10_000, new SpinResultSummary(300) { _forcedResult = "big" });
        sums.AddSpinResult(10_000, new SpinResultSummary { _tournamentKey = "a-pj-1", _tournamentPoints = 4 });
        sums.AddFeatureWin(new(TrackingEventCategory.play, TrackingEventType.feature_win));

        // Free spins count as a win, though of no coins.
        Assert.Equal(["5000 20 2 200 100000  ", "5000 7 1 100 35000  ", "10000 1 1 0 10000  ",
            "10000 1 1 300 10000 big ", "10000 1 0 0 10000  progressive"],
            Sent("evt", "spin", "bet", "spins", "wins", "coin_source", "coin_sink", "is_forced", "tournament"));
        // The old bet stands in val and the new one in bet; the later spins at 10000 must not
        // report a change again.
        Assert.Single(Sent("evt", "change_bet", "val", "bet"), "5000 10000");
    }

    [Fact]
    public void A_large_win_tells_how_many_spins_have_passed_since_the_last_as_large()
    {
        _game.Enter("halvenrun");
        var sums = new SpinTracking();
        // At a bet of 10, the win of 49 is below five bets and tells nothing. 230 is 23 bets, told
        // as 20 after 3 spins, and 50 is told as 5, two spins later. 1000 is the first of forty
        // bets or more, so its wait of 6 runs from the start, past the smaller wins; 400 follows 1
        // spin after it.
        foreach (var win in (double[])[0, 49, 230, 0, 50, 1000, 400])
            sums.AddWinFrequency(betAmount: 10, win);
        // Wins are told in steps of five bets, and from forty on as forty.
        Assert.Equal(["20 3", "5 2", "40 6", "40 1"], Sent("evt", "win_freq", "win_multiple", "spins"));
    }

    [Fact]
    public void The_spin_that_wins_free_spins_counts_once_in_the_wait_for_a_large_win()
    {
        _game.Enter("halvenrun");
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.Until(() => _game.Machine.IsFreeSpinning);
        // The scatter spin and this added win make two spins. Were the scatter spin counted again
        // when its free spins begin, the report would say 3.
        _game.Machine._spinTracking.AddWinFrequency(betAmount: 10, winAmt: 400);

        Assert.Equal(["40 2"], Sent("evt", "win_freq", "win_multiple", "spins"));
    }

    [Fact]
    public void Milestones_are_reached_one_at_a_time_and_once_in_a_players_life()
    {
        // At 25 spins the milestones 1, 10 and 20 are all due, but a call reaches only one. This
        // call gives Spin1, the next gives Spin10, and Spin20 is left for the first call after the
        // restart.
        _game.Machine._model!.OnSlotMachineSpin(totalSpins: 25);
        _game.Machine._model.OnSlotMachineSpin(totalSpins: 26);
        Brain.instance._xp!.IncrementLevel();
        Assert.True(Tracking.CompleteObjective(TrackingObjective.SawScreenCoins));
        _game.Wait(35);
        _game.Quit();

        _game.Start();
        // What was completed is remembered in the save, so the restarted game refuses it.
        Assert.False(Tracking.CompleteObjective(TrackingObjective.SawScreenCoins));
        _game.Machine._model!.OnSlotMachineSpin(totalSpins: 27);
        _game.Machine._model.OnSlotMachineSpin(totalSpins: 28);
        // The server's list spans both runs of the game; the call with 28 spins must have added
        // nothing to it.
        Assert.Equal(["Spin1", "Spin10", "Level2", "SawScreenCoins", "Spin20"], Sent("cat", "ftue", "sub6"));
    }

    [Fact]
    public void The_first_time_that_no_coins_are_left_is_reported()
    {
        _game.Enter("halvenrun");
        // Taking away the whole balance makes the next press of the spin button open the shop
        // instead of spinning.
        Brain.instance._credits!.AddCredits(-_game.Record.numCoins, addToView: true);
        _game.PressSpin();
        _game.Window<IAPScreen>().Hide();
        _game.UntilFree();
        // The second press finds the player without coins again, and must not add a second report.
        _game.PressSpin();
        Assert.Equal(["halvenrun"], Sent("sub6", "SawOutOfMoneyMessage", "sub3"));
    }

    [Fact]
    public void Events_that_the_server_missed_arrive_later_in_order_and_once()
    {
        _game.StopServer();
        for (var i = 0; i < 45; i++)
            TrackingEngine.UploadEvent(new(TrackingEventCategory.voiceover) { val = i }, sendToOurTrackingSystem: true);
        // These seconds let the game try to send, and fail, before the server is back.
        _game.Wait(5);
        _game.StartServer();
        _game.Wait(100);
        // Comparing the whole list finds lost, repeated and reordered events alike.
        Assert.Equal(Enumerable.Range(0, 45).Select(i => $"{i}"), Sent("cat", "voiceover", "val"));
    }

    /// <summary>
    /// The lines come in the order in which the server lists the events. Since Read looks up the
    /// key in every event, the key must be a field that they all carry, or GetProperty throws.
    /// </summary>
    private List<string> Sent(string key, string value, params string[] fields)
    {
        TrackingEventManager.SendNow();
        _game.Wait(1);
        return [.. _game.EventsOnServer().Where(e => Read(e, key) == value).Select(e => Read(e, fields))];
    }

    /// <summary>
    /// Numbers are printed as doubles, while an empty or null field becomes empty text and leaves
    /// only its space, as in "100000  ".
    /// </summary>
    private static string Read(JsonElement e, params string[] fields) =>
        string.Join(' ', fields.Select(e.GetProperty)
            .Select(field => field.ValueKind == JsonValueKind.Number ? $"{field.GetDouble()}" : field.ToString()));
}
