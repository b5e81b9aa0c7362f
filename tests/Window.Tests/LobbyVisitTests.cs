/*
 * Leads a new player through the lobby with the real mouse, quits, and starts the same game object
 * again to check that player, coins and next bonus were kept. Scrolling, the options and the
 * locked card leave the lobby as it was; CollectTimedBonus raises the balance and QuitFromOptions
 * ends the run. Coins reads the saved data and ShownCoins the label on the bar, and the two differ
 * while coins fly.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

public class LobbyVisitTests
{
    [Fact]
    public void A_new_player_looks_around_collects_the_bonus_and_finds_all_of_it_again()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true };
        game.Start();
        game.Picture("lobby");
        // The painter joins what it can into one call, so that a lobby needs few.
        Assert.InRange(Stage.DrawCalls, 1, 60);

        Scroll(game, "lobby-dragged", () => game.Drag(new(900, 240), new(600, 240), frames: 3));
        Scroll(game, "lobby-wheeled", () => game.Wheel(683, 240, steps: -1));
        OpenAndCloseOptions(game);
        AskALockedCard(game);
        CollectTimedBonus(game);
        // Read after the bonus and before quitting, so that the second start is compared with the
        // changed balance and not with the one a new player gets.
        var player = game.Record.guid;
        var coins = Coins;
        var nextBonus = game.Record.bct;
        QuitFromOptions(game);

        game.Start();
        game.Picture("lobby-second-start");
        Assert.Equal((player, coins), (game.Record.guid, Coins));
        // Saved times have whole seconds.
        Assert.Equal(nextBonus, game.Record.bct, TimeSpan.FromSeconds(1));
        Assert.Equal(coins.ToString("N0"), ShownCoins);
        // The collected bonus must not be offered again after a restart.
        Assert.False(Bonus.instance!._IsBonusReady);
        game.EnterByCard("halvenrun");
        game.GoBack();
        game.AssertNoErrors();
    }

    private static double Coins => DataPersister.instance._data!.numCoins;

    private static string ShownCoins => CreditBalance.instanceTotalCredits!.Node.GetBelow<Label>()!.Text;

    /// <summary>
    /// The gesture has to move the cards left by more than 10. Three notches back must then return
    /// them to within 0.1 of their place. After a single notch forward that is two more than
    /// needed, so the row has to stop at its beginning.
    /// </summary>
    private static void Scroll(GameInWindow game, string picture, Action gesture)
    {
        float Place() => PlayedGame.PlaceOf(game.Tile("halvenrun").Node).X;
        var rest = Place();

        gesture();
        Assert.True(Place() < rest - 10, "the cards did not move");
        game.Picture(picture);
        game.Wait(1);
        for (var notch = 0; notch < 3; notch++)
            game.Wheel(683, 240, steps: 1);
        game.Wait(2);
        Assert.Equal(rest, Place(), 0.1);
        Assert.True(game.IsInLobby);
    }

    private static void OpenAndCloseOptions(GameInWindow game)
    {
        var options = OpenOptions(game);
        game.Picture("options");
        game.Click(options.FindDeep("close")!);
        game.Until(() => game.IsInLobby, 2);
    }

    private static void AskALockedCard(GameInWindow game)
    {
        game.Click(game.Tile("dunescope").Node);
        game.Wait(0.3);
        game.Picture("lobby-locked-card");
        Assert.Equal("Unlock at Level 3", game.Tile("dunescope")._hint.Node.GetBelow<Label>()?.Text);
        Assert.True(game.IsInLobby);
    }

    private static void CollectTimedBonus(GameInWindow game)
    {
        // Both balances are kept from before the click, because they change at different times.
        var coins = Coins;
        var shown = ShownCoins;
        // The time when the bonus is due.
        game.Record.bct = WallClock.UtcNow.AddMinutes(-1);
        game.Wait(1);
        game.Picture("lobby-bonus-ready");

        game.Click(Bonus.instance!.Node);
        // The click credits the saved balance at once, while the bar keeps the old number until
        // the coins arrive; the wait below gives it 10 seconds to catch up.
        Assert.True(Coins > coins);
        Assert.Equal(shown, ShownCoins);
        game.Until(() => World.Root.GetAllBelow<TreasureCoin>().Any(coin => coin.Node.Position.Y > 500), 3);
        game.Picture("lobby-coins-flying");
        game.Until(() => ShownCoins == Coins.ToString("N0"), 10);
        game.Wait(1);
    }

    private static void QuitFromOptions(GameInWindow game)
    {
        ClickQuit(OpenOptions(game));
        game.Wait(1.5);
        game.Picture("quit");
        ClickQuit(World.Root.GetBelow<GenericDialog>()!.Node);
        // The game only reports to the device that it wants to quit. The test then ends the run
        // itself, so that Start can launch it again.
        game.Until(() => ((QuietDevice)Device.Current).HasQuit, 2);
        game.Quit();
        game.AssertNoErrors();

        // Single throws if a window has no such label or several, so an ambiguous button fails the
        // test. Case is ignored.
        void ClickQuit(Node window) =>
            game.Click(window.GetAllBelow<Label>().Single(label => label.Text.ToUpperInvariant() == "QUIT").Node);
    }

    private static Node OpenOptions(GameInWindow game)
    {
        game.Click(LobbyTopBar.instance!._optionsButton!);
        // The comparison with true also covers an instance that does not exist yet.
        game.Until(() => OptionsScreen.instance?.Shown() == true, 2);
        game.Wait(0.5);
        return OptionsScreen.instance!.Node;
    }
}
