namespace Quillmarsh.Game.Tests;

public sealed class RunTests : IDisposable
{
    private readonly PlayedGame _game = new();
    private readonly string? _guid;
    private readonly double _coins;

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
        _game.Quit();
        _game.Start();
        AssertPlayed();
        _game.Quit();

        _game.StopServer();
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
        DataPersister.instance.SaveData(true);
        _game.Until(() => _game.CoinsOnServer() == _coins, seconds: 200);
        _game.Quit();
        _game.DeleteGameFiles();

        _game.Launch();
        _game.See("We found your existing game on our servers. Press \"OK\" to load your saved game.");
        _game.Until(() => LoadingBackgroundController._instance == null);
        Assert.Equal(_coins, _game.CoinsOnServer());
        _game.Click("OK");
        _game.Until(() => !UiManager.instance._getNewestSave);
        _game.Wait(2);
        AssertPlayed();
        Assert.True(UiManager.instance.GetUiButtonStatus());

        // What happens from now on is kept again, here and there.
        Brain.instance._credits!.AddCredits(700, addToView: true);
        _game.Until(() => _game.CoinsOnServer() == _coins + 700, seconds: 200);
        _game.Quit();
        _game.Start();
        Assert.Equal(_coins + 700, _game.Record.numCoins);
    }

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
