namespace Quillmarsh.Game.Tests.BonusGames;

public sealed class CutShortTests : PlayedTest
{
    [Theory]
    [InlineData("dunescope", "pick")]
    [InlineData("kettlemere", "bonus")]
    [InlineData("luckylantern", "wheel")]
    [InlineData("vesko", "bonus")]
    public void A_bonus_game_that_was_not_seen_to_its_end_is_told_of_once_at_the_next_visit(string machine, string feature)
    {
        Game.StartAsRegular();
        foreach (var end in (Action[])[Game.Quit, Game.Kill, SendToLobby])
        {
            Game.Enter(machine);
            MachineFeatures.Of(machine).Single(each => each.Name == feature).Reach(Game);
            var (coins, won) = (Game.Record.numCoins, Model._currentSpinResultSummary!._bonusGame!.Total);
            end();
            if (end != SendToLobby)
                Game.Start();
            Assert.Equal((coins, coins), (Game.Record.numCoins, ShownCoins));

            Game.Enter(machine);
            Game.Until(() => BigWinText.instance is { _isBlockingFlow: true, _currentTextAmount: var told } && told == won);
            Game.TapUntil(() => Game.IsMachineAtRest);
            end();
            if (end != SendToLobby)
                Game.Start();
            Game.Enter(machine);
            Assert.True(Game.IsMachineAtRest);
            Assert.Equal((coins, coins), (Game.Record.numCoins, ShownCoins));
            SendToLobby();
        }
        Game.AssertNoErrors();
    }

    private void SendToLobby()
    {
        UiManager.instance.ReturnToLobby(false, false);
        Game.TapUntil(() => Game.IsInLobby && !SlotMachine.IsCountingUp(), 120);
        Game.Wait(2);
    }
}
