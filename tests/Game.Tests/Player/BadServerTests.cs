/*
 * Runs the game against a server that answers wrongly, slowly or not at all, and checks that play
 * goes on, that coins are kept on disk, and that game and server agree again later. PlayedGame
 * holds both sides: a test spoils the server through its ServerOptions or stops it, lets time pass
 * with Wait or Until, and then compares the record with the saved file and the server's data. Set
 * turns the named faults of the first test on and off. The test of addresses plays nothing and
 * only asks GameHosts for its verdict.
 */
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;
using static Quillmarsh.Game.DownloadingAndErrorDialog;

namespace Quillmarsh.Game.Tests;

public sealed class BadServerTests : IDisposable
{
    private const string NO_CONNECTION = "Cannot connect to server. Please check your internet connection.";

    private static readonly Vector2 FIRST_CARD = new(293, 508);

    /// <summary>
    /// xUnit makes a new instance of the class for each case, so each has its own game and server,
    /// which Dispose ends.
    /// </summary>
    private readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("broken answers")]
    [InlineData("wrong hashes")]
    [InlineData("another device's answers")]
    [InlineData("another request's answers")]
    [InlineData("no answers")]
    public void The_game_goes_on_and_catches_up_when_the_server_is_well_again(string fault)
    {
        _game.Start();
        var guid = _game.Record.guid;
        var tuning = TuningDataManager._data;

        Set(fault, on: true);
        DateTime? time = null;
        // Asked only once. The null after a minute shows that no bad answer was passed on, and the
        // value after the recovery shows that the request was kept and tried again.
        RemoteSaves.instance!.GetServerTime(told => time = told);
        Brain.instance._credits!.AddCredits(500, addToView: true);
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: true);
        _game.Wait(60);
        Assert.Null(time);
        Assert.Same(tuning, TuningDataManager._data);
        Assert.Equal(guid, _game.Record.guid);
        // Reads the file back through a new SaveFiles, so the coins must be on disk already while
        // the server is of no use.
        Assert.Equal(_game.Record.numCoins, new SaveFiles(Device.Current.DataFolder).Load(out _, out _)!.numCoins);

        Set(fault, on: false);
        _game.Until(() => time != null && TuningDataManager._data != tuning
            && !GetInstance(DialogState.NoInternet).Exists(), seconds: 200);
        Assert.Equal(_game.Record.numCoins, _game.CoinsOnServer());
        Assert.DoesNotContain(_game.Errors, error => error.Contains("Exception:"));
    }

    [Fact]
    public void A_new_player_is_told_of_a_server_that_is_away_and_gets_in_when_it_is_back()
    {
        _game.StopServer();
        _game.Launch();
        _game.See(NO_CONNECTION);
        // The message can't be put away, and gives up its wait after 30 seconds.
        _game.Type(Key.Escape);
        _game.See("Error: Server connection timeout. Please connect to the internet.", seconds: 31);
        _game.Click("Get Help");
        _game.Click("OK");
        _game.Click("Retry");
        Assert.True(GetInstance(DialogState.NoInternet)!._progress!.Active);
        Assert.Equal("", _game.Record.guid);

        // Nobody clicks again from here on: the retry that is under way has to find the server,
        // close the dialog and fetch the tuning data.
        _game.StartServer();
        _game.Until(() => DataPersister.HasGuid && !GetInstance(DialogState.NoInternet).Exists());
        Assert.True(TuningDataManager.instance!._tuningDataDownloaded);
    }

    [Theory]
    [InlineData(nameof(SaveResponse.tl), "[null]")]
    [InlineData(nameof(SaveResponse.tl), "\"soon\"")]
    [InlineData(nameof(SaveResponse.p), "[null, { \"_id\": [] }]")]
    [InlineData(nameof(SaveResponse.gi), "{ \"freeGifts\": [null, { \"quantity\": \"many\" }] }")]
    [InlineData(nameof(SaveResponse.ri), "[null]")]
    [InlineData(nameof(SaveResponse.dt), "7")]
    [InlineData(nameof(SaveResponse.b), "[]")]
    // An answer that names no request counts as the answer to any.
    [InlineData(nameof(SaveResponse.rid), "0")]
    public void One_bad_part_of_an_answer_spoils_neither_the_others_nor_the_saves(string member, string json)
    {
        // Set before the start, so that the answers to the first saves are spoilt too. The JSON
        // text is parsed and put in place of one member; the rest of the answer stays as the
        // server made it.
        _game.ServerOptions.Faults.Spoils = answer =>
            answer[member] = Json.TryRead<object>(json, out var value) ? value : null;
        _game.Start();
        Brain.instance._credits!.AddCredits(700, addToView: true);
        DataPersister.instance.SaveData(forceUploadSave: true);
        _game.Wait(2);
        Assert.Equal(_game.Record.numCoins, _game.CoinsOnServer());
        Assert.Equal(_game.Record.numCoins, new SaveFiles(Device.Current.DataFolder).Load(out _, out _)!.numCoins);
        _game.EnterByCard("halvenrun");
        Assert.DoesNotContain(_game.Errors, error => error.Contains("Exception:"));
    }

    [Fact]
    public void A_clock_that_is_set_back_while_offline_does_not_keep_the_player_out()
    {
        _game.Start();
        _game.StopServer();
        RemoteSaves.instance!.CheckConnection();
        _game.See(NO_CONNECTION);
        // The clock falls back five hours while the dialog waits. A wait measured by this clock
        // would last five hours longer and miss the 12 seconds below.
        WallClock.Source = () => _game.UtcNow.AddHours(-5);

        _game.StartServer();
        // The dialog looks for the server every 10 seconds.
        _game.Until(() => !GetInstance(DialogState.NoInternet).Exists(), seconds: 12);
    }

    [Fact]
    public void A_machine_waits_for_a_slow_server_and_says_so()
    {
        // Has to come before the launch, so that the first save is held up as well.
        _game.ServerOptions.Faults.Path = "/saves";
        _game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
        _game.Launch();
        _game.Until(() => Brain._fullyLoaded && LoadingBackgroundController._instance == null);
        _game.Wait(2);
        _game.Click(FIRST_CARD.X, FIRST_CARD.Y);
        _game.See("Trying to connect to the internet.");
        _game.Wait(12);
        // Twelve seconds after the click he is still in the lobby: the machine waits for the
        // server and doesn't open without it.
        Assert.Equal(UiState.Lobby, UiManager.instance._parentState);

        _game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        _game.UntilFree();
        _game.Until(() => TournamentDataManager._dataLoaded, seconds: 1);
        // The same click as before, now with the data loaded, opens the machine.
        _game.Click(FIRST_CARD.X, FIRST_CARD.Y);
        _game.Until(() => _game.Machine._themeLoaded, seconds: 5);
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData("http://127.0.0.1:9000", true)]
    [InlineData("http://localhost:9000", true)]
    [InlineData("https://marsh.example", true)]
    [InlineData("http://marsh.example", false)]
    [InlineData("localhost:9000", false)]
    public void A_server_on_another_machine_needs_TLS(string address, bool isSafe)
    {
        // Plain HTTP passes only for the two local hosts. The last case names a local host too,
        // but without a scheme, and is reported. FindUnsafe answers null when it has nothing to
        // report, or else the address.
        GameHosts.MoveTo(address);
        Assert.Equal(isSafe ? null : address, GameHosts.FindUnsafe());
    }

    /// <summary>
    /// Assigns each flag on every call, so a call with on: false clears them and no two are on
    /// together. "no answers" has no flag and stops or starts the server instead. The names have to
    /// match those in InlineData, because an unknown one would set no fault and the test would
    /// prove nothing.
    /// </summary>
    private void Set(string fault, bool on)
    {
        var faults = _game.ServerOptions.Faults;
        faults.BrokenJson = on && fault == "broken answers";
        faults.WrongHash = on && fault == "wrong hashes";
        faults.OtherDevice = on && fault == "another device's answers";
        faults.OtherRequest = on && fault == "another request's answers";
        if (fault != "no answers") return;
        if (on) _game.StopServer();
        else _game.StartServer();
    }
}
