/*
 * Pins the formats that game and server must agree on to the byte: the hash itself, the text a
 * message is hashed over, and the enciphering of whole messages. Most expected values are
 * literals, because a round trip alone would still pass if writer and reader changed together.
 * Messages build their own hash text, SimpleHash turns text into a hash, and ValidateMessage
 * checks a received message against its hash and request id. The tests need no running server and
 * share no state.
 */
using System.Text;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class IntegrityTests
{
    /// <summary>
    /// MurmurHash2 takes four bytes at a time and then the rest: "a" and "abc" go only through the
    /// rest, "abcd" only through the loop.
    /// </summary>
    [Theory]
    [InlineData("", 0u)]
    [InlineData("a", 0x92685f5eu)]
    [InlineData("abc", 0x13577c9bu)]
    [InlineData("abcd", 0x26873021u)]
    public void Hash_matches_the_published_MurmurHash2(string text, uint expected) =>
        Assert.Equal(expected, SimpleHash.instance.Hash(Encoding.UTF8.GetBytes(text), 0));

    // existing save files were written with exactly these
    [Theory]
    [InlineData("", "AAAAAAAAAAA=")]
    [InlineData("{\"hash\":null}", "gZf3WBZ76mg=")]
    [InlineData("Röhricht", "/Nd7cQlvsPM=")]
    public void Checksums_never_change(string text, string expected) =>
        Assert.Equal(expected, SimpleHash.Checksum(text));

    /// <summary>
    /// The order and spelling of the fields are part of the protocol, so adding, moving or
    /// reformatting one makes the other side refuse the message.
    /// </summary>
    [Fact]
    public void Message_hashes_cover_every_field_in_order()
    {
        // Without fields both halves of the hash are 0.
        Assert.Equal("MAAwAA==", new ValidatingMessage().GetHash());

        // The set values all differ, so that a swapped or forgotten field shows. Fields left out
        // here still take their place, as 0 or False, and theme "T" runs into supportedThemes as
        // "Ta-b".
        var tournament = new Tournament
        {
            guid = "G",
            yourBet = 1500,
            yourRank = 3,
            yourScore = 25.5,
            key = "K",
            theme = "T",
            supportedThemes = "a-b",
            minBetAmount = 1000,
            bigWinPoints = 0.5f,
            displayName = "D",
            betAnte = 0.1f,
            rid = 7,
        };
        // Some messages lack a comma, and must go on so: game and server hash them like that.
        Assert.Equal("G,1500,3,25.5,K,0,Ta-b,1000,False,0,0.5,False,D,0.1,7", tournament.GetHashMessageInternal());
        Assert.Equal("MwAxADQAOQA1ADAAMgA4ADcAOAA4ADAAMAAzADMAOAAxADcA", tournament.GetHash());

        // 81 and qmz, here and in forms, are those of DataVersion.
        var score = new LeaderboardScore { g = "G", s = 1234, k = "K", b = 5000, d = "X" };
        // The string left unset between K and 5000 keeps its place as nothing between two commas.
        Assert.Equal("G,1234,K,,5000,81,X,qmz", score.GetHashMessageInternal());

        // A result counts its request id twice.
        var result = new TournamentUserScore { guid = "G", key = "K", rid = 7 };
        Assert.EndsWith(",7,7", result.GetHashMessageInternal());

        var receipt = new ReceiptVerificationResponse
        {
            receiptId = "R",
            valid = true,
            guid = "G",
            deviceId = "D",
            sandbox = true,
        };
        Assert.Equal("R,True,G,DTrue", receipt.GetHashMessageInternal());

        var reply = new GuidResponse { guid = "G", hasData = true, deviceId = "D", pdJson = "" };
        // An empty last field still leaves its comma behind.
        Assert.Equal("G,True,D,", reply.GetHashMessageInternal());
    }

    [Fact]
    public void A_form_sends_what_it_hashes_and_can_be_checked_on_arrival()
    {
        var form = new PostForm { guid = "g1", deviceId = "a-9f", rid = 7 };
        // This call also sets form.hash, so it must come before the hash is read below.
        var fields = form.HashMessageAndGetForm();
        Assert.Equal("ZwAxAA==,YQAtADkAZgA=,,,81,,,,,0,prod,0,qmz,7", form.GetHashMessageInternal());
        Assert.Equal("NAA5ADAAMQA0ADEANgA1ADkAMgA4ADMANQAwADkAOAAzADMAMQA=", form.hash);
        // Empty and zero fields are hashed but not sent. The receiver must therefore fill in the
        // same defaults, or an honest form would fail its check.
        Assert.Equal(["hash", "_guid", "_deviceId", "gameVersion", "env", "rid", "gameId"], fields.Select(f => f.Key));

        var received = fields.ToDictionary(f => f.Key, f => f.Value);
        Assert.True(PostForm.FromForm(received.GetValueOrDefault).ValidateMessage(0));
        Assert.Equal("a-9f", PostForm.FromForm(received.GetValueOrDefault).deviceId);
        // The new guid is properly encoded, so only the old hash can give the change away.
        received["_guid"] = WireText.Encode("g2");
        Assert.False(PostForm.FromForm(received.GetValueOrDefault).ValidateMessage(0));
    }

    [Fact]
    public void A_reply_must_answer_the_request_that_asked()
    {
        // The hash is set once and stays right throughout; the last check fails on the request id
        // alone.
        var time = new ServerTime { rid = -5 };
        time.SetHash();
        Assert.True(time.ValidateMessage(-5));
        Assert.True(time.ValidateMessage(0)); // any request
        Assert.False(time.ValidateMessage(6));
    }

    [Fact]
    public void A_reply_enciphered_by_other_hands_can_be_read()
    {
        // The text is a fixed literal, so reading is tested apart from EncryptMessageV2. pdJson
        // outlasts the key and so covers its second pass.
        var reply = EncryptedMessage.DecryptMessageV2<SaveResponse>(
            "Kk41dS5uAjMYdFA9ACIQYR9lNWUJcxZvVCIdMV0sSmQCdl9jXklFIlIibWUXw4Z0WiwDZwMiU3tCZ0VpFCJ"
            + "AIioxTzNONRc3UjlBYglkFGZIMUczTjULNwk5FWIXZE5mWiwaaAhzKmEQYQQ6V2ELcxssA2RCdghjDUlMIg"
            + "EiOmUqw810GixfcE9KVG8WIhwiSG8EZxJyTnQDYQIgCWhUIBRlQixbcwwgHWgCdFtpCyBIZVdlDnQbIhp9");

        Assert.Equal((12, "Gerät", "longer than the key, so that it repeats"),
            (reply!.saveVersion, reply.deviceId, reply.gr!.pdJson));
    }

    [Fact]
    public void Enciphered_texts_come_back_and_damaged_replies_do_not()
    {
        Assert.Equal("BgANAA8AQgAXABsAkgA=", SimpleEncryption.Encrypt("marsh é"));
        Assert.Equal("marsh é", SimpleEncryption.Decrypt("BgANAA8AQgAXABsAkgA=", utf8: false));

        var reply = EncryptedMessage.EncryptMessageV2(new SaveResponse { saveVersion = 12, deviceId = "Gerät" });
        Assert.Equal("Gerät", EncryptedMessage.DecryptMessageV2<SaveResponse>(reply)?.deviceId);

        var bytes = Convert.FromBase64String(reply);
        bytes[^3] ^= 1;
        // The cuts at 12, 16 and eight from the end leave whole groups of four, so they are still
        // valid Base64 and must be caught after decoding. The last entry has its full length and
        // one flipped bit.
        string?[] damaged =
            [null, "", "not base64!", reply[..12], reply[..16], reply[..^8], Convert.ToBase64String(bytes)];
        Assert.All(damaged, text => Assert.Null(EncryptedMessage.DecryptMessageV2<SaveResponse>(text)));
    }
}
