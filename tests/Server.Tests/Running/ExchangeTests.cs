/*
 * Drives a running server over HTTP through a TestGame and checks what it answers on tuning, shop,
 * receipt, report and win-notice requests. RunningServer gives each test its own server and
 * database; a test opens a game with Game() and, where the request needs a known player, saves
 * first so that the game holds a guid. Typed answers come through Ask, which fails on JSON it
 * cannot read, while bare codes such as "0" come through Send as text. The fault test changes
 * Options while the server runs, so the order of its switches matters.
 */
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class ExchangeTests : RunningServer
{
    [Fact]
    public async Task Tuning_is_complete_and_seeds_every_session_anew()
    {
        using var game = Game();
        var reply = await game.Save(upload =>
        {
            upload.tuning = true;
            upload.piggyBank = true;
            upload.reelStops = true;
        });
        var tuning = reply.t!;
        // A second save must bring another rng, or every session would play from the same seed.
        Assert.NotEqual(tuning.rng, (await game.Save(u => u.tuning = true)).t!.rng);
        // The clock stands still unless a test moves Now, so the times can be compared exactly.
        Assert.Equal(Now, tuning.serverTime);
        Assert.True(tuning.hourlyCollectTime > 0 && tuning.hourlyCollectTimePayer > 0 && tuning.dailyBase > 0);
        Assert.StartsWith("1-4:100,200", tuning.betAmounts);
        // The whole text must be blocks of four lines, at least eleven of them: a name, then
        // betOverrides, defaultbet and unlock. The anchors \A and \z make a stray or missing line
        // fail, and only the last line break may be absent.
        Assert.Matches(@"\A(\w.*\nbetOverrides:.*\ndefaultbet:.*\nunlock:.*\n?){11,}\z", tuning._gameSettingsThemeData);
        // The remarks in the tuning files, which begin with #, are not sent.
        Assert.All([tuning.xpLevels, tuning.skus, tuning.jackpotPrizesPick2],
            text => Assert.False(string.IsNullOrEmpty(text) || text.Contains('#')));
        Assert.True(tuning.localNotifs!.Length >= 5 && tuning.localBonusChestNotifs!.Length >= 2);
        // No machine overrides the bets that a tournament offers.
        Assert.Empty(tuning.tourneyBetInterstitialValues!);

        // The number of names sets the number of tiers. A tier added to one list but forgotten in
        // another fails here.
        var tiers = tuning.vipNames!.Count;
        Assert.Equal(tiers, tuning.vipPointsToNextLevel!.Count);
        Assert.Equal(tiers, tuning.vipService!.Count);
        Assert.Equal(tiers, tuning.vipBonusKeysUnlocked!.Count);
        Assert.Equal(tiers, tuning.vipCoinPackageMult!.Count);
        Assert.Equal(tiers, tuning.vipPointMultiplier!.Count);
        Assert.Equal(tiers, tuning.vipXpMultiplier!.Count);
        Assert.Equal(tiers, tuning.vipDailyGiftMultiplier!.Count);

        Assert.Equal(reply.b!._caps.Count, reply.b._betShares.Count);
        // The demo machines, which no list names, get stops too.
        var listedMachines = tuning._gameSettingsThemeData!.Split('\n').Count(line => line.StartsWith("unlock:"));
        // Each listed machine has one unlock line, so the stops must outnumber those lines for the
        // unlisted ones to be included.
        Assert.True(reply.ri!.Length > listedMachines);
        Assert.All(reply.ri!, stops => Assert.True(stops._rawReelIndexesArray!.Length > 100));
    }

    [Fact]
    public async Task Time_answers_the_request_that_asked()
    {
        using var game = Game();
        var form = game.Form();
        var time = await game.Ask<ServerTime>("/tuning/time", form);
        // Form drew a random rid, and the answer has to validate against that same number.
        Assert.True(time.ValidateMessage(form.rid));
        Assert.Equal(form.deviceId, time.d);
    }

    [Fact]
    public async Task Buying_twice_buys_once_and_only_the_buyers_receipt_is_good()
    {
        using var game = Game();
        await game.Save();
        // Each call builds a new form with a new rid, so the shared giftGuid is what marks the two
        // requests as one purchase.
        PostForm Purchase() => game.Form(f =>
        {
            f.giftGuid = "purchase-1";
            f.forcePromo = "qmz.coin4_99";
        });
        // Both requests are under way together, so this also covers two copies that overlap, not
        // just a late repeat.
        var bought = await Task.WhenAll(
            game.Ask<ShopPurchase>("/shop/buy", Purchase()),
            game.Ask<ShopPurchase>("/shop/buy", Purchase()));
        Assert.Equal(bought[0].orderId, bought[1].orderId);
        // An answer without an order is a refusal.
        Assert.Equal("0", await game.Send("/shop/buy", game.Form(f =>
        {
            f.giftGuid = "purchase-2";
            f.forcePromo = "no-such-thing";
        })));

        Assert.True((await Verify(game, bought[0].receipt!)).valid);
        // A game that missed the answer asks again.
        Assert.True((await Verify(game, bought[0].receipt!)).valid);
        // Replace must find "4_99" in the receipt; if it did not, the text would stay valid and
        // this check would fail.
        Assert.False((await Verify(game, bought[0].receipt!.Replace("4_99", "99_99"))).valid);
        using var thief = Game("a-thief");
        await thief.Save();
        // The thief sends the genuine receipt and order id, and only his own guid and device
        // differ.
        Assert.False((await Verify(thief, bought[0].receipt!)).valid);

        Assert.Contains(bought[0].orderId!, await game.Send("/shop/purchases", game.Form()));
        await game.Send("/shop/consume", game.Form(f => f.giftGuid = bought[0].orderId));
        Assert.Equal("[]", await game.Send("/shop/purchases", game.Form()));

        // Returns the verdict, but first checks what must hold for refused receipts too: the
        // answer fits the request and repeats its order id.
        async Task<ReceiptVerificationResponse> Verify(TestGame from, string receipt)
        {
            var form = from.Form(f =>
            {
                f.giftGuid = bought[0].orderId;
                f.json = receipt;
                f.forcePromo = "qmz.coin4_99";
            });
            var reply = await from.Ask<ReceiptVerificationResponse>("/rv/a2", form);
            Assert.True(reply.ValidateMessage(form.rid) && reply.sandbox && reply.receiptId == form.giftGuid);
            return reply;
        }
    }

    [Fact]
    public async Task Reports_are_taken_and_damaged_ones_sent_back()
    {
        using var game = Game();
        Assert.Equal("0", await game.Send("/utd/user", game.Form(f => f.json = "{\"name\":\"Ada\"}")));
        const byte NoAdministrator = 0;
        const string Events = "[{\"cat\":\"play\"}]";
        // A batch is a version byte, an administrator byte, and then the checksum directly
        // followed by the events it was made from.
        byte[] batch =
            [DataVersion.CURRENT, NoAdministrator, .. Encoding.UTF8.GetBytes(SimpleHash.Checksum(Events) + Events)];
        Assert.Equal("0", await game.Send("/utd/event3", batch));
        // A game that missed the answer sends its batch again.
        Assert.Equal("0", await game.Send("/utd/event3", batch));
        // Flipping the lowest bit turns the closing "]" into "\", so the events no longer match
        // their checksum.
        batch[^1] ^= 1;
        Assert.Equal("HTTP 400", await game.Send("/utd/event3", batch));
        // Games send logs, and ask for others' wins, without a request id.
        Assert.Equal("0", await game.Send("/logs/postLog2", game.Form(f =>
        {
            f.rid = 0;
            f.log = "line";
        }).CreateUploadBytes()));

        var notices = await game.Ask<GuidResponse>("/winNotification/WinNotifs", game.Form(f => f.rid = 0));
        Assert.True(notices.ValidateMessage(0));
        // No player has won, so all winners are the house's made-up guests.
        Assert.Contains("house-", notices.pdJson);
    }

    [Fact]
    public async Task Switched_faults_spoil_answers_and_nothing_else()
    {
        using var game = Game();
        await game.Save();
        Options.Faults.WrongHash = true;
        Assert.False((await game.Ask<ServerTime>("/tuning/time", game.Form())).ValidateMessage(0));
        Assert.Null(await SaveOnce());
        // Each of the first two faults is switched off before the next goes on, so a spoiled
        // answer has one cause.
        Options.Faults.WrongHash = false;
        Options.Faults.BrokenJson = true;
        Assert.False(Json.TryRead<ServerTime>(await game.Send("/tuning/time", game.Form()), out _));
        Assert.Null(await SaveOnce());
        Options.Faults.BrokenJson = false;
        Options.Faults.OtherDevice = true;
        // This answer still decrypts, unlike the two before it, but names another device.
        Assert.NotEqual(game.DeviceId, (await SaveOnce())!.deviceId);
        // OtherDevice stays on, but the path now limits faults to /tuning, so a save comes back
        // right again.
        Options.Faults.Path = "/tuning";
        Assert.Equal(game.DeviceId, (await SaveOnce())!.deviceId);

        // TestGame.Save would fail the test on a spoiled answer. This sends the same kind of
        // upload, gives null for what cannot be decrypted, and leaves the game's guid and version
        // alone.
        async Task<SaveResponse?> SaveOnce()
        {
            var upload = TestGame.Upload(game.Record);
            return EncryptedMessage.DecryptMessageV2<SaveResponse>(await game.Send("/saves/put2", upload.ToBytes()));
        }
    }
}
