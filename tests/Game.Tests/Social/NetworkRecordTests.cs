/*
 * Checks the small records that the game exchanges with the social network: a user's name, a
 * sealed post and a gift request. Both tests start the played game first; the second also sends
 * the waiting events and reads back what the server received.
 */
namespace Quillmarsh.Game.Tests;

public sealed class NetworkRecordTests : PlayedTest
{
    [Fact]
    public void A_friend_is_named_in_plain_letters_and_a_post_is_sealed_without_giving_its_author_away()
    {
        Game.Start();
        // The ë and the apostrophe are dropped and not replaced, so Zoë O'Neil becomes "Zo ONeil";
        // without any name a question mark is left.
        Assert.Equal(["Zo ONeil", "?"],
            [new FacebookUser("1", "Zoë", "O'Neil", null).GetName(), new FacebookUser("2", "", "", null).GetName()]);
        // Two users with equal fields must count as one, so the set compares them by value.
        Assert.Single(new HashSet<FacebookUser> { new("1", "Pip", "Wick", null), new("1", "Pip", "Wick", null) });

        var post = new FacebookPost(TreasurePrizeType.CoinVariableAmount, 500, "wheel",
            new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc));
        // Behind the minus would stand the id of a player who has logged in.
        Assert.EndsWith("-,2026-01-02 03:04:05Z|1001,500.wheel", post.GetHashMessage());
        Assert.DoesNotContain(Game.Record.guid!, post.GetHashMessage() + post);
        // Nor does the game tell any advertiser how far its player has come.
        Assert.Equal("", AdjustExtension.GetAdjustToken(AdjustExtension.EventTokenIndex.spin10));
    }

    [Fact]
    public void The_gift_of_a_request_is_reported_only_when_it_was_taken()
    {
        Game.Start();
        var request = new FacebookRequest("""{ "id": "r1", "from": { "id": "7" } }""");
        // The refused claim names another prize, so a report of it would break both the single
        // match and the "Key" below.
        request.ClaimGiftComplete(claimSuccess: false, TreasurePrizeType.CoinVariableAmount);
        request.ClaimGiftComplete(claimSuccess: true, TreasurePrizeType.Key);
        TrackingEventManager.SendNow();
        Game.Wait(1);

        var report = Assert.Single(Game.EventsOnServer(), sent => sent.GetProperty("fb_req_id").GetString() == "r1");
        Assert.Equal(("Key", "7"),
            (report.GetProperty("sub3").GetString(), report.GetProperty("target_fbId").GetString()));
    }
}
