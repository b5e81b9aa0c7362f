/*
 * Tries what the client and the server say to each other beside a plain save: small requests, a
 * conflict of devices, saves that meet, and tuning data that changes the odds. The constructor
 * starts the game, so RemoteSaves.instance is there before a test uses Client. Answers come
 * through callbacks, so the tests keep them in locals and let the game run until they are filled.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class ExchangeTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public ExchangeTests() => _game.Start();

    private static RemoteSaves Client => RemoteSaves.instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_small_requests_are_all_answered()
    {
        WinNotif[]? notices = null;
        TournamentPayoutLevel[]? payouts = null;
        Client.GetWinNotifications(told => notices = told);
        // The ampersand separates fields in queries and form bodies, so the key also tries the
        // escaping. Even an unknown key has to bring an array, since the wait below ends only when
        // payouts isn't null.
        Client.GetPayoutWithKeyForTournament(told => payouts = told, "no such key&");
        Client.UploadLogDump("a line", RemoteSaves.LogDumpType.OOS);

        // The player's profile goes up by itself, some 20 seconds after the start.
        _game.Until(() => notices != null && payouts != null && HasLogged("log upload successful")
            && Client._uploadUserTrackingData!.IsDone, seconds: 25);
        _game.AssertNoErrors();
    }

    [Fact]
    public void Win_notices_are_fetched_again_after_a_conflict_of_devices()
    {
        var thief = new PostForm { guid = _game.Record.guid, deviceId = "a-other" };
        // Goes to the server past the client, as a second device with the same player would, so
        // that the client's next request meets the conflict.
        using var theft = WebRequest.PostForm(RemoteSaves.REGISTER_GUID_URL, thief.HashMessageAndGetForm());
        _game.Until(() => theft.IsDone);
        WinNotif[]? notices = null;
        Client.GetWinNotifications(told => notices = told);
        _game.Click("PLAY HERE");
        _game.UntilFree();
        // Choosing to play here settles the conflict, but the request that met it gets no answer.
        // The caller has to ask again.
        Assert.Null(notices);

        Client.GetWinNotifications(told => notices = told);
        _game.Until(() => notices != null);
    }

    [Fact]
    public void A_save_that_meets_another_under_way_follows_it_with_all_that_it_was_to_ask_for()
    {
        // Only then does the tests' server send promotions, by which the log shows which saves asked for them.
        PromoManager._testMode = true;
        var faults = _game.ServerOptions.Faults;
        faults.Path = "/saves";
        faults.Delay = TimeSpan.FromHours(1);
        DataPersister.instance.SaveData(forceUploadSave: true);
        // Both this and the new level call for a save while the first is held back. One save has
        // to follow for the two of them, asking for promotions and carrying the level.
        PromoManager.RefreshPromos();
        Brain.instance._xp!.IncrementLevel();
        _game.Wait(1);

        faults.Delay = default;
        _game.Wait(2);
        // The one that was under way, and the one that followed.
        Assert.Equal(2, _game.Log.Count(line => line.Contains("Save success") && !line.Contains("numPromos(0)")));
        Assert.Equal((long)_game.Record.xpLevel,
            _game.OnServer("SELECT json_extract(CAST(json AS TEXT), '$.xpLevel') FROM players"));
    }

    [Fact]
    public void The_first_segment_that_fits_the_bet_bends_the_odds_of_a_spin()
    {
        _game.Enter("halvenrun");
        var boards = _game.Machine._model!._symbolCollectionManagerModel;
        boards.SetupForcedWins("");
        // The order matters, as the first segment that fits is taken. The first never triggers,
        // the second is for bets up to 1, and the third fits. The fourth would fit too but comes
        // too late. Each has its own number of spins, so the 4 in the log names the third.
        DynamicTuningManager.instance!.GotTuningData(
        [
            new() { _percentChanceToTrigger = 0, _numRespins = 2 },
            new() { _percentChanceToTrigger = 1, _numRespins = 3, _maxBet = 1 },
            new() { _percentChanceToTrigger = 1, _numRespins = 4, _positiveInfluence = true },
            new() { _percentChanceToTrigger = 1, _numRespins = 5 },
        ]);

        _game.PressSpin();
        Assert.Contains("IncreaseOdds: True, numSpins: 4",
            Assert.Single(_game.Log, line => line.Contains("Changing odds")));
    }

    private bool HasLogged(string words) => _game.Log.Exists(line => line.Contains(words));
}
