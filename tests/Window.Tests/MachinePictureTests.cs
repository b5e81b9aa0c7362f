using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class MachinePictureTests
{
    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_machine_is_drawn_at_rest_and_in_each_feature(string machine)
    {
        using var game = new GameInWindow { Hurries = true, UsesRealHands = false };
        game.StartAsRegular();
        game.Enter(machine);
        game.Wait(1);
        game.Picture(machine);
        foreach (var feature in MachineFeatures.Of(machine))
        {
            feature.Reach(game);
            game.Wait(feature.PictureDelay);
            game.Picture($"{machine}-{feature.Name}");
            game.TapUntil(() => game.IsMachineAtRest);
        }
        game.AssertNoErrors();
    }
}
