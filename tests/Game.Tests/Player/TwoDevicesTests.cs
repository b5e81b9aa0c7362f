/*
 * Checks who may save when two devices play the same player, and how the game asks about it. The
 * device that claimed the player last may save; the other one is shown "PLAY HERE" and, where the
 * records differ, a choice between them. The second device is either the same PlayedGame launched
 * under another DeviceId, or OtherComputer, which posts its claim and its saves straight to the
 * server. Several tests wait for RemoteSaves._apiLocked, which is set while the claim is lost and
 * cleared once it is regained.
 */
using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class TwoDevicesTests
{
    [Fact]
    public void Only_the_device_that_claimed_the_player_last_can_save()
    {
        using var game = new PlayedGame { DeviceId = "first" };
        game.Start();
        game.Quit();

        game.DeviceId = "second";
        game.Launch();
        game.See("TWO DEVICES");
        Brain.instance._credits!.AddCredits(500, addToView: true);
        DataPersister.instance.SaveData(forceUploadSave: true);
        game.Type(Key.Escape);
        game.Wait(5);
        // The 500 coins are in the local record, and even a forced save must not have brought them
        // to the server.
        Assert.NotEqual(game.Record.numCoins, game.CoinsOnServer());

        game.Click("PLAY HERE");
        game.Until(() => !DeviceGuidConflictDialog.instance.Exists()
            && TuningDataManager.instance!._tuningDataDownloaded);
        Assert.Equal(game.Record.numCoins, game.CoinsOnServer());
        game.AssertNoErrors();
        game.Quit();

        // The claim has moved to "second", so now the first device is the one to be asked.
        game.DeviceId = "first";
        game.Launch();
        game.See("TWO DEVICES");
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Two_games_left_open_take_turns_and_each_return_asks_which_record_counts(GameGeneration edition)
    {
        using var game = new PlayedGame();
        game.ChooseEdition(edition);
        game.Start();
        var player = new OtherComputer(game.Record);
        // The rounds build on each other. The first takes 5,000,003 from the other computer, the
        // second keeps that against 70,000, and the third takes 6,000,000. The first also brings
        // level 40, which the piggy bank check relies on in each round.
        foreach (var (takesTheirs, theirs) in new[] { (true, 5_000_003), (false, 70_000), (true, 6_000_000) })
        {
            player.Play(theirs);
            // A long time offline must not make the older record pass for the newer one.
            game.Record.versionNumber += 100;
            var ours = Math.Round(game.Record.numCoins);
            // The server turns this save down because the other computer has claimed the player,
            // and that brings up the question.
            DataPersister.instance.SaveData(forceUploadSave: true);
            game.Click("PLAY HERE");
            var choice = game.Window<CloudSyncDialog>();
            // The other record must still be on the server while the player has not chosen.
            Assert.Equal(theirs, game.CoinsOnServer());
            // The first card stands for this game's record and the second for the server's; entry
            // 2 of each holds the coins.
            Assert.Equal(($"{ours:N0}", $"{theirs:N0}"), (choice._bodyText1[2].Text, choice._bodyText2[2].Text));

            game.Click((takesTheirs ? choice._card2 : choice._card1)!.Node.GetBelow<Button>()!.Node);
            game.Until(() => !UiManager.instance._getNewestSave);
            // Gives the chosen record time to reach the server, which is compared below.
            game.Wait(5);
            Assert.Equal(takesTheirs ? theirs : ours, game.Record.numCoins);
            Assert.Equal(game.Record.numCoins, game.CoinsOnServer());
            // The bank of that level, not the first one's.
            Assert.Equal("piggy4_99", PiggyBankModel.Sku);
        }
        game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void The_question_who_plays_comes_before_all_that_waits_for_its_answer(GameGeneration edition)
    {
        using var game = new PlayedGame();
        game.ChooseEdition(edition);
        game.Start();
        game.Quit();
        game.DeviceId = "second";
        game.ServerOptions.Faults.Path = "/saves";
        // Holds back the answers about saves for an hour, so that the lobby opens before the game
        // knows whether it may play.
        game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
        game.Launch();
        game.Until(() => game.IsInLobby && LoadingBackgroundController._instance == null);
        game.Wait(2);
        game.Click(LobbyTopBar.instance!._addCreditsButton!);
        game.See("Trying to connect to the internet.");

        // Once the answers flow again the question must come up, and after it nothing may bar the
        // way to a machine.
        game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        game.Click("PLAY HERE");
        game.UntilFree();
        game.Enter("halvenrun");
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void The_question_who_plays_comes_again_until_it_is_answered(GameGeneration edition)
    {
        using var game = new PlayedGame();
        game.ChooseEdition(edition);
        game.StartAsRegular();
        game.Enter("halvenrun");
        // The claim is lost while the player sits at a machine, so the game finds out in the
        // middle of a spin.
        new OtherComputer(game.Record).Play(coins: 70_000);
        game.Force(ForcedWinType.NoWin);
        game.PressSpin();
        DataPersister.instance.SaveData(forceUploadSave: true);
        game.Until(() => RemoteSaves.instance!._apiLocked);
        // Opening and closing another window must not make the question go away for good.
        game.Click(LobbyTopBar.instance!._addCreditsButton!);
        game.Window<IAPScreen>().Hide();

        game.See("TWO DEVICES", seconds: 10);
        game.Click("PLAY HERE");
        game.Until(() => !RemoteSaves.instance!._apiLocked, seconds: 2);
    }

    [Fact]
    public void The_answer_is_heard_soon_after_the_server_is_back()
    {
        using var game = new PlayedGame();
        game.Start();
        // Brings the question up directly, so that no second device is needed.
        RemoteSaves.instance!.ShowDeviceGuidConflictScreen();
        game.See("PLAY HERE");
        game.ServerOptions.Faults.Unavailable = true;
        game.Click("PLAY HERE");
        // After half an hour of failures the answer must get through within 20 seconds. A pause
        // between tries that kept growing would fail here.
        game.Wait(30 * 60);
        game.ServerOptions.Faults.Unavailable = false;
        game.Until(() => !RemoteSaves.instance._apiLocked, seconds: 20);
    }

    /// <summary>Another game of the same player, which was left open and is played on now and then.</summary>
    private sealed class OtherComputer(PersistedData player)
    {
        private const string DEVICE = "other";

        /// <summary>
        /// Both values are copied when the object is made. Afterwards the version follows the
        /// server's replies, not the game's record.
        /// </summary>
        private readonly string _guid = player.guid!;
        private int _version = player.versionNumber;

        /// <summary>Claims the player, goes on from the server's number if that is higher, and saves.</summary>
        public void Play(double coins)
        {
            // The claim has to come before the uploads, as the server takes saves from the device
            // that claimed last.
            Send(RemoteSaves.REGISTER_GUID_URL,
                new FormUrlEncodedContent(new PostForm { guid = _guid, deviceId = DEVICE }.HashMessageAndGetForm()));
            // The first may be refused, and the next one still bears the version from before the claim.
            for (var uploads = 0; uploads < 3; uploads++)
            {
                var json = SaveFiles.Serialize(new PersistedData
                {
                    guid = _guid,
                    deviceId = DEVICE,
                    versionNumber = _version,
                    numCoins = coins,
                    xpLevel = 40,
                });
                // The checksum and the bytes must come from the same text; serializing twice could
                // let them differ.
                var upload = new SaveUpload
                {
                    checksum = SimpleHash.Checksum(json),
                    record = Encoding.UTF8.GetBytes(json),
                };
                var answer = Send(RemoteSaves.SAVE_PUT_URL, new ByteArrayContent(upload.ToBytes()));
                var reply = EncryptedMessage.DecryptMessageV2<SaveResponse>(answer)!;
                // A refused upload is answered with the server's record.
                _version = reply.saveVersion >= 0 ? reply.saveVersion : Offered(reply);
            }
        }

        /// <summary>
        /// Asked only when saveVersion is negative. A reply without gr ends the test with an
        /// exception.
        /// </summary>
        private static int Offered(SaveResponse reply) =>
            StoredRecord.FromServer(reply.gr!.pdJson, out _)!.Value.Read(0, out _)!.versionNumber;

        private static string Send(string url, HttpContent body)
        {
            using var client = new HttpClient(new HttpClientHandler { UseProxy = false });
            // Task.Run keeps the awaits off the caller's synchronization context, which could not
            // continue them while this thread is blocked on Result.
            return Task.Run(async () => await (await client.PostAsync(url, body)).Content.ReadAsStringAsync()).Result;
        }
    }
}
