namespace Quillmarsh.Game.Tests;

public class TwoDevicesTests : PlayerTest
{
    [Fact]
    public void Only_the_device_that_claimed_the_player_last_can_save()
    {
        StartGame("first");
        MeetServer();
        QuitGame();

        // the same files on another device
        StartGame("second");
        RunUntil(() => Client._apiLocked);
        DataPersister.instance.SaveData(true);
        RunFor(seconds: 5);
        Assert.False(Client._saving);

        var claimed = false;
        Client.RegisterGuid(() => claimed = true);
        RunUntil(() => claimed);
        Assert.False(Client._apiLocked);
        RunUntil(() => TuningDataManager.instance!._tuningDataDownloaded);
        QuitGame();

        StartGame("first");
        RunUntil(() => Client._apiLocked);
    }
}
