/*
 * Checks the window that offers or demands a newer version of the game. PublishVersions plays the
 * server's part with a pair of numbers, the required version and the offered one; the running
 * version is 81, so "0,82" is a mere offer and "82,82" a demand. What the game opens is not shown
 * but collected in order by the QuietDevice.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class UpdateTests : PlayedTest
{
    public UpdateTests() => Game.Start();

    private static bool IsAsking => NewVersionAvailableDialog.instance.Exists();

    [Fact]
    public void An_offer_that_was_declined_comes_again_only_for_a_newer_version()
    {
        Game.PublishVersions(requiredAndOffered: "0,82");
        Game.Click("NO THANKS");
        Game.UntilFree();
        Game.PublishVersions("0,82");
        Assert.False(IsAsking);

        Game.PublishVersions("0,83");
        Game.See("NO THANKS");
    }

    /// <summary>
    /// The origin is added with a question mark, or with an ampersand when the address already has
    /// a query.
    /// </summary>
    [Theory]
    [InlineData("https://store.example/quillmarsh", "https://store.example/quillmarsh?what=upgradeDialog")]
    [InlineData("https://store.example/details?id=quillmarsh",
        "https://store.example/details?id=quillmarsh&what=upgradeDialog")]
    public void An_update_leads_to_the_store_page_which_learns_where_the_player_comes_from(string page, string opened)
    {
        GameConsts.STORE_PAGE = page;
        Game.PublishVersions("0,82");
        Game.Click("UPDATE");
        Game.Wait(0.5);
        Assert.Equal([opened], ((QuietDevice)Device.Current).Opened);
    }

    [Fact]
    public void An_update_that_becomes_required_stays_until_the_server_takes_it_back()
    {
        Game.PublishVersions("0,82");
        Game.See("NO THANKS");
        // The open offer turns into a demand: its decline button goes, and neither the back key
        // nor a click beside it may close it.
        Game.PublishVersions("82,82");
        Game.Type(Key.Escape);
        // Beside the window.
        Game.Click(100, 400);
        Game.Wait(1);
        Assert.True(IsAsking && !NewVersionAvailableDialog.instance!._noThanksButton.Active);

        // This device has no store to open.
        Game.Click("UPDATE");
        Game.See("GET IT FROM OUR SITE");
        Game.Wait(0.5);
        var computer = (QuietDevice)Device.Current;
        computer.CanOpen = true;
        Game.Click("GET IT FROM OUR SITE");
        Game.Click("WRITE TO US");
        Game.Wait(0.5);
        // The first address was the store's.
        Assert.Equal(RemoteSaves.ANDROID_STORE_URL_ALTERNATE, computer.Opened[1]);
        // The third address is the message. It is unescaped first, because the versions in its
        // text are encoded for the address.
        Assert.Contains("req 82 vs 81, opt 82", Uri.UnescapeDataString(computer.Opened[2]));
        Game.Click("QUIT");
        // The question whether to quit comes up over it.
        Game.Until(() => UiManager.instance._currentFullScreenWindow is not (null or NewVersionAvailableDialog), 3);
        Game.Wait(1);
        Game.Type(Key.Escape);
        Game.Wait(1);
        Assert.True(IsAsking && !computer.HasQuit);
        // With nothing required any more, the window must close by itself.
        Game.PublishVersions("0,0");
        Game.Until(() => Game.IsInLobby, 6);
    }
}
