/*
 * Drives the developer panel in the options through one game: promotions, forced wins and features
 * on two machines, debug views, the texture overlay and saved games. The local functions Show and
 * Spin carry the repeated steps: both press a panel button, wait for its effect and save a
 * picture. The order counts, since the panel is reached through the options, offers need the test
 * mode of promotions, and a spin has to come to rest before the next button.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class DeveloperVisitTests
{
    [Fact]
    public void A_new_developer_reaches_wins_features_a_level_tomorrow_and_an_offer()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false, HasDailyBonus = true };
        game.StartAsAdmin();
        game.Click(LobbyTopBar.instance!._optionsButton!);
        game.Window<OptionsScreen>();
        game.Picture("developer-options");
        game.PressOnPanel("Remote console");
        game.Picture("developer-panel");
        Show("Allow Daily Bonus", "daily");
        game.TapUntil(() => game.IsInLobby);
        // Only in the test mode of promotions does a newcomer get offers at once.
        game.PressOnPanel("Set Promo");
        game.Wait(2);
        game.TapUntil(() => game.IsInLobby);
        // OOC is out of coins.
        Show("Trigger\n OOC", "offer");
        // Show leaves the window it pictured open, so the offer has to go before a machine is
        // entered.
        FullScreenWindow.HideAllWindows();

        game.Enter("dunescope");
        Spin("Win: big", "big", () => BigWinText.instance!._isBlockingFlow, 2);
        Spin("Win: mega", "mega", () => BigWinText.instance!._isBlockingFlow, 7);
        Spin("Win: epic", "epic", () => BigWinText.instance!._isBlockingFlow, 10);
        Spin("Bonus: 3+", "bonus-game", () => game.Machine._inBonusGame, 4);
        Spin("Level: next spin", "level", () => ExpManager._levelingUp, 2);
        game.GoBack();
        game.TapUntil(() => game.IsInLobby);
        game.Enter("halvenrun");
        Spin("Scatter: 3+", "free-spins", () => game.Machine._inFreeSpinsStartScreen, 2);

        foreach (var button in (string[])["Debug\nFinal Board", "Frame figures", "Detach"])
            game.PressOnPanel(button);
        game.Wait(1);
        game.Picture("developer-views");
        game.PressOnPanel("Show Debug UI");
        var overlay = World.Root.GetBelow<DebugUI>()!;
        game.ClickIn(overlay.Node, "Textures");
        game.Picture("developer-memory");
        // The first line's button fills the preview panel, which the check of its sprite below
        // relies on.
        game.Click(overlay.Node.GetBelow<DebugUILine>()!._button.Node);
        game.Wait(0.5);
        game.AssertNoErrors();
        Assert.NotNull(overlay._previewPanelImage.Sprite);
        game.Picture("developer-texture");
        overlay.Close();
        game.PressOnPanel("Save Game");
        game.ClickIn(SaveGameWindow.instance!.Node, "STORE");
        game.Picture("developer-saves");
        game.AssertNoErrors();

        void Show(string button, string picture)
        {
            game.PressOnPanel(button);
            // The panel itself is part of the options.
            game.Until(() => UiManager.instance._currentFullScreenWindow is not (null or OptionsScreen));
            game.Wait(2);
            game.Picture("developer-" + picture);
        }

        // hasCome is asked half a second after the button, to decide whether a spin is needed, and
        // then until it holds. The picture follows that moment by the given seconds, so "Win:
        // epic" is taken 10 seconds into its show.
        void Spin(string button, string picture, Func<bool> hasCome, double seconds)
        {
            game.PressOnPanel(button);
            // The panel lies in the options, which would otherwise stay in front of the machine.
            FullScreenWindow.HideAllWindows();
            game.Wait(0.5);
            // Some buttons act at once, others on the next spin.
            if (!hasCome())
                game.PressSpin();
            game.Until(hasCome);
            game.Wait(seconds);
            game.Picture("developer-" + picture);
            game.TapUntil(() => game.IsMachineAtRest);
        }
    }
}
