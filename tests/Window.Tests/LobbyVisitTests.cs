using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

public class LobbyVisitTests
{
    [Fact]
    public void A_new_player_looks_around()
    {
        using var game = new GameInWindow();
        game.Start();
        game.Picture("lobby");

        game.Click(1330, 32);
        game.Until(() => OptionsScreen.instance?.Shown() == true);
        game.Wait(0.5);
        game.Picture("options");
        game.AssertNoErrors();
    }
}
