using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FarewellTests : PlayedTest
{
    // machine, minutes, least bet, coin pool, experience pool, level, ante, gems, big-win points, jackpot, name
    private const string ROUNDS = """
        halvenrun, 5000000, 1, 1000, 0, 1, 0, 0, 0, no, Regatta
        ostrelay, 5000000, 1, 1000, 0, 1, 0, 0, 0, no, Night Mail
        """;

    [Theory]
    [InlineData("quits", GameGeneration.Orvane)]
    [InlineData("quits from the lobby", GameGeneration.Orvane)]
    [InlineData("is minimised", GameGeneration.Moonbrook)]
    [InlineData("quits", GameGeneration.Vendrick)]
    [InlineData("quits from the lobby", GameGeneration.Pellham)]
    [InlineData("is minimised", GameGeneration.Brisbow)]
    public void The_last_points_of_every_tournament_reach_the_server_however_the_player_leaves(
        string way, GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.AnnounceTournaments(ROUNDS);
        Game.Start();
        foreach (var machine in (string[])["ostrelay", "halvenrun"])
        {
            Game.EnterTournament(machine);
            // The server takes no more points than the bets could have won.
            TournamentDataManager.instance!.AddBetScore(500);
            // Several answers lie between the first points and the last.
            for (var win = 0; win < 3; win++)
            {
                Game.Wait(2);
                TournamentDataManager.instance.AddPointsToModel(1000, updateUI: false);
            }
            if (machine == "ostrelay")
                ReturnToLobby();
        }

        TournamentDataManager.instance!.AddPointsToModel(75, updateUI: false);
        if (way == "quits from the lobby")
            ReturnToLobby();
        if (way == "is minimised")
            World.Pause(true);
        else
            Game.Quit();
        Assert.Equal((3075.0, 3000.0), (ScoreIn("halvenrun"), ScoreIn("ostrelay")));
    }

    [Fact]
    public void An_upload_that_the_last_one_has_overtaken_does_not_undo_it()
    {
        Game.Start();
        var faults = Game.ServerOptions.Faults;
        faults.Path = "/saves";
        faults.Delay = TimeSpan.FromHours(1);
        DataPersister.instance.SaveData(forceUploadSave: true);
        // so that the server has it before the next one goes through
        Thread.Sleep(300);
        faults.Path = "/none";
        Brain.instance._credits!.AddCredits(700, addToView: true);
        var coins = Game.Record.numCoins;

        Game.Quit();
        Assert.Equal(coins, Game.CoinsOnServer());
        faults.Delay = default;
        Thread.Sleep(300);
        Assert.Equal(coins, Game.CoinsOnServer());
    }

    [Fact]
    public void An_answer_that_the_next_saves_have_overtaken_does_not_cost_the_one_after_them()
    {
        Game.Start();
        var faults = Game.ServerOptions.Faults;
        using var answer = new Barrier(2);
        faults.Path = "/saves";
        // Any delay lets the game go on without the answer.
        faults.Delay = TimeSpan.FromTicks(1);
        // The server and the test meet when the answer is ready, and again when it may go.
        faults.Spoils = _ =>
        {
            answer.SignalAndWait();
            answer.SignalAndWait();
        };
        DataPersister.instance.SaveData(forceUploadSave: true);
        answer.SignalAndWait();
        faults.Path = "/none";
        // Leaving the game sends a save at once, beside the one whose answer is held back.
        World.Pause(true);
        World.Pause(false);
        for (var saves = 0; saves < 3; saves++)
        {
            DataPersister.instance.SaveData(forceUploadSave: true);
            Game.Wait(2);
        }

        answer.SignalAndWait();
        faults.Delay = default;
        Game.Wait(2);
        Brain.instance._credits!.AddCredits(700, addToView: true);
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.Wait(2);
        Assert.Equal(Game.Record.numCoins, Game.CoinsOnServer());
    }

    private void ReturnToLobby()
    {
        var isFirst = Machine._themeId == "ostrelay";
        Game.Type(Key.Escape);
        // asks only once whether he is sure
        if (isFirst)
            Game.Click("LOBBY");
        Game.UntilBackInLobby();
    }

    private object? ScoreIn(string machine) =>
        Game.OnServer("SELECT score FROM scores WHERE key LIKE $key", ("$key", $"%{machine}%"));
}
