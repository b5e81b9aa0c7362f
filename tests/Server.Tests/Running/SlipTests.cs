/*
 * Puts typing mistakes into a copy of the shipped content and checks that the server goes on
 * serving the rest. InitializeAsync makes the copy before the server starts; Configure points the
 * server at it and collects its log in _log. Tests change the files while the server runs, then
 * save and look at what the replies still hold.
 */
namespace Quillmarsh.Server.Tests;

public sealed class SlipTests : RunningServer
{
    private readonly List<string> _log = [];

    public override Task InitializeAsync()
    {
        CopyShippedContent();
        return base.InitializeAsync();
    }

    protected override void Configure(GameServerOptions options)
    {
        options.ContentFolder = ContentFolder;
        // RunningServer turns listed gifts off; they are needed here for the slip in gifts.txt.
        options.GivesListedGifts = true;
        options.Log = _log.Add;
    }

    /// <summary>
    /// Each row names a file, a text in it and the slip that replaces it, such as a letter for a
    /// digit (1o for 10) or a wrong separator.
    /// </summary>
    [Theory]
    [InlineData("tournaments/tournaments.txt", "halvenrun, 10, 1x", "halvenrun, 1o, 1x")]
    [InlineData("tournaments/tournaments.txt", "halvenrun, 10, 1x", "halvenrun, 0, 1x")]
    [InlineData("tournaments/tournaments.txt", "0, yes, Showman", "0, yse, Showman")]
    [InlineData("tournaments/payouts.txt", "1, ", "1; ")]
    [InlineData("tuning/betAmounts.txt", "1-4:100", "1-4:l00")]
    [InlineData("tuning/betAmounts.txt", "1-4:100", "1-4;100")]
    [InlineData("tuning/_masteryStarsData.txt", "25000,2500", "25000.2500")]
    // In this table the game reads no line with a blank between the numbers.
    [InlineData("tuning/_winnerBonusData.txt", "40000,10000,80", "40000, 10000,80")]
    [InlineData("tuning/_mysteryGift.txt", "10, 30000", "10. 30000")]
    [InlineData("tuning/jackpotPrizesPick2.txt", "4: coins 1500; maxbet", "4: coins 1500; maxbte")]
    [InlineData("tuning/tourneyBetInterstitialValues.txt", "# None", "vesko: 100\nvesko: 200\n#")]
    [InlineData("reels.txt", "dunescope, 3", "dunescope, e")]
    [InlineData("gifts.txt", "all, coins, 25000", "all, coins, 25.000")]
    [InlineData("version.txt", "0,0", "0.0")]
    [InlineData("version.txt", "0,0", "81")]
    public async Task A_slip_costs_its_own_line_at_most(string file, string right, string wrong)
    {
        var path = Path.Combine(ContentFolder, file);
        var text = File.ReadAllText(path);
        // If the shipped text changes, Replace would find nothing and the test would run on sound
        // files; this stops it.
        Assert.Contains(right, text);
        File.WriteAllText(path, text.Replace(right, wrong));

        using var game = Game();
        using var http = TestGame.Connect(Server.Address);
        await game.Save();
        var reply = await game.Save(upload =>
        {
            upload.tuning = true;
            upload.tournaments = true;
            upload.gifts = true;
            upload.reelStops = true;
            upload.piggyBank = true;
        });

        // Seven tournaments and jackpots run at a time.
        Assert.InRange(reply.tl!.Length, 6, 7);
        Assert.NotEmpty(reply.ri!);
        // Payouts must still come as a list with entries, even when a line of payouts.txt is bad.
        Assert.StartsWith("[{", await http.GetStringAsync("/leaderboard/PayoutWithKey?key=" + reply.tl![^1].key));
        // Both slips in version.txt, "0.0" and "81", must still lead to this answer.
        Assert.Equal("0,0", await http.GetStringAsync("/version-android2-prod.txt"));
        Assert.Contains(_log, line => line.Contains(Path.GetFileName(file)));
    }

    [Fact]
    public async Task Levels_whose_bets_cannot_be_read_play_with_their_neighbours()
    {
        File.WriteAllText(Path.Combine(ContentFolder, "tuning", "betAmounts.txt"),
            "1-4:l00\n5-9:200,300\n10-14:x\n15-200:500,800\n");
        using var game = Game();

        // Levels 1-4 have no line before them and join 5-9; levels 10-14 join the same line from
        // above, which makes 1-14.
        Assert.Equal("1-14:200,300\n15-200:500,800", (await game.Save(upload => upload.tuning = true)).t!.betAmounts);
    }

    [Fact]
    public async Task Without_any_table_of_bets_there_are_no_tournaments()
    {
        File.Delete(Path.Combine(ContentFolder, "tuning", "betAmounts.txt"));
        using var game = Game();
        await game.Save();

        // The list is empty, not null, and the save itself still succeeds.
        Assert.Empty((await game.Save(upload => upload.tournaments = true)).tl!);
    }
}
