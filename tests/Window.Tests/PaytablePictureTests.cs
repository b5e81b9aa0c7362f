using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

public class PaytablePictureTests
{
    [Theory]
    [MemberData(nameof(PlayedGame.MachineIds), MemberType = typeof(PlayedGame))]
    public void A_machine_explains_itself(string id)
    {
        using var game = new GameInWindow { Hurries = true, HasHelp = true };
        game.Start();
        game.Enter(id);
        if (UiManager.instance._currentFullScreenWindow is MachineSymbolTutorial help)
        {
            game.Wait(2.5);
            game.Picture($"help-{id}");
            help.Hide();
            game.Wait(1);
        }
        foreach (var greatest in (bool[])[false, true])
        {
            game.BetOfAllLevels(greatest);
            game.ReadPaytable((_, number) => game.Picture($"paytable-{id}-{(greatest ? "greatest" : "smallest")}-{number + 1}"));
        }
        game.AssertNoErrors();
    }
}
