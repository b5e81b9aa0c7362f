/*
 * Plays whole runs of the game against a server and checks that the player's progress survives
 * restarts, lost or damaged records and failed saves. The constructor begins a first run and
 * leaves marks in the record: a changed balance, a key and a bet. Each test then usually quits,
 * changes the files or the server while no game is running, and starts again. Start is used where
 * the run should simply load, Launch where a question or a half-finished load has to be observed.
 * AssertPlayed compares the loaded record with the marks, and CoinsOnServer shows what was
 * uploaded.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class RunTests : IDisposable
{
    private readonly PlayedGame _game = new();
    private readonly string? _guid;
    private readonly double _coins;

    /// <summary>
    /// The balance is read last, after the 2500 coins are gone, so _coins is what later runs have
    /// to show. None of this is saved explicitly here; a test that quits relies on Quit to store
    /// it.
    /// </summary>
    public RunTests()
    {
        _game.Start();
        _guid = _game.Record.guid;
        Brain.instance._credits!.AddCredits(-2500, addToView: true);
        _game.Record.genericKeyValueCollection["seen"] = "yes";
        PersistedDataLog.GetLog()!.betAmounts["Ostrelay"] = 2;
        _coins = _game.Record.numCoins;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_player_finds_everything_again_whatever_the_server_lost()
    {
        // A plain restart comes first, so a failure further down points to the loss of the
        // server's data.
        _game.Quit();
        _game.Start();
        AssertPlayed();
        _game.Quit();

        _game.StopServer();
        // The whole folder of the server's database goes while the server is stopped. The player's
        // own files are then the only source of the record, and the last assertion shows that the
        // balance was uploaded to the new database.
        Directory.Delete(Path.GetDirectoryName(_game.ServerOptions.DataFile)!, recursive: true);
        _game.StartServer();
        _game.Start();
        AssertPlayed();
        Assert.Equal(2, PersistedDataLog.GetLog()!.betAmounts["Ostrelay"]);
        Assert.Equal(_coins, _game.CoinsOnServer());
    }

    [Fact]
    public void A_player_whose_files_are_gone_is_offered_the_servers_record_and_plays_on_with_it()
    {
        _game.Quit();
        _game.DeleteGameFiles();

        _game.Launch();
        _game.See("We found your existing game on our servers. Press \"OK\" to load your saved game.");
        _game.Until(() => LoadingBackgroundController._instance == null);
        // Before the answer, the new run must not have replaced the server's record with its own
        // empty one.
        Assert.Equal(_coins, _game.CoinsOnServer());
        _game.Click("OK");
        _game.Until(() => !UiManager.instance._getNewestSave);
        _game.Wait(2);
        AssertPlayed();
        Assert.True(UiManager.instance.GetUiButtonStatus());

        // What happens from now on is kept again, here and there.
        Brain.instance._credits!.AddCredits(700, addToView: true);
        // No quit happens here, so the upload has to come from the running game, within 200
        // seconds of game time.
        _game.Until(() => _game.CoinsOnServer() == _coins + 700, seconds: 200);
        _game.Quit();
        _game.Start();
        Assert.Equal(_coins + 700, _game.Record.numCoins);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Older_files_replace_the_servers_record_only_when_the_player_says_so(bool takesServers)
    {
        // The copy holds _coins. The next run adds 4,000,000 and uploads that on quitting, and
        // copying the older files back leaves the device behind the server.
        var files = new SaveFiles(Device.Current.DataFolder);
        var older = new SaveFiles(Path.Combine(files.Folder, "older"));
        _game.Quit();
        Assert.True(older.CopyFrom(files));
        _game.Start();
        Brain.instance._credits!.AddCredits(4_000_000, addToView: true);
        _game.Quit();
        files.CopyFrom(older);

        // Neither a run that ends without an answer nor a long wait for the server decides anything.
        _game.ServerOptions.Faults.Unavailable = true;
        _game.Launch();
        _game.Wait(40);
        _game.ServerOptions.Faults.Unavailable = false;
        // The dialog appears only as a check that the question is asked once the server answers
        // again. Quitting while it is open leaves it undecided, so the next launch has to ask
        // again.
        _game.Window<CloudSyncDialog>();
        _game.Quit();
        _game.Launch();
        var choice = _game.Window<CloudSyncDialog>();
        // Two runs have ended or waited without an answer, and the server must still hold the
        // newer balance.
        Assert.Equal(_coins + 4_000_000, _game.CoinsOnServer());

        if (takesServers)
            choice.YesButtonClicked();
        else
            choice.NoButtonClicked();
        _game.Until(() => !RemoteSaves._firstSave && _game.IsInLobby && UiManager.instance.GetUiButtonStatus());
        _game.Quit();
        _game.Start();
        // Yes keeps _coins + 4,000,000 and no keeps _coins. After one more restart the device and
        // the server must agree on it.
        var chosen = takesServers ? _coins + 4_000_000 : _coins;
        Assert.Equal((chosen, chosen, true), (_game.Record.numCoins, _game.CoinsOnServer(), _game.IsInLobby));
    }

    [Theory]
    [InlineData("json = substr(json, 1, 200)")]
    [InlineData("checksum = 'AAAAAAAAAAA='")]
    public void A_newer_record_on_the_server_that_cannot_be_read_stops_no_save(string damage)
    {
        _game.Quit();
        // Raising both versions by 9 puts the server ahead of the files, so its record would be
        // preferred if it could be read. One case cuts the JSON to 200 characters, the other
        // leaves the JSON whole under a checksum that does not fit.
        _game.OnServer($"UPDATE players SET version = version + 9, record_version = record_version + 9, {damage}");

        _game.Launch();
        _game.Until(() => !RemoteSaves._firstSave && _game.IsInLobby && UiManager.instance.GetUiButtonStatus());
        Assert.True(File.Exists(new SaveFiles(Device.Current.DataFolder).GetSpoiledFilename()));
        _game.Wait(1);
        Brain.instance._credits!.AddCredits(700, addToView: true);
        _game.Quit();
        // The save is accepted although the server's versions had been moved ahead.
        Assert.Equal(_coins + 700, _game.CoinsOnServer());
        _game.Start();
        Assert.Equal((_coins + 700, true), (_game.Record.numCoins, _game.IsInLobby));
    }

    [Fact]
    public void An_earlier_installations_saves_are_taken_over_but_never_over_ours()
    {
        var files = new SaveFiles(Device.Current.DataFolder);
        var earlier = new SaveFiles(Path.Combine(files.Folder, "earlier"));
        // Both starts are given the earlier folder, so the second one has to choose between it and
        // the files that the game now has itself.
        void Start() => _game.Start(() => ((QuietDevice)Device.Current).EarlierDataFolder = earlier.Folder);
        _game.Quit();
        earlier.CopyFrom(files);
        files.Delete();

        Start();
        AssertPlayed();
        Brain.instance._credits!.AddCredits(5, addToView: true);
        _game.Quit();
        Start();
        // The 5 coins were added after the takeover, so a second copy of the earlier saves would
        // show as a balance of _coins.
        Assert.Equal(_coins + 5, _game.Record.numCoins);
    }

    [Fact]
    public void An_earlier_save_that_cannot_be_copied_keeps_none_of_the_others_back_and_is_no_success()
    {
        // One save for each slot gives all of them a file, so that a missing copy later on can
        // only come from the copying.
        for (var i = 0; i < SaveFiles.SLOTS; i++)
            DataPersister.instance.SaveData();
        _game.Quit();
        var files = new SaveFiles(Device.Current.DataFolder);
        var earlier = new SaveFiles(Path.Combine(files.Folder, "earlier"));
        earlier.CopyFrom(files);
        files.Delete();
        // A folder in its place keeps the file out.
        Directory.CreateDirectory(files.GetFilename(0));

        ((QuietDevice)Device.Current).EarlierDataFolder = earlier.Folder;
        // Slot 0 is blocked and comes first, so the result is false while slots 1 and up must
        // still have been copied.
        Assert.False(AndroidSaveLocationFix.Fix());
        Assert.All(Enumerable.Range(1, SaveFiles.SLOTS - 1), slot => Assert.True(File.Exists(files.GetFilename(slot))));
    }

    [Fact]
    public void A_record_of_an_early_version_is_brought_up_to_date_once()
    {
        var day = new DateTime(2020, 5, 5, 0, 0, 0, DateTimeKind.Utc);
        _game.Record.clientGameVersion = 40;
        // This is more than an int can hold, and the update is expected to cut it to int.MaxValue,
        // 2,147,483,647.
        _game.Record.piggyBankTotal = 3e9;
        _game.Record.lastDayPlayed = day;
        // Early versions kept machines by number, and this one is Skyforge.
        _game.Record.unlockedMachines.Add("8");
        PersistedDataLog.GetLog()!.memoryWarnings = 2;
        _game.Quit();

        _game.Launch();
        _game.Until(() => DataPersister.Existing?._loadedData == true);
        // The day of the last daily bonus is set back by one, so that the next is due earlier.
        Assert.Equal((AppVersion.CURRENT_VERSION, int.MaxValue, day.AddDays(-1)),
            (_game.Record.clientGameVersion, _game.Record.piggyBankTotal, _game.Record.lastDayPlayed));
        Assert.True(_game.Record.OwnsMachine("skyforge") && _game.Record.OwnsMachine("halvenrun"));
        // Every start reports the last run's warnings, and then forgets them.
        Assert.Equal(0, PersistedDataLog.GetLog()!.memoryWarnings);
    }

    [Fact]
    public void A_call_that_belongs_to_the_machine_is_dropped_on_the_way_to_the_lobby()
    {
        var calls = new List<string>();
        _game.Enter("halvenrun");
        HelperMethods.CallAfterDelay(() => calls.Add("in time"), 0.5f, useSlotMachine: true);
        HelperMethods.CallAfterDelay(() => calls.Add("too late"), 4, useSlotMachine: true);
        HelperMethods.CallAfterDelay(() => calls.Add("anywhere"), 4);
        // After 1 second only the call with the 0.5 second delay has run. Escape then leaves the
        // machine, and 5 more seconds take both 4 second calls past their time, of which only the
        // one not tied to the machine may run.
        _game.Wait(1);
        _game.Type(Key.Escape);
        _game.Wait(5);
        Assert.Equal(["in time", "anywhere"], calls);
    }

    [Fact]
    public void Failures_leave_nothing_private_in_the_log()
    {
        var files = new SaveFiles(Device.Current.DataFolder);
        DataPersister.instance.SaveData();
        _game.Quit();
        // Load is used here for its log, whose fileId names the slot of the newest save.
        files.Load(out var log, out _);
        // Now the newest save no longer fits its checksum.
        File.AppendAllText(files.GetFilename(log.fileId), " ");
        _game.Start();
        _game.ServerOptions.Faults.Unavailable = true;
        var server = RemoteSaves.instance!;
        server.ClaimFreeGift("a-gift", quantity: 5, extraData: null);
        server.PostTournamentScore(_ => { }, "a-round", 10, totalBetAmount: 10, progressiveCb: null);
        server.PostTournamentScoreFinal(null, "a-round", 10, totalBetAmount: 10);
        server.GetResultsForTournament(null, "a-round", ranksAbove: 1, ranksBelow: 1);
        // The requests first meet a server that is unavailable, then one that answers with broken
        // JSON, because the two fail in different places and log different lines.
        _game.Wait(25);
        _game.ServerOptions.Faults.Unavailable = false;
        _game.ServerOptions.Faults.BrokenJson = true;
        _game.Wait(30);

        string[] failures =
            ["failed validation", "GetFreeGifts error", "PostScore) error", "Results) error", "could not parse"];
        // Each failure must really have been logged; otherwise the search for private data below
        // would pass on a log that says nothing.
        foreach (var failure in failures)
            Assert.True(_game.Log.Exists(line => line.Contains(failure)), failure);
        Assert.DoesNotContain(_game.Log,
            line => line.Contains(_guid!) || line.Contains("numCoins") || line.Contains("giftGuid"));
    }

    [Fact]
    public void The_servers_stops_come_with_the_first_save_and_at_once_when_they_run_out()
    {
        _game.Quit();
        _game.Start(() => Assets.Load<GameSettingsAsset>("game-settings-target")!._useServerSpins._value = true);
        _game.Enter("halvenrun");
        Assert.True(PredefinedReelIndexController.HasSpinsForTheme);
        // Where the server decides the stops, no win can be forced.
        _game.Machine._model!._symbolCollectionManagerModel.ForceWin(ForcedWinType.Scatter,
            denyThisWinType: false, forceOverride: true);
        Assert.DoesNotContain(_game.Log, line => line.Contains("force win("));

        // Uses up the stops that came with the first save, so the next spin begins with none left.
        while (PredefinedReelIndexController.HasSpinsForTheme)
            PredefinedReelIndexController.OnEndOfSpin();
        _game.PressSpin();
        // The short limit of 2 seconds is the point: new stops must not wait for a later regular
        // save.
        _game.Until(() => PredefinedReelIndexController.HasSpinsForTheme, seconds: 2);
        _game.UntilFree();
    }

    [Fact]
    public void A_spin_that_is_cut_off_by_the_end_keeps_its_win_here_and_on_the_server()
    {
        _game.Enter("halvenrun");
        _game.Force(ForcedWinType.BigWin);
        _game.PressSpin();
        // the reply to this upload is never read, so the last one finds it still in its way
        DataPersister.instance.SaveData(forceUploadSave: true);
        // The added coin makes the record differ from the one just being uploaded, so the server
        // can only match if the last save gets through.
        Brain.instance._credits!.AddCredits(1, addToView: true);
        var coins = _game.Record.numCoins;
        var experience = _game.Record.xpAmount;
        // The win is already in the record while the reels still turn; the 1 is the coin added
        // above.
        Assert.True(_game.Machine.IsSpinningOrEndOfSpin && coins > _coins + 1);

        _game.Quit();
        Assert.Equal(coins, _game.CoinsOnServer());
        _game.Start();
        Assert.Equal((coins, experience, 1), (_game.Record.numCoins, _game.Record.xpAmount, _game.Record.numSpins));
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_save_that_fails_is_told_and_tried_again_without_locking_the_player_out()
    {
        var files = new SaveFiles(Device.Current.DataFolder);
        // A save is first written to a new file beside the old one; a folder of that name stops it.
        var obstacles = Enumerable.Range(0, SaveFiles.SLOTS)
            .Select(slot => Directory.CreateDirectory(files.GetFilename(slot) + ".new")).ToList();
        DataPersister.instance.SaveData();
        _game.See($"Error: Quillmarsh couldn't save your progress to {files.Folder}.  Your progress will not be saved.");
        // The files still hold the balance from before the constructor spent 2500 coins.
        Assert.NotEqual(_coins, files.Load(out _, out _)!.numCoins);

        _game.Click("Retry");
        // The obstacles are still there, so this retry fails as well, and the player must be in
        // the lobby all the same.
        _game.Wait(2);
        Assert.True(_game.IsInLobby);
        DataPersister.instance.SaveData();
        _game.See("Retry");

        obstacles.ForEach(obstacle => obstacle.Delete());
        _game.Click("Retry");
        _game.UntilFree();
        Assert.Equal(_coins, files.Load(out _, out _)!.numCoins);
    }

    [Fact]
    public void A_replaced_record_does_not_come_back_when_the_log_is_lost()
    {
        var other = SaveFiles.Serialize(new PersistedData { guid = _guid, numCoins = 77, xpLevel = 1 });
        // Fills every slot with the old record, so that one left behind could be picked once Load
        // has no log to go by.
        for (var i = 0; i < SaveFiles.SLOTS; i++)
            DataPersister.instance.SaveData();
        // The download has the form of a stored file, with the checksum directly before the JSON.
        DataPersister.instance.ReplaceDataWithDownloadedSave(SimpleHash.Checksum(other) + other, _guid,
            expectedRandomId: 0, cb: null);
        DataPersister.instance.SaveData();

        var files = new SaveFiles(Device.Current.DataFolder);
        File.Delete(files.GetLogFilename());
        Assert.Equal(77, files.Load(out _, out _)!.numCoins);
    }

    /// <summary>
    /// The guid is checked for content first, since two missing ones would also be equal. The
    /// balance is compared in the record and in the text on screen, which shows it without
    /// decimals.
    /// </summary>
    private void AssertPlayed()
    {
        Assert.False(string.IsNullOrEmpty(_guid));
        Assert.Equal(_guid, _game.Record.guid);
        Assert.Equal("yes", _game.Record.genericKeyValueCollection["seen"]);
        Assert.Equal(_coins, _game.Record.numCoins);
        Assert.Equal($"{_coins:N0}", CreditBalance.instanceTotalCredits!._textBox!._texts[0].Text);
        _game.AssertNoErrors();
    }
}
