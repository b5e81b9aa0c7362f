using Quillmarsh.Engine;
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class WindowPictureTests
{
    private static UiManager Frame => UiManager.instance;

    [Fact]
    public void The_windows_that_no_other_visit_opens_are_drawn()
    {
        using var game = new GameInWindow { Hurries = true, UsesRealHands = false };
        game.Launch();
        game.Until(() => LoadingBackgroundController._instance?._logoImage?.Color.A > 0.9f);
        game.Wait(0.25);
        game.Picture("loading");
        game.Quit();
        game.StartAsRegular();

        Frame.ShowIAPScreen(null, false, false);
        Draw("store", close: false);
        game.Click(game.Window<IAPScreen>().Node.GetBelow<StoreCard>()!._button.Node);
        game.Window<PostPurchaseDialog>();
        Draw("store-thanks");
        LobbyTopBar.instance!._keyManagerUI!.ShowWindow("millwend", 2, false, game.Tile("millwend"));
        Draw("keys");
        Frame.ShowVIPMainWindow(null, TransitionType.scale);
        Draw("vip");
        Frame.ShowGenericDialog("Quit", "Do you really want to leave the marsh?", null, "QUIT", "STAY");
        Draw("window");
        Brain.instance.ShowDownloadingAndErrorDialog(
            DownloadingAndErrorDialog.DialogState.NoInternet, "", null, null, null, null, false, false);
        Draw("downloading");
        Frame.ShowCloudSyncDialog(
            "Last Played: May 02, 2026\nLevel: 4\nCoins: 90,000",
            "Last Played: May 09, 2026\nLevel: 31\nCoins: 2,400,000",
            null, null, null, 0, 0);
        Draw("sync");
        foreach (var name in (string[])["device-conflict", "past-tournaments", "tournament-unlock"])
        {
            Assets.Load<Template>(name)!.Spawn();
            Draw(name);
        }

        game.Enter("halvenrun");
        Frame.ShowMasterStarsScreen();
        Draw("stars");
        Assets.Load<Template>("side-menu")!.Spawn();
        Draw("side-menu");
        Assets.Load<Template>("message-box")!.Spawn().Get<MessageBoxDialog>()!.SetData("", "Confirm Max Bet", null);
        Draw("max-bet");
        game.Wait(1);
        game.Record.xpAmount = Brain.instance._xp!._nextExpAmount - 1;
        game.Deal();
        game.PressSpin();
        game.Until(() => LevelUpAnimationBase._shown);
        game.Wait(3);
        game.Picture("level-up");
        game.Click(866, 480);
        game.Wait(1.8);
        game.Picture("level-up-open");
        game.AssertNoErrors();

        void Draw(string picture, bool close = true)
        {
            var window = game.Window<FullScreenWindow>();
            game.Wait(1.5);
            game.Picture(picture);
            var buttons = window.Node.GetAllBelow<Button>().FindAll(button => button.AcceptsInput);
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
        using var game = new GameInWindow { Hurries = true, UsesRealHands = false, HasDailyBonus = true };
        game.ChooseEdition(GameGeneration.Pellham);
        game.Start();
        game.Enter("halvenrun");
        Frame.ShowLobby();
        game.See("COLLECT");
        game.Wait(4);
        game.Picture("daily-bonus");
        game.AssertNoErrors();
    }
}
