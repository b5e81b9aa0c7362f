using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.Progress;

public class MiniGameTests : ProgressTest
{
    [Fact]
    public void A_bonus_game_waits_for_its_start_screen_pays_once_and_takes_itself_away()
    {
        EnterAt(30, 1000);
        Spin();
        var coins = Game.Record.numCoins;
        List<double> prizes = [];
        Game.Machine.OnEndMinigame += (_, prize) => prizes.Add(prize!._quantity);
        MiniGameBase._blockMinigame = true;
        var game = new Node("bonus game").Add<HastyGame>();
        Game.Wait(1);
        Assert.Equal(coins, Game.Record.numCoins);

        MiniGameBase._blockMinigame = false;
        for (var taps = 0; game.Exists() && taps < 30; taps++)
        {
            game.Advance();
            Game.Wait(1);
        }
        UntilAtRest();

        Assert.False(game.Exists());
        Assert.Equal([900], prizes);
        Assert.Equal((coins + 900, coins + 900, 900, 1), (Game.Record.numCoins, ShownCoins, Game.Machine._bonusGameWinnings, Game.Record.bonusGamesPlayed));
        Game.AssertNoErrors();
    }

    private sealed class HastyGame : MiniGameBase
    {
        public override double PlayAlone(SlotMachineModel model) => 0;

        protected override void StartGame()
        {
            Pay(900);
            EndGame();
            EndGame();
        }
    }
}
