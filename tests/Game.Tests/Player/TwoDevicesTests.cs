using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class TwoDevicesTests
{
    [Fact]
    public void Only_the_device_that_claimed_the_player_last_can_save()
    {
        using var game = new PlayedGame { DeviceId = "first" };
        game.Start();
        game.Quit();

        game.DeviceId = "second";
        game.Launch();
        game.See("TWO DEVICES");
        Brain.instance._credits!.AddCredits(500, addToView: true);
        DataPersister.instance.SaveData(true);
        game.Type(Key.Escape);
        game.Wait(5);
        Assert.NotEqual(game.Record.numCoins, game.CoinsOnServer());

        game.Click("PLAY HERE");
        game.Until(() => !DeviceGuidConflictDialog.instance.Exists() && TuningDataManager.instance!._tuningDataDownloaded);
        Assert.Equal(game.Record.numCoins, game.CoinsOnServer());
        game.AssertNoErrors();
        game.Quit();

        game.DeviceId = "first";
        game.Launch();
        game.See("TWO DEVICES");
    }
}
