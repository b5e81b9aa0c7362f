/*
 * Checks the saves at /saves/put2: who gets which guid, how versions advance, which record is
 * offered back, and when an account moves between devices. TestGame.Save takes over the guid and
 * version of each reply, so the next save builds on it. Tests that need a repeated, late or
 * refused upload build it with TestGame.Upload and post it with Send, which leaves the game's
 * state as it was. Emptying Guid makes a game ask as a stranger whom the server can know only by
 * its device.
 */
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class SaveTests : RunningServer
{
    private const string ELSEWHERE = "-101";
    private const string REGISTERED = "0";

    [Fact]
    public async Task A_new_player_gets_one_guid_however_often_it_asks_and_finds_its_record_again()
    {
        using var game = Game();
        var first = await game.Save(upload =>
        {
            upload.tuning = true;
            upload.firstSave = true;
        });
        // A new player gets a guid but no record, since there is none to offer.
        var offeredSave = first.gr!.pdJson;
        Assert.Null(offeredSave);
        Assert.NotNull(first.t);
        var guid = game.Guid;
        game.Guid = "";
        await game.Save();
        Assert.Equal(guid, game.Guid);

        // Record draws a new rid each time it is read, so the text is kept here to compare it with
        // the offer later.
        var record = game.Record;
        var answer = await game.Send("/saves/put2", TestGame.Upload(record).ToBytes());
        // Refusals are short codes such as "-101", so a longer answer is an encrypted reply.
        Assert.True(answer.Length > 20, "a refusal: " + answer);

        // the player's folder is gone: the same device starts as a stranger
        using var again = Game();
        var offer = await again.Save(u => u.firstSave = true);
        Assert.Equal(guid, offer.gr!.guid);
        Assert.Equal(SimpleHash.Checksum(record) + record, offer.gr.pdJson);
        Assert.True(offer.saveVersion >= 0);
    }

    [Fact]
    public async Task Copies_and_late_requests_change_nothing()
    {
        using var game = Game();
        await game.Save();
        // This upload keeps the version it was built with, and so is out of date once the game has
        // saved again.
        var early = TestGame.Upload(game.Record);
        await game.Send("/saves/put2", early.ToBytes());
        var version = (await game.Save()).saveVersion;
        game.Coins = 250_000;
        var last = TestGame.Upload(game.Record);
        // The first upload raises the version by one. Its copy and the outdated one must get that
        // same number again and raise nothing.
        foreach (var upload in new[] { last, last, early })
        {
            var answer = await game.Send("/saves/put2", upload.ToBytes());
            var reply = EncryptedMessage.DecryptMessageV2<SaveResponse>(answer);
            Assert.Equal(version + 1, reply!.saveVersion);
        }
        game.Guid = "";
        // The offer must be the last record and not the early one, although the early one arrived
        // after it.
        Assert.Equal(last.checksum + Encoding.UTF8.GetString(last.record), (await game.Save()).gr!.pdJson);
    }

    [Fact]
    public async Task A_player_the_server_has_forgotten_goes_on_as_before()
    {
        using var game = Game();
        // The server does not know this guid. It must accept it, send no other, and count on from
        // the game's 57 to 58 and 59.
        game.Guid = "from-an-older-server";
        game.Version = 57;
        var reply = await game.Save(u => u.firstSave = true);
        Assert.Null(reply.gr);
        Assert.Equal(58, reply.saveVersion);
        game.Coins = 7;
        Assert.Equal(59, (await game.Save()).saveVersion);
    }

    [Fact]
    public async Task An_account_on_another_device_moves_only_when_asked()
    {
        using var home = Game("a-home");
        await home.SaveAsNewPlayer();
        using var away = Game("a-away");
        away.Guid = home.Guid;
        Assert.Equal(ELSEWHERE, await away.Send("/saves/put2", TestGame.Upload(away.Record).ToBytes()));
        Assert.Equal(ELSEWHERE,
            (await away.Ask<GuidResponse>("/gifts/claimGift", away.Form(f => f.giftGuid = "g"))).guid);

        // Registering the guid moves the account to this device, and from then on the former
        // device is the one refused.
        Assert.Equal(REGISTERED, await away.Send("/tuning/registerGuid", away.Form()));
        await away.Save();
        Assert.Equal(ELSEWHERE, await home.Send("/saves/put2", TestGame.Upload(home.Record).ToBytes()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3000)]
    public async Task Whoever_comes_back_after_another_device_has_saved_is_offered_its_record_however_often_his_own_uploads_failed(
        int failures)
    {
        using var home = Game("a-home");
        await home.SaveAsNewPlayer();
        using var away = Game("a-away");
        away.Guid = home.Guid;
        away.Version = home.Version;
        away.Coins = 5_000_000;
        await away.Send("/tuning/registerGuid", away.Form());
        await away.Save();
        await away.Save();
        // Built before home learns of the other device, this stands for an upload that arrives
        // late.
        var late = TestGame.Upload(home.Record);
        var last = away.Record;
        var awayVersion = away.Version;
        // Sent without Save, so away.Version stays the one that this last record carries.
        await away.Send("/saves/put2", TestGame.Upload(last).ToBytes());

        // With 3000, home's version is far above away's, so the server cannot tell the newer
        // record by the higher number.
        home.Version += failures;
        await home.Send("/tuning/registerGuid", home.Form());
        // Both uploads must be answered with the offer: the first answer does not settle the
        // matter for the second.
        foreach (var upload in new[] { late, TestGame.Upload(home.Record) })
        {
            var answer = await home.Send("/saves/put2", upload.ToBytes());
            var reply = EncryptedMessage.DecryptMessageV2<SaveResponse>(answer)!;
            Assert.Equal((SaveResponse.SERVER_HAS_NEWER_SAVE, SimpleHash.Checksum(last) + last),
                (reply.saveVersion, reply.gr?.pdJson));
        }
        // Whichever record the player chooses, it goes on with the offered one's version.
        home.Version = awayVersion;
        Assert.InRange((await home.Save()).saveVersion, awayVersion, int.MaxValue);
    }

    [Fact]
    public async Task Fifty_players_at_once_lose_nothing()
    {
        await Task.WhenAll(Enumerable.Range(0, 50).Select(async player =>
        {
            using var game = Game("a-" + player);
            for (var save = 0; save <= 20; save++)
            {
                // Player 7 saves 7000 to 7020, so no two players share an amount and a mixed-up
                // record would show.
                game.Coins = player * 1000 + save;
                await game.Save();
            }
            game.Guid = "";
            // The closing brace is part of the match, so 7020 cannot pass as the start of a longer
            // number.
            Assert.Contains($"\"numCoins\":{player * 1000 + 20}}}", (await game.Save()).gr!.pdJson);
        }));
    }
}
