/*
 * Takes pictures of machines in the cabinet of the Brisbow edition: their wins, the cabinet's
 * animations, and a tournament from its start to its results. `Brisbow` starts the game in that
 * edition, and the local `Picture` leads it to a feature, waits for the feature's delay, takes the
 * picture and checks for errors. The tournament test moves the clock to the end of the round and
 * on into the next.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

public class CabinetPictureTests
{
    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void A_machine_wins_in_the_cabinet(string machine)
    {
        using var game = Brisbow();
        game.Enter(machine);
        Picture(game, machine, MachineFeature.Win);
    }

    [Fact]
    public void The_cabinet_shows_a_laughing_head_a_flame_and_the_count_of_loaves()
    {
        using var game = Brisbow();
        game.Enter("emberloaf");
        game.Until(() => World.Root.GetBelow<CabinetAnimation>() != null);
        game.Wait(0.6);
        game.Picture("cabinet-emberloaf-head");
        // The head must be gone before the next step, which takes any `CabinetAnimation` for the
        // flame and would be content with the head.
        game.Wait(2);
        // It burns before the free spins start, under a drum that may bring the third scatter.
        Picture(game, "emberloaf-flame", MachineFeature.FreeSpinsStart with
        {
            IsShown = _ => World.Root.GetBelow<CabinetAnimation>() != null,
            PictureDelay = 0.6,
        });
        game.TapUntil(() => EmberloafFeatures.Loaves.IsShown(game));
        game.Wait(1);
        game.Picture("cabinet");
        game.AssertNoErrors();
    }

    [Fact]
    public void The_silver_cabinet_shows_its_head_and_the_result_of_a_tournament()
    {
        using var game = Brisbow(hasTournaments: true);
        // Rimerail's round has begun 26 minutes past the hour.
        game.SkipTime(TimeSpan.FromMinutes(30));
        // The list from the start belongs to the time before the jump, so it is loaded again
        // before the tournament is entered.
        TournamentDataManager.instance!.LoadTournaments(resetFirstLoad: false);
        game.EnterTournament("rimerail");
        UiManagerBrisbow.instance!.PlayLaughingHeadAnimation();
        game.Wait(0.6);
        game.Picture("cabinet-silver");
        MachineFeature.Win.Reach(game);
        game.TapUntil(() => game.IsMachineAtRest);
        // The server hears of the score while the round lasts.
        game.Wait(6);
        // Skips exactly what is left of the round, so that it ends now and the results can slide
        // out.
        game.SkipTime(TournamentDataManager._data!.endTime - game.UtcNow);
        game.Until(() => TournamentResultsSlideout.instance.Exists(), 120);
        game.Wait(2);
        game.Picture("cabinet-results");
        var intermission = TournamentGameUiPanel.instance!._intermission!;
        Assert.True(intermission.ActiveInTree);
        // Into the next round.
        game.SkipTime(TimeSpan.FromMinutes(45));
        // Both must hold: a round is running again, and the intermission that was seen above has
        // gone.
        game.Until(() => TournamentDataManager.instance._tournamentActive && !intermission.Active, 120);
        game.AssertNoErrors();
    }

    // Each machine has one of the two.
    [Theory]
    [InlineData("luckylantern")]
    [InlineData("ostrelay")]
    public void The_cabinet_holds_a_jackpot_and_makes_room_for_a_tournament(string machine)
    {
        using var game = Brisbow(hasTournaments: true);
        game.EnterTournament(machine);
        Picture(game, machine + "-tournament", MachineFeature.Win);
    }

    /// <summary>
    /// The edition and the tournaments are chosen before the game starts. The caller owns the game
    /// and must dispose of it.
    /// </summary>
    private static GameInWindow Brisbow(bool hasTournaments = false)
    {
        var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false, HasBonuses = true };
        game.ChooseEdition(GameGeneration.Brisbow);
        if (hasTournaments)
            game.AnnounceTournaments();
        game.StartAsRegular();
        return game;
    }

    private static void Picture(GameInWindow game, string name, MachineFeature feature)
    {
        feature.Reach(game);
        game.Wait(feature.PictureDelay);
        game.Picture("cabinet-" + name);
        game.AssertNoErrors();
    }
}
