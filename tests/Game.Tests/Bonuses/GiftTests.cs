/*
 * Follows gifts between the server's table, FreeGiftManager and the saved record. The constructor
 * starts a new PlayedGame for each test, and Dispose ends it. Tests put a gift in by a database
 * row, through the manager or as a ready answer, claim it, and then look at both _freeGifts and
 * the claimed column. Where a test calls StartAgain, whatever the manager holds afterwards has
 * come from the server or the record.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class GiftTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public GiftTests() => _game.Start();

    /// <summary>
    /// Read anew at each use, because a restart may put another manager in place.
    /// </summary>
    private static FreeGiftManager Gifts => FreeGiftManager.instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_gift_of_the_server_waits_from_start_to_start_until_it_is_taken_even_when_its_claim_is_lost()
    {
        _game.OnServer("INSERT INTO gifts (guid, gift_guid, json) VALUES ($guid, 'hello', $json)",
            ("$guid", _game.Record.guid), ("$json", Json.Write(Gift("hello"))));
        // The second start shows that fetching a gift does not use it up.
        for (var start = 0; start < 2; start++)
        {
            StartAgain();
            Assert.Equal(["hello"], Gifts._freeGifts.Keys);
            Assert.True(UiManager.IsInLobby());
        }

        // With the server down the claim cannot arrive, so the game has to bring it again after
        // the restart.
        _game.StopServer();
        Gifts.ClaimGiftComplete(Gifts._freeGifts["hello"], claimSuccess: true, save: true);
        _game.Wait(1);
        _game.StartServer();
        StartAgain();
        Assert.Empty(Gifts._freeGifts);
        Assert.Equal(1L, _game.OnServer("SELECT claimed FROM gifts"));
    }

    [Fact]
    public void A_gift_of_this_device_lives_in_the_record_and_the_server_never_hears_of_it()
    {
        var gift = Gift("mine", (int)TreasurePrizeType.Key);
        gift.quantity = 2;
        gift.isClientOnly = true;
        Gifts.AddPendingClientGift(gift);
        DataPersister.instance.SaveData();
        StartAgain();
        // The 2 is the changed quantity, not the helper's 500, so the gift itself came through the
        // save.
        Assert.Equal(2ul, Gifts._freeGifts["mine"].quantity);

        Gifts.ClaimGiftComplete(Gifts._freeGifts["mine"], claimSuccess: true, save: true);
        StartAgain();
        Assert.Empty(Gifts._freeGifts);
        Assert.Equal(0L, _game.OnServer("SELECT count(*) FROM gifts"));
    }

    [Fact]
    public void Bad_and_doubled_gifts_are_passed_over_and_a_tournaments_prize_joins_its_result_once()
    {
        Dictionary<string, TournamentUserScore> results = [];
        Gifts.AddGotTournamentGiftsCallback(got => results = got);
        var prize = Gift("cup-coin");
        var stray = Gift("other-xp");
        prize.isTournament = true;
        stray.isTournament = true;

        // Of ten entries two stay: five are bad, the second "twice" is a double, and two belong to
        // tournaments. "cup-coin" joins "cup", while "other-xp" matches no result and "lost" gets
        // no gift, which leaves a single result.
        Gifts.GiftsReceived(new()
        {
            freeGifts =
            [
                null!, Gift(null), Gift("none", 0), Gift("error", -1), Gift("unknown", 9999),
                Gift("twice"), Gift("twice"), Gift("bet", (int)TreasurePrizeType.MaxBet), prize, stray,
            ],
            json = """{ "cup": { "key": "cup" }, "lost": { "key": "lost" } }""",
        });
        // A second answer with nothing set must neither drop the kept gifts nor disturb the
        // result.
        Gifts.GiftsReceived(new());

        Assert.Equal(["twice", "bet"], Gifts._freeGifts.Keys);
        Assert.Equal([prize], Assert.Single(results).Value.giftList);
    }

    [Fact]
    public void The_server_keeps_a_gift_until_its_goods_are_on_the_disk()
    {
        _game.OnServer("INSERT INTO gifts (guid, gift_guid, json) VALUES ($guid, 'hello', $json)",
            ("$guid", _game.Record.guid), ("$json", Json.Write(Gift("hello"))));
        StartAgain();
        var files = new SaveFiles(Device.Current.DataFolder);
        // A folder lies where each new file would be written.
        var obstacles = Enumerable.Range(0, SaveFiles.SLOTS)
            .Select(slot => Directory.CreateDirectory(files.GetFilename(slot) + ".new")).ToList();
        // The save fails on the folders, so the claim must be held back.
        Gifts.ClaimGiftComplete(Gifts._freeGifts["hello"], claimSuccess: true, save: true);
        _game.Wait(2);
        Assert.Equal(0L, _game.OnServer("SELECT claimed FROM gifts"));

        obstacles.ForEach(obstacle => obstacle.Delete());
        DataPersister.instance.SaveData();
        _game.Wait(2);
        Assert.Equal(1L, _game.OnServer("SELECT claimed FROM gifts"));
    }

    private static FreeGifts Gift(string? id, int prize = (int)TreasurePrizeType.CoinVariableAmount) =>
        new() { giftGuid = id, prizeId = prize, quantity = 500 };

    /// <summary>
    /// The two seconds leave time for the server's gifts to arrive.
    /// </summary>
    private void StartAgain()
    {
        _game.Quit();
        _game.Start();
        _game.Wait(2);
    }
}
