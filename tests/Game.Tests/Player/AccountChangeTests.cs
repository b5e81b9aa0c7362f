/*
 * Switches the running game to another player's save while a claim, a request or an upload of the
 * first player is still open, and checks that nothing of it reaches the second. The server's
 * Faults steer the timing: a path picks the requests they hit, and a refusal or a long delay keeps
 * those open. The tests of a switch set the fault, start the request, call BecomeAnother, then
 * lift the fault and let game time pass. The last test switches nobody and counts the repeats of
 * refused saves.
 */
using Quillmarsh.Protocol;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

public class AccountChangeTests : PlayedTest
{
    private Faults Faults => Game.ServerOptions.Faults;

    [Fact]
    public void A_claim_that_waits_for_its_next_try_is_made_for_nobody_else()
    {
        Game.Start();
        Faults.Path = "/gifts";
        Faults.Unavailable = true;
        RemoteSaves.instance!.ClaimFreeGift("a-gift", quantity: 0, extraData: null);
        Game.Wait(2);

        BecomeAnother();
        Faults.Unavailable = false;
        Game.Wait(30);
        // The server notes each claim, even of a gift that it doesn't know.
        Assert.Equal(0L, Game.OnServer("SELECT COUNT(*) FROM gifts WHERE gift_guid = 'a-gift'"));
    }

    [Fact]
    public void An_answer_under_way_is_told_to_nobody_else()
    {
        Game.Start();
        HoldBack("/winNotification");
        var answers = 0;
        RemoteSaves.instance!.GetWinNotifications(_ => answers++);

        BecomeAnother();
        Faults.Delay = default;
        Game.Wait(5);
        Assert.Equal(0, answers);
        RemoteSaves.instance.GetWinNotifications(_ => answers++);
        // The new player's own request is answered, so the zero above doesn't come from a client
        // that has stopped answering altogether.
        Game.Until(() => answers == 1);
    }

    [Fact]
    public void A_late_answer_to_a_save_changes_nothing_in_the_next_players_record()
    {
        Game.Start();
        Game.OnServer("UPDATE players SET version = 500");
        HoldBack("/saves");
        DataPersister.instance.SaveData(forceUploadSave: true);
        // so that the server has it before the others go through
        Thread.Sleep(300);
        // The delay now waits on another path, so the next player's saves go through while the
        // first one is still held.
        Faults.Path = "/none";

        BecomeAnother();
        Game.Wait(2);
        Faults.Delay = default;
        Game.Wait(5);
        // The late answer carries version 500 or more.
        Assert.InRange(Game.Record.versionNumber, 0, 400);
        Assert.False(RemoteSaves.instance!._saving);
    }

    [Fact]
    public void Saves_that_bring_a_guest_to_his_account_repeat_no_more_often_the_longer_the_server_refuses_them()
    {
        Game.Start();
        Game.Record.formerGuid = "the guest";
        Faults.Path = "/saves";
        Faults.Unavailable = true;
        Game.Wait(600);
        var before = Failures();
        Game.Wait(60);
        // Ten to twenty failures in 60 seconds mean a try every 3 to 6 seconds, even after ten
        // minutes of refusals.
        Assert.InRange(Failures() - before, 10, 20);

        int Failures() => Game.Log.Count(line => line.Contains("error saving game"));
    }

    private void HoldBack(string path)
    {
        Faults.Path = path;
        Faults.Delay = TimeSpan.FromHours(1);
    }

    private void BecomeAnother()
    {
        var other = SaveFiles.Serialize(new PersistedData { guid = "another", numCoins = 77, xpLevel = 1 });
        DataPersister.instance.ReplaceDataWithDownloadedSave(SimpleHash.Checksum(other) + other, "another",
            expectedRandomId: 0, cb: null);
        Game.Wait(1);
    }
}
