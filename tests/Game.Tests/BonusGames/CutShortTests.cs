using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.BonusGames;

public sealed class CutShortTests : PlayedTest
{
    [Theory]
    [InlineData("dunescope", "pick")]
    [InlineData("kettlemere", "bonus")]
    [InlineData("luckylantern", "wheel")]
    [InlineData("vesko", "bonus")]
    public void A_bonus_game_that_is_cut_short_has_paid_what_it_showed(string machine, string feature)
    {
        Game.StartAsRegular();
        foreach (var end in (Action[])[Game.Quit, Game.Kill, SendToLobby])
        {
            Game.Enter(machine);
            MachineFeatures.Of(machine).Single(each => each.Name == feature).Reach(Game);
            var coins = Game.Record.numCoins;
            Game.TapUntil(() => ShownPrize > 0);
            Game.Wait();
            var shown = ShownPrize;
            end();
            if (end != SendToLobby)
                Game.Start();
            Assert.True(Game.Record.numCoins >= coins + shown, $"{end.Method.Name}: {shown} coins were shown, {Game.Record.numCoins - coins} are paid");
            Assert.Equal(Game.Record.numCoins, ShownCoins, 0.51);

            coins = Game.Record.numCoins;
            Game.Enter(machine);
            Game.TapUntil(() => Game.IsMachineAtRest);
            Assert.Equal(coins, Game.Record.numCoins);
            SendToLobby();
        }
        Game.AssertNoErrors();
    }

    private static double ShownPrize => double.TryParse(World.Root.GetBelow<MiniGameBase>() switch
    {
        ProgressivePickGame game => game._total.Text,
        BonusWheelGame game => game._prizeText!.Text,
        VeskoBonusGame game => game._total!.Text,
        _ => null,
    }, NumberStyles.Number, CultureInfo.InvariantCulture, out var coins) ? coins : 0;

    private void SendToLobby()
    {
        UiManager.instance.ReturnToLobby(false, false);
        Game.TapUntil(() => Game.IsInLobby && !SlotMachine.IsCountingUp(), 120);
        Game.Wait(2);
    }
}
