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
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false, HasBonuses = true };
        game.AnnounceTournaments();
        game.StartAsRegular();
        // The winner bonus has a meter beside the reels; it shows a goal that is nearly reached.
        game.Record.winnerBonusLevel = 4;
        game.Record.winnerBonusStartLevel = 4;
        game.Record.winnerBonusSpins = 37;
        game.Record.winnerBonusCoinsWon = 215_000;
        // Nothing asks for a rating of this version any more.
        game.Record.lastReviewAppVersion = AppVersion.buildDateInt;
        // Each of these has a jackpot or a tournament within two hours; a new machine may do without.
        var hasTournament = KnownLobby.Machines.Contains(machine);
        if (hasTournament)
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
        var hasBetInTournament = TournamentDataManager.instance!.GetBetScore() > 0;
        Assert.Equal(hasTournament, hasBetInTournament);
        game.AssertNoErrors();
    }
}
