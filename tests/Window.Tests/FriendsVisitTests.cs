/*
 * Logs a player in through the options with the display's own mouse and keyboard, first with a
 * password that is refused and then with one that is accepted. The name has to reach the saved
 * data and, after a return to the lobby, the options.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class FriendsVisitTests
{
    [Fact]
    public void A_player_types_a_login_on_the_keyboard_and_finds_name_and_portrait_in_the_options()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true };
        game.Start();
        // The notification comes without any action of the player, so it gets up to 30 seconds.
        game.Until(() => WinNotification.instance!._isShowing, 30);
        game.Wait(1.5);
        game.Picture("others-win");
        game.Click(LobbyTopBar.instance!._optionsButton!);
        game.Window<OptionsScreen>();
        game.Picture("options");
        game.Click("CONNECT");
        var window = game.Window<LoginWindow>();
        game.Click(window._portraits[7].Node);
        game.FillIn(window, "Puddlewick", "short");
        game.Picture("login-refused");
        // Any change of the password takes the objection away.
        game.Type(Key.Backspace);
        game.Picture("login");

        game.FillIn(window, "Puddlewick", "Reed & rush");
        game.Until(() => DataPersister._FirstName == "Puddlewick");
        game.TapUntil(() => game.IsInLobby);
        game.Click(LobbyTopBar.instance._optionsButton!);
        game.See("Puddlewick");
        game.Wait(1);
        game.Picture("options-connected");
        game.AssertNoErrors();
    }
}
