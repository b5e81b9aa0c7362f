using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.Progress;

public class MiniGameTests : ProgressTest
{
    [Fact]
    public void A_bonus_game_waits_for_its_start_screen_shows_its_prize_once_and_takes_itself_away()
    {
        EnterAt(30, missing: 1000);
        Spin();
        // A bonus game's prize is booked before it is shown.
        Brain.instance._credits!.AddCredits(900, addToView: false);
        List<double> prizes = [];
        Game.Machine.OnEndMinigame += (_, prize) => prizes.Add(prize!._quantity);
        // Blocked before the game is created, or it could start and end before the test looks.
        MiniGameBase._blockMinigame = true;
        var game = new Node("bonus game").Add<HastyGame>();
        game.Result = new Prize(900);
        Game.Wait(1);
        Assert.Empty(prizes);

        MiniGameBase._blockMinigame = false;
        // Taps lead the game through its remaining screens until its node is gone, 30 at most.
        for (var taps = 0; game.Exists() && taps < 30; taps++)
        {
            game.Advance();
            Game.Wait(1);
        }
        UntilAtRest();

        Assert.False(game.Exists());
        Assert.Equal([900], prizes);
        Assert.Equal((Game.Record.numCoins, 900), (ShownCoins, Game.Machine._bonusGameWinnings));
        Game.AssertNoErrors();
    }

    private sealed record Prize(double Total) : IBonusGameResult;

    private sealed class HastyGame : MiniGameBase
    {
        public override IBonusGameResult Decide(SlotMachineModel model, int plays) => new Prize(0);

        protected override void StartGame()
        {
            // Ending twice must still announce the prize only once.
            EndGame();
            EndGame();
        }
    }
}
