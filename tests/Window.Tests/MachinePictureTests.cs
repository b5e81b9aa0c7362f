using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class MachinePictureTests
{
    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_machine_is_drawn_at_rest_and_in_each_feature_with_all_that_stands_around_it(string machine)
    {
        using var game = new GameInWindow { Hurries = true, UsesRealHands = false, HasBonuses = true };
        game.AnnounceTournaments();
        game.StartAsRegular();
        (game.Record.winnerBonusLevel, game.Record.winnerBonusStartLevel, game.Record.winnerBonusSpins, game.Record.winnerBonusCoinsWon) = (4, 4, 37, 215_000);
        game.Record.lastReviewAppVersion = AppVersion.buildDateInt;
        // Each machine of the lobby has a jackpot or a tournament within two hours.
        var isInLobby = MachineFeatures.Ids.Contains(machine);
        if (isInLobby)
        {
            game.AwaitTournament(machine);
            game.EnterTournament(machine);
        }
        else
            game.Enter(machine);
        game.Wait(2);
        game.Picture(machine);
        foreach (var feature in MachineFeatures.Of(machine))
        {
            feature.Reach(game);
            game.Wait(feature.PictureDelay);
            game.Picture($"{machine}-{feature.Name}");
            game.TapUntil(() => game.IsMachineAtRest);
        }
        Assert.Equal(isInLobby, TournamentDataManager.instance!.GetBetScore() > 0);
        game.AssertNoErrors();
    }
}
