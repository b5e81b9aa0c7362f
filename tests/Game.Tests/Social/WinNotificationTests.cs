using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class WinNotificationTests
{
    [Fact]
    public void The_largest_win_on_a_known_machine_comes_first_and_gives_way_to_the_players_own()
    {
        using var game = new PlayedGame();
        game.Start();
        var banner = WinNotification.instance!;
        WinNotification.GotNotifs([Win("Tansy", 5000, "ostrelay"), Win("Pipwick", 90_000, "nowhere"), Win("Fernlea", 20_000, "halvenrun")]);
        game.Until(() => banner._isShowing, seconds: 20);
        Assert.Equal(("Fernlea", "20,000"), (banner._name.text, banner._coinAmount.text));

        game.Wait(0.2);
        WinNotification.ShowWinNotifAfterBigWin(700, "Halvenrun", NotifType.Epic);
        game.Until(() => banner._name.text == "You!", seconds: 1);
        game.Until(() => !banner._isShowing, seconds: 6);
        Assert.Equal("Tansy", Assert.Single(DataPersister.instance._log!.winNotifs).name);
        game.AssertNoErrors();
    }

    private static WinNotif Win(string name, ulong coins, string machine) =>
        new() { fbId = name, name = name, win = coins, machine = machine, type = NotifType.Big, timestamp = WallClock.UtcNow };
}
