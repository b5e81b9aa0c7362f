namespace Quillmarsh.Game.Tests;

public class RunTests : PlayerTest
{
    [Fact]
    public async Task A_new_player_finds_everything_again_whatever_the_server_lost()
    {
        StartGame();
        Assert.Equal("", Data.guid);
        MeetServer();
        var guid = Data.guid;
        Play();
        QuitGame();

        StartGame();
        AssertPlayed(guid);
        MeetServer();
        QuitGame();

        await StopServer();
        File.Delete(ServerFile);
        await StartServer();
        StartGame();
        MeetServer();
        AssertPlayed(guid);
        QuitGame();

        StartGame();
        AssertPlayed(guid);
    }

    private static void Play()
    {
        Brain.instance._credits!.AddCredits(-2500, addToView: false);
        Data.genericKeyValueCollection["seen"] = "yes";
        PersistedDataLog.GetLog()!.betAmounts["Ostrelay"] = 2;
    }

    private static void AssertPlayed(string? guid)
    {
        Assert.Equal(guid, Data.guid);
        Assert.Equal(97_500, Data.numCoins);
        Assert.Equal("yes", Data.genericKeyValueCollection["seen"]);
        Assert.Equal(2, PersistedDataLog.GetLog()!.betAmounts["Ostrelay"]);
    }
}
