/*
 * Checks that logs stay short and free of the player's guid. One test plays an ordinary session
 * and reads the files of two runs; the other feeds damaged messages to the protocol classes and
 * collects what they log through ProtocolLog.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class SessionLogTests
{
    private const int SPINS = 6;

    [Fact]
    public void Ordinary_sessions_leave_a_short_log_without_warnings_or_secrets()
    {
        using var game = new PlayedGame();
        game.Start();
        game.Enter("halvenrun");
        for (var spin = 0; spin < SPINS; spin++) game.PlaySpin();
        game.Type(Key.Escape);
        // An idle lobby is quiet too.
        game.Wait(130);
        var file = Path.Combine(Device.Current.DataFolder, "app.log");
        var guid = game.Record.guid!;
        game.Quit();
        // The second start moves the first run's log to app.log.1, so both are read below, after
        // the game has quit.
        game.Start();
        game.Quit();

        string[] lines = [.. File.ReadAllLines(file + ".1"), .. File.ReadAllLines(file)];
        // A warning or an error would begin with that word, before the time.
        Assert.All(lines, line => Assert.Matches(@"^[\d,.]+ \(\d+\)\t\S", line));
        Assert.DoesNotContain(lines, line => line.Contains(guid) || line.Contains(game.DeviceId));
        // Spin lines grow with SPINS, so they are left out of the limit on length.
        var besideSpins = lines.Where(line => !line.Contains("Spinning slot machine")).ToList();
        Assert.True(besideSpins.Count < 70, string.Join('\n', besideSpins));
    }

    [Fact]
    public void Damaged_replies_and_gifts_are_logged_without_the_players_guid()
    {
        const string GUID = "the-key-to-the-record";
        var decision = new GuidResponse { guid = GUID, hash = "wrong" };
        var reply = EncryptedMessage.EncryptMessageV2(new SaveResponse { gr = decision });
        List<string> lines = [new FreeGifts { guid = GUID }.Describe("Coins")];
        ProtocolLog._info = lines.Add;
        ProtocolLog._error = lines.Add;

        Assert.False(decision.ValidateMessage(0));
        // Eight characters are two whole Base64 groups, so the shortened reply can still be
        // decoded but its contents are damaged.
        Assert.Null(EncryptedMessage.DecryptMessageV2<SaveResponse>(reply[..^8]));
        Assert.Null(EncryptedMessage.DecryptMessageV2<SaveResponse>(reply + "!"));

        // The last reply brings two lines, since it isn't even Base64.
        Assert.Equal(5, lines.Count);
        // The start of the encrypted reply is looked for too, since logging a damaged reply would
        // give away its text.
        Assert.DoesNotContain(lines, line => line.Contains(GUID) || line.Contains(reply[..40]));
    }
}
