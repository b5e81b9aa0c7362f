/*
 * Opens one window after another in a single game, most of them by direct calls, and draws each.
 * The local Draw is their common path: it finds the open window, draws it, checks its buttons and
 * hides it, so that the next one finds the screen free. The level-up at the end is reached by a
 * real spin instead. A second test returns from a machine to the lobby to bring up the daily
 * chest.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class WindowPictureTests
{
    private static UiManager Ui => UiManager.instance;

    [Fact]
    public void The_windows_that_no_other_visit_opens_are_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.Launch();
        // While there is no loading screen or logo yet, the comparison with null is false and the
        // wait goes on.
        game.Until(() => LoadingBackgroundController._instance?._logoImage?.Color.A > 0.9f);
        game.Wait(0.25);
        game.Picture("loading");
        // The first launch served only the loading picture; the windows are drawn in a game
        // started afresh.
        game.Quit();
        game.StartAsRegular();

        Ui.ShowIAPScreen(null, fromOutOfCoins: false, fromPromo: false);
        // The store stays open, because the next step buys from its first card.
        Draw("store", close: false);
        game.Click(game.Window<IAPScreen>().Node.GetBelow<StoreCard>()!._button.Node);
        // Asks for the thanks by type. Draw takes any FullScreenWindow and couldn't tell them from
        // the store.
        game.Window<PostPurchaseDialog>();
        Draw("store-thanks");
        LobbyTopBar.instance!._keyManagerUI!.ShowWindow(
            "millwend", keyCost: 2, hasEnoughKeys: false, game.Tile("millwend"));
        Draw("keys");
        Ui.ShowVIPMainWindow(fromPos: null, TransitionType.scale);
        Draw("vip");
        Ui.ShowGenericDialog("Quit", "Do you really want to leave the marsh?", callback: null, "QUIT", "STAY");
        Draw("window");
        Brain.instance.ShowDownloadingAndErrorDialog(
            DownloadingAndErrorDialog.DialogState.NoInternet, internalError: "");
        Draw("downloading");
        Ui.ShowCloudSyncDialog(
            "Last Played: May 02, 2026\nLevel: 4\nCoins: 90,000",
            "Last Played: May 09, 2026\nLevel: 31\nCoins: 2,400,000",
            callback: null, newSaveJson: null, newSaveGuid: null, newSaveRid: 0, newSaveVersion: 0);
        Draw("sync");
        foreach (var name in (string[])["device-conflict", "past-tournaments", "tournament-unlock"])
        {
            // Spawning the template is enough to open these, so Draw finds them like the others.
            Assets.Load<Template>(name)!.Spawn();
            Draw(name);
        }

        game.Enter("halvenrun");
        Ui.ShowMasterStarsScreen();
        Draw("stars");
        Assets.Load<Template>("side-menu")!.Spawn();
        Draw("side-menu");
        Assets.Load<Template>("message-box")!.Spawn().Get<MessageBoxDialog>()!.SetData("", "Confirm Max Bet", null);
        Draw("max-bet");
        game.Wait(1);
        // One point short of the next level, so the smallest gain is enough: if the level needs
        // 500, the record says 499.
        game.Record.xpAmount = Brain.instance._xp!._nextExpAmount - 1;
        // A spin that wins nothing reaches the next level.
        game.Deal();
        game.PressSpin();
        game.Until(() => LevelUpAnimationBase._shown);
        game.Wait(3);
        game.Picture("level-up");
        // The gift box on the right.
        game.Click(866, 480);
        game.Wait(1.8);
        game.Picture("level-up-open");
        game.AssertNoErrors();

        // Expects an open window and leaves the game free again, unless close is false; then the
        // caller has to deal with the window.
        void Draw(string picture, bool close = true)
        {
            var window = game.Window<FullScreenWindow>();
            game.Wait(1.5);
            game.Picture(picture);
            var buttons = window.Node.GetAllBelow<Button>().FindAll(button => button.AcceptsInput);
            // Every button that accepts input has to be in reach as well, so one that can't be got
            // at fails the test.
            Assert.Equal(buttons, PlayedGame.ButtonsInReach(window.Node));
            if (!close)
                return;
            window.HideImmediately();
            game.UntilFree();
        }
    }

    [Fact]
    public void The_daily_chest_is_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false, HasDailyBonus = true };
        // The edition has to be chosen before the game starts.
        game.ChooseEdition(GameGeneration.Pellham);
        game.Start();
        game.Enter("halvenrun");
        // The chest comes up on the return to the lobby, which is why a machine was entered first.
        Ui.ShowLobby();
        game.See("COLLECT");
        game.Wait(4);
        game.Picture("daily-bonus");
        game.AssertNoErrors();
    }
}
