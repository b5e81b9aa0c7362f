/*
 * Checks the promotions, gifts and tuning that the server takes from its content folder.
 * InitializeAsync copies the shipped content into the test's own folder, and Configure points the
 * server there, so tests can write files without touching the shipped ones. What the server logs
 * gathers in _log, where tests look for complaints. Players come from Registered, with two saves
 * behind them, and time passes only when a test adds to Now.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class OfferTests : RunningServer
{
    private const string GIFT = "offer-marsh-gift";
    /// <summary>
    /// In this mode trial-welcome is listed even in the first half hour, when the usual mode 1
    /// lists nothing.
    /// </summary>
    private const byte TEST_MODE = 2;

    private readonly List<string> _log = [];

    public override Task InitializeAsync()
    {
        // The copy comes first, because the base method starts the server on that folder.
        CopyShippedContent();
        return base.InitializeAsync();
    }

    protected override void Configure(GameServerOptions options)
    {
        options.ContentFolder = ContentFolder;
        options.Log = _log.Add;
    }

    [Fact]
    public async Task A_newcomer_has_half_an_hour_of_peace_and_a_gift_comes_until_it_is_taken()
    {
        using var game = await Registered();
        Assert.Contains("trial-welcome", await Promotions(game, mode: TEST_MODE));
        // The two steps land at 29.9 and 30.1 minutes after the saves, just either side of the
        // half hour.
        Now += TimeSpan.FromMinutes(29.9);
        Assert.Empty(await Promotions(game));
        Now += TimeSpan.FromMinutes(0.2);
        Assert.Contains(GIFT, await Promotions(game));
        Assert.DoesNotContain("trial-welcome", await Promotions(game));

        // Whose answer was lost asks again, and is told the same.
        for (var copy = 0; copy < 5; copy++)
            Assert.Equal(GIFT,
                (await game.Ask<GuidResponse>("/gifts/claimGift", game.Form(form => form.giftGuid = GIFT))).guid);
        Assert.DoesNotContain(GIFT, await Promotions(game));
    }

    [Fact]
    public async Task The_shipped_files_bend_no_odds_and_their_pop_ups_share_one_segment()
    {
        using var game = await Registered();
        var reply = await game.Save(upload =>
        {
            upload.tuning = true;
            upload.promotions = TEST_MODE;
        });
        Assert.Null(reply.dt);
        // One with packages only changes the coin store, and never comes by itself.
        var popUps = reply.p!.Where(promo => promo._trigger == "auto" && promo._iapPackageData == null);
        Assert.Single(popUps.DistinctBy(promo => promo._segmentName));
        // Promotions that share their art are the same offer at several moments.
        var products = reply.p!.DistinctBy(promo => promo._url).SelectMany(promo => promo._comboInfo!)
            .Select(combo => combo._sku).OfType<string>().ToList();
        // Both sides are sorted, so order does not matter, but a product missing, left over or
        // listed twice does.
        Assert.Equal(reply.t!.promoSkus!.Order(), products.Order());
        Assert.Empty(_log);
    }

    [Fact]
    public void The_texts_are_those_that_are_edited_and_no_copies()
    {
        // Two levels above the default content folder must lie the solution file, which shows that
        // it is the source folder and not a copy beside the program.
        var folder = new GameServerOptions { DataFile = DataFile }.ContentFolder;
        Assert.True(File.Exists(Path.Combine(folder, "..", "..", "Quillmarsh.slnx")), folder);
    }

    [Fact]
    public async Task Changed_files_count_at_once_and_what_is_bad_in_them_is_named_and_skipped()
    {
        using var game = await Registered();
        // The server is already running, so these files must be picked up without a restart. One
        // is cut off in the middle of its JSON; the other has a _url that climbs out of its
        // folder.
        Write("promos/cut.json", """{ "_type": """);
        Write("promos/astray.json", """{ "_url": "../x" }""");
        // Each of these three files holds one good line and one bad one: an unknown field, a line
        // without a colon, and a word where a number belongs.
        Write("tuning/_overrideThemeTags.txt", "halvenrun: _secondaryTag = 1\nostrelay: _colour = red");
        Write("tuning/_betRangeOverrides.txt", "nonsense\nhalvenrun: _usedIndices = 2, 3; _defaultBetIndex = 1");
        Write("tuning/_dynamicTuningInfo.txt",
            "odd: _numRespins = many\nlucky: _numRespins = 2; _positiveInfluence = true");

        var reply = await game.Save(upload =>
        {
            upload.tuning = true;
            upload.promotions = TEST_MODE;
        });
        Assert.DoesNotContain(reply.p!, promo => promo._id is "cut" or "astray");
        // Single shows both that the good line was read and that the bad one left no entry.
        Assert.Equal(1, Assert.Single(reply.t!._overrideThemeTags!).Value._secondaryTag);
        Assert.Equal([2, 3], Assert.Single(reply.t._betRangeOverrides!).Value._usedIndices!);
        var odds = Assert.Single(reply.dt!);
        Assert.Equal((2, true), (odds._numRespins, odds._positiveInfluence));
        // Each fault must be logged exactly once; a second line about it fails as well.
        Assert.All(["cut.json", "astray.json", "_colour", "nonsense", "odd"],
            fault => Assert.Single(_log, line => line.Contains(fault)));
    }

    private static async Task<IEnumerable<string?>> Promotions(TestGame game, byte mode = 1) =>
        (await game.Save(upload => upload.promotions = mode)).p!.Select(promo => promo._id);

    private void Write(string file, string text) => File.WriteAllText(Path.Combine(ContentFolder, file), text);

    /// <summary>
    /// The caller owns the game and disposes it.
    /// </summary>
    private async Task<TestGame> Registered()
    {
        var game = Game();
        await game.SaveAsNewPlayer();
        return game;
    }
}
