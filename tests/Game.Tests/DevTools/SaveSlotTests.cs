/*
 * Plays an admin's game through its "Save Game" window to check that players can be stored, wiped
 * and restored, and that a step which would lose or mix them is refused. Press opens the window
 * from the panel when there is none and clicks a button in it; Store sets the coins first, so a
 * copy can be told by its amount. PlayOn saves until the game's own files have moved on. RestartBy
 * expects the press to make the game quit, then quits and starts it, so the test goes on from what
 * was kept.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class SaveSlotTests : PlayedTest
{
    public SaveSlotTests() => Game.StartAsAdmin();

    private static bool HasQuit => ((QuietDevice)Device.Current).HasQuit;

    private static List<SaveGameNode> Rows => SaveGameWindow.instance!.Node.GetAllBelow<SaveGameNode>();

    [Fact]
    public void Two_players_are_stored_played_on_and_restored_without_mixing()
    {
        var first = Game.Record.guid;
        // The later copy replaces the earlier one.
        Store(111);
        Store(1_000);
        PlayOn();
        RestartBy(() => Press("WIPE AND QUIT"));
        // A new guid and the starting coins show that the wipe made another player. The next Store
        // therefore adds a second row instead of replacing the first.
        Assert.NotEqual(first, Game.Record.guid);
        Assert.Equal(GameSettings.instance.startCoins, Game.Record.numCoins);

        Store(2_000);
        Assert.Equal(["Credits: 1,000", "Credits: 2,000"], Rows.Select(row => row._credits.Text));
        PlayOn();
        RestartBy(() => Game.ClickIn(Rows[0].Node, "Restore"));

        Assert.Equal((first, 1_000), (Game.Record.guid, Game.Record.numCoins));
        Assert.True(Game.IsInLobby, "the server has offered what was played since");
        var files = new SaveFiles(Device.Current.DataFolder);
        // Slots without a file are skipped. Those that exist must name the restored player, so a
        // leftover from the wiped one would fail here.
        Assert.All(Enumerable.Range(0, SaveFiles.SLOTS).Select(files.GetFilename).Where(File.Exists),
            slot => Assert.Contains(first!, File.ReadAllText(slot)));
    }

    [Fact]
    public void What_would_lose_or_mix_a_player_is_refused()
    {
        var guid = Game.Record.guid;
        // A player without a guid can't be told from others, so storing one must leave the list
        // empty.
        Game.Record.guid = "";
        Store(5);
        Assert.Empty(Rows);

        Game.Record.guid = guid;
        Store(5);
        var copy = new SaveFiles(Path.Combine(SaveGameWindow.SAVE_PATH, "0"));
        // Without its newest file the copy is not whole, and can't be restored.
        File.Delete(copy.GetFilename(DataPersister.instance._log!.fileId));
        Game.ClickIn(Rows[0].Node, "Restore");
        // The server now expects a token other than the one the game started with, and the wipe
        // must stop at that.
        Game.ServerOptions.AdminToken = "another";
        Press("WIPE AND QUIT");

        Assert.False(HasQuit);
        Assert.StartsWith("Nothing is wiped", SaveGameWindow.instance!._status.Text);
        // Read from disk, not from memory, so it shows that neither refused press touched the
        // player's own files.
        Assert.Equal(5, new SaveFiles(Device.Current.DataFolder).Load(out _, out _)!.numCoins);
    }

    [Fact]
    public void A_copy_that_cannot_be_made_whole_leaves_the_earlier_one()
    {
        Store(5);
        var copy = new SaveFiles(Path.Combine(SaveGameWindow.SAVE_PATH, "0"));
        // A folder in the place of one of the new files makes every further copy fail.
        Directory.CreateDirectory(copy.GetFilename(DataPersister.instance._log!.fileId) + ".new");
        // Until each of the game's own files holds the 6, so that any that got into the copy would show.
        for (var saves = 0; saves < SaveFiles.SLOTS; saves++)
            Store(6);

        Assert.StartsWith("Not stored", SaveGameWindow.instance!._status.Text);
        Assert.Equal(5, copy.Load(out _, out _)!.numCoins);
    }

    private void Press(string words)
    {
        if (!SaveGameWindow.instance.Exists())
            Game.PressOnPanel("Save Game");
        Game.ClickIn(SaveGameWindow.instance!.Node, words);
    }

    private void Store(double coins)
    {
        Game.Record.numCoins = coins;
        Press("STORE THIS PLAYER");
    }

    // Until no save file holds the earlier state.
    private void PlayOn()
    {
        for (var saves = 0; saves < SaveFiles.SLOTS; saves++)
        {
            Game.Record.numCoins++;
            // The upload gives the server a later state than the copy holds, which then competes
            // with the copy when it is restored.
            DataPersister.instance.SaveData(forceUploadSave: true);
            Game.Wait(0.2);
        }
    }

    private void RestartBy(Action press)
    {
        press();
        Assert.True(HasQuit);
        Game.Quit();
        Game.StartAsAdmin();
    }
}
