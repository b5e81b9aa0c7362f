/*
 * Covers content that has to come through DownloadManager before a card or a machine can use it,
 * when the fetch succeeds and when it fails. The constructor starts the game and flags ostrelay
 * for download, and the tests then work from that lobby. A failure is staged by giving the
 * manifest a checksum that the host has no file for. The failure tests end by entering halvenrun,
 * which shows that the lobby still answers.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class MachineDownloadTests : LobbyTest
{
    public MachineDownloadTests()
    {
        Game.Start();
        Theme("ostrelay")._dlSlot = true;
    }

    [Fact]
    public void A_machine_is_fetched_from_its_card_and_entered()
    {
        Assert.False(DownloadManager.instance.IsThemeDownloaded("ostrelay"));

        Game.EnterByCard("ostrelay");
        Assert.Contains(Game.Log, line => line.Contains("LoadAssetBundleCor: done: ostrelay"));
        Game.GoBack();
        Game.EnterByCard("halvenrun");
        Game.GoBack();
        Game.EnterByCard("ostrelay");

        // Three entries are expected: ostrelay after its download, halvenrun, and ostrelay once
        // more.
        Assert.Equal(("ostrelay", 3), (Game.Machine._model!._themeConfig!._id, Entries));
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("the lobby is rebuilt")]
    [InlineData("the queue is emptied")]
    [InlineData("the download is given up")]
    public void A_download_that_never_reaches_its_tile_does_not_bar_the_other_machines(string mishap)
    {
        // The host has no file of that checksum.
        AssetBundleUtility.Manifest["ostrelay"] = "lost";
        Game.Click(Game.Tile("ostrelay").Node);
        Game.Click(Game.Tile("halvenrun").Node);
        // Both must hold before the mishap: the download is pending, and the click on halvenrun
        // has not led out of the lobby.
        Assert.True(Lobby._themeIsDownloading && Game.IsInLobby);

        if (mishap == "the lobby is rebuilt")
            SendList("ostrelay", "halvenrun");
        else if (mishap == "the queue is emptied")
            DownloadManager.instance.ResetData();
        else
            Game.Until(() => Game.Tile("ostrelay")._downloadAnimation!._failed!.Active, 120);
        Game.Wait(1);

        Game.EnterByCard("halvenrun");
    }

    [Fact]
    public void A_card_comes_from_a_bundle_and_lets_it_go_with_the_lobby()
    {
        var card = """{ "name": "fetched card", "ThemeSelectorCard": {} }"""u8.ToArray();
        // The manifest gets the checksum that Pack returned, and the bundle goes onto the
        // manager's disk under the manager's own name for it.
        var bundle = Bundle.Pack([new("lobbycard-fetched.json", card)], out var checksum);
        AssetBundleUtility.Manifest["lobbycard-fetched"] = checksum;
        var file = DownloadManager.GetThemePackageFilename("lobbycard-fetched");
        DownloadManager.instance._disk.Add(file, bundle);

        Settings._themes._value = [Theme("halvenrun"), new() { _id = "fetched", _dlLobby = true }];
        Lobby.UpdateLobbyData();
        Game.Until(() => ShownCards.Count() == 2);
        Assert.Equal("fetched card", Game.Tile("fetched")._lobbyCard!.Name);

        Game.EnterByCard("halvenrun");
        // Entering a machine has to release the card's bundle, so the return below must bring the
        // card back a second time.
        Assert.Null(DownloadManager.instance._downloads[file]._assetBundle);
        Game.GoBack();
        Game.Until(() => ShownCards.Count() == 2);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_download_that_fails_on_the_way_into_a_machine_leads_back_to_a_lobby_that_works()
    {
        // The host has no file of that checksum.
        AssetBundleUtility.Manifest["ostrelay"] = "lost";
        // Called directly with no download under way, so the missing file is met while the machine
        // loads and not on its tile.
        UiManager.instance.HideLobbyAndLoadSlotMachine(Theme("ostrelay"), immediately: false, tryEnterTournament: false,
            currentDownload: null);

        Game.See("This machine can't be opened right now. Please try again later.", seconds: 120);
        Game.Click("OK");
        Game.UntilFree();
        Game.EnterByCard("halvenrun");
        Game.PlaySpin();
    }
}
