/*
 * Plays through power cuts, changes of computer and guests who log in, and checks that a prize or
 * purchase is neither lost nor paid twice. One PlayedGame stands for all the computers: other game
 * files and another DeviceId make it the next one, while the server keeps its data. A typical path
 * prepares a prize, takes it, ends the game, goes on elsewhere and calls AssertPaidOnce. The base
 * class announces the prizes, plays the rounds and answers the windows. Prizes are counted by the
 * size of the balance.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>What a player has won or bought, he gets once, also when he sits down at another computer.</summary>
public sealed class OtherComputerTests : OtherComputerTest
{
    /// <summary>
    /// What the guest wins in a round that his account leads. It is less than PRIZE, so PrizesPaid
    /// alone would count it as 0.
    /// </summary>
    private const double SECOND_PRIZE = 120_000_000;

    /// <summary>
    /// Counts whole prizes in the balance: 200,100,000 coins make 1, and 400,100,000 make 2. This
    /// holds only while all other coins together stay far below PRIZE.
    /// </summary>
    private double PrizesPaid => Math.Floor(Game.Record.numCoins / PRIZE);

    /// <summary>
    /// Keeps the first computer's save outside the game's own folder, which GoOnElsewhere empties.
    /// </summary>
    private SaveFiles Kept => new(Path.Combine(Path.GetDirectoryName(Game.ServerOptions.DataFile)!, "first computer"));

    [Theory]
    [InlineData("gift", false)]
    [InlineData("gift", true)]
    [InlineData("tournament", false)]
    [InlineData("tournament", true)]
    [InlineData("jackpot", false)]
    [InlineData("jackpot", true)]
    [InlineData("offer", false)]
    [InlineData("offer", true)]
    public void A_prize_that_was_taken_just_before_the_power_went_is_paid_once(string kind, bool savesFail)
    {
        Prepare(kind);
        // Goes up before the fault is set, so the server knows the game as it was just before the
        // prize.
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.ServerOptions.Faults.Path = "/saves/put2";
        Game.ServerOptions.Faults.Unavailable = savesFail;
        Take(kind);
        // Either long enough for several saves to be refused, or just long enough for one to get
        // through.
        Game.Wait(savesFail ? 40 : 3);
        // Kill stands for the power cut. Quit would give the game a chance to send a last save.
        Game.Kill();
        Game.ServerOptions.Faults.Unavailable = false;

        var first = Game.DeviceId;
        // A prize that the server takes for unclaimed comes with the inbox.
        Game.HasBonuses = true;
        // Has to come before GoOnElsewhere, which deletes these files.
        Assert.True(Kept.CopyFrom(new(Device.Current.DataFolder)));
        GoOnElsewhere();
        AssertPaidOnce();

        Game.Quit();
        // Back at the first computer, with the files as the power cut left them and, below, with
        // its own device id.
        Assert.True(new SaveFiles(Device.Current.DataFolder).CopyFrom(Kept));
        Game.DeviceId = first;
        Game.Launch();
        Game.Until(() => Brain._fullyLoaded && LoadingBackgroundController._instance == null);
        Game.Click("PLAY HERE");
        // If the saves failed, the first computer's game holds a prize that the server never heard
        // of from there. Keeping that game must not add it to the one that was paid elsewhere.
        Choose(ownSave: savesFail);
        AssertPaidOnce();
    }

    [Fact]
    public void What_was_bought_while_no_save_got_through_is_handed_over()
    {
        Game.StartAsRegular();
        Game.LogIn("Puddlewick");
        Game.Until(() => Game.IsInLobby && IAPManager.instance!._billingSupported);
        var coins = Game.Record.numCoins;
        Game.ServerOptions.Faults.Path = "/saves/put2";
        Game.ServerOptions.Faults.Unavailable = true;
        Game.Click(LobbyTopBar.instance!._addCreditsButton!);
        Game.Click(Game.Window<IAPScreen>().Node.GetBelow<StoreCard>()!._button.Node);
        Game.Until(() => Game.Record.numCoins > coins);
        // Now the balance with the purchase, which has to turn up on the other computer to the
        // coin.
        coins = Game.Record.numCoins;
        Game.Wait(40);
        Game.Kill();
        Game.ServerOptions.Faults.Unavailable = false;

        GoOnElsewhere();
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        TakeWhatComes();
        Assert.Equal(coins, Game.Record.numCoins);
    }

    [Theory]
    [InlineData("stays")]
    [InlineData("quits")]
    [InlineData("power cut")]
    [InlineData("quits before he logs in")]
    public void A_guest_who_logs_in_and_keeps_his_game_keeps_its_prize(string way)
    {
        WinPointsAsGuest();
        Game.Type(Key.Escape);
        // Who leaves is first reminded of what his rank would win.
        Game.Click("LOBBY");
        Game.Until(() => Game.IsInLobby);
        if (way == "quits before he logs in")
        {
            // The round lasts 30 minutes, so this ends it and the prize is due while he is still a
            // guest.
            Game.SkipTime(TimeSpan.FromMinutes(30));
            Game.See("COLLECT");
            Game.ComeBackAfter(TimeSpan.Zero);
            Game.Click("COLLECT");
            Game.UntilFree();
        }

        Game.LogIn("Puddlewick");
        Game.ServerOptions.Faults.Path = "/saves/put2";
        // With a power cut, the choice to keep his own game is made but can't be saved before the
        // game ends.
        Game.ServerOptions.Faults.Unavailable = way == "power cut";
        Choose(ownSave: true);
        if (way == "power cut")
            Game.Kill();
        Game.ServerOptions.Faults.Unavailable = false;
        // The round ends either before his eyes or while the game is closed; both have to lead to
        // one payment.
        if (way == "stays")
            Game.SkipTime(TimeSpan.FromMinutes(30));
        else
            Game.ComeBackAfter(TimeSpan.FromMinutes(30));
        AssertPaidOnce();
    }

    [Fact]
    public void What_the_account_has_won_comes_to_a_guest_who_won_nothing_in_that_round_and_keeps_his_game()
    {
        Game.AnnounceTournaments(ROUNDS);
        Game.StartAsRegular();
        Game.LogIn("Puddlewick");
        WinPoints();
        Game.Quit();
        Game.DeleteGameFiles();
        Game.DeviceId = "another";
        Game.StartAsRegular();
        // He takes part in the same round without points, so the prize that comes after the login
        // can only be the account's.
        PlayRound(ForcedWinType.NoWin);
        Game.Type(Key.Escape);
        Game.Until(() => Game.IsInLobby);

        Game.ComeBackAfter(TimeSpan.FromMinutes(30));
        Game.LogIn("Puddlewick");
        Choose(ownSave: true);
        AssertPaidOnce();
    }

    [Theory]
    [InlineData("stays")]
    [InlineData("quits after he has collected")]
    [InlineData("quits after he has logged in")]
    [InlineData("quits before he has collected")]
    public void A_guest_who_has_won_less_in_a_round_than_his_account_still_gets_its_prize(string way)
    {
        WinMoreThanAsGuest();
        Game.SkipTime(TimeSpan.FromMinutes(30));
        Game.See("COLLECT");
        if (way == "quits before he has collected")
            Game.ComeBackAfter(TimeSpan.Zero);
        Game.Click("COLLECT");
        if (way == "quits after he has collected")
            Game.ComeBackAfter(TimeSpan.FromHours(1));
        // Read before the login, because the prize collected as a guest counts on top of the
        // account's. With one collected, 320,000,000 coins are expected at the end; with none,
        // 200,000,000. The tolerance leaves room for ordinary coins.
        var collected = Math.Floor(Game.Record.numCoins / SECOND_PRIZE);
        Game.UntilFree();
        Game.LogIn("Puddlewick");
        Choose(ownSave: true);
        if (way == "quits after he has logged in")
            Game.ComeBackAfter(TimeSpan.FromHours(1));

        TakeWhatComes();
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        TakeWhatComes();
        Assert.Equal(PRIZE + collected * SECOND_PRIZE, Game.Record.numCoins, tolerance: 10_000_000);
    }

    [Fact]
    public void A_prize_that_his_account_wins_while_no_save_gets_through_comes_to_a_guest_once()
    {
        WinMoreThanAsGuest();
        Game.LogIn("Puddlewick");
        Game.ServerOptions.Faults.Path = "/saves/put2";
        Game.ServerOptions.Faults.Unavailable = true;
        Choose(ownSave: true);
        // The round ends while saves are still refused, so the prize is first offered when the
        // server can't note that it was taken. The second half minute, with saves let through,
        // must not pay it again.
        Game.SkipTime(TimeSpan.FromMinutes(30));
        TakeWhatComes(seconds: 30);
        Game.ServerOptions.Faults.Unavailable = false;
        TakeWhatComes(seconds: 30);
        AssertPaidOnce();
    }

    [Fact]
    public void A_guest_gets_his_own_prize_when_the_better_one_lies_in_the_game_that_he_gives_up()
    {
        WinMoreThanAsGuest();
        Game.SkipTime(TimeSpan.FromMinutes(30));
        // The account's prize is collected at the first computer, and so lies in the game that the
        // guest gives up later when he keeps his own.
        Game.SitDownAt("first");
        TakeWhatComes();
        Assert.Equal(1, PrizesPaid);
        Game.SitDownAt("another");
        Game.Click("COLLECT");
        Game.UntilFree();
        Game.LogIn("Puddlewick");
        Choose(ownSave: true);

        Game.ComeBackAfter(TimeSpan.FromHours(1));
        TakeWhatComes();
        // Only the guest's own 120,000,000 may be there. Together with the account's prize it
        // would be 320,000,000.
        Assert.Equal(SECOND_PRIZE, Game.Record.numCoins, tolerance: 10_000_000);
    }

    [Fact]
    public void The_points_of_a_guest_count_for_no_account_whose_game_he_takes_instead()
    {
        WinPointsAsGuest();
        Game.Force(ForcedWinType.Win);
        Game.PressSpin();
        // The login comes while the spin is under way, so its points fall into the change from
        // guest to account.
        Game.LogInAtOnce("Puddlewick");
        Choose(ownSave: false);
        Game.Wait(5);

        // By now the record carries the guid of the account whose game he took, and no score may
        // stand under it.
        Assert.Equal(0L, Game.OnServer("SELECT COUNT(*) FROM scores WHERE guid = $guid", ("$guid", Game.Record.guid)));
    }

    private void Prepare(string kind)
    {
        Announce(kind);
        Game.StartAsRegular();
        Game.LogIn("Puddlewick");
        // Nothing pops up on a first visit.
        Game.Record.numSessions = 2;
        Game.HasBonuses = kind == "gift";
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        if (kind != "gift")
            return;
        // Clears away the other windows first, so that the TAKE seen below belongs to the gift.
        TakeWhatComes();
        Game.LayOutGift("a-gift", TreasurePrizeType.CoinVariableAmount, (ulong)PRIZE);
        Game.AskForGifts();
        Game.See("TAKE");
    }

    private void Take(string kind)
    {
        if (kind == "jackpot")
        {
            Game.EnterTournament("halvenrun");
            Game.WinJackpot();
        }
        else if (kind == "tournament")
        {
            WinPoints();
            // Skips just as far as the round's end, when its prize can be collected.
            Game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
        }
        Game.Click(kind switch
        {
            "gift" => "TAKE",
            "offer" => "TAKE IT",
            _ => "COLLECT",
        });
        // Waits until the coins are in the record, so that what the caller does next comes after
        // the prize was taken.
        Game.Until(() => PrizesPaid == 1);
    }

    /// <summary>Leaves the account a game of its own, and wins points as a guest on another computer.</summary>
    private void WinPointsAsGuest()
    {
        Game.AnnounceTournaments(ROUNDS);
        Game.Start();
        Game.LogIn("Puddlewick");
        Game.Wait(2);
        Game.Quit();
        Game.DeleteGameFiles();
        Game.DeviceId = "another";
        Game.StartAsRegular();
        WinPoints();
    }

    /// <summary>Plays the same round as an account's player, who leads in it, and as a guest.</summary>
    private void WinMoreThanAsGuest()
    {
        Game.AnnounceTournaments(ROUNDS);
        Game.HasBonuses = true;
        Game.StartAsRegular();
        Game.LogIn("Puddlewick");
        // The big win puts the account ahead of the guest's plain win below. So the account is due
        // PRIZE and the guest SECOND_PRIZE.
        PlayRound(ForcedWinType.BigWin);
        Game.SitDownAt("another");
        Game.StartAsRegular();
        PlayRound(ForcedWinType.Win);
        Game.Type(Key.Escape);
        Game.Click("LOBBY");
        Game.Until(() => Game.IsInLobby);
    }

    private void WinPoints() => PlayRound(ForcedWinType.Win);

    private void GoOnElsewhere()
    {
        Game.DeleteGameFiles();
        Game.DeviceId = "another";
        Game.SkipTime(TimeSpan.FromMinutes(20));
        Game.Start();
        Game.LogIn("Puddlewick");
        // Takes the server's game, so a prize from the first computer can only come by way of the
        // server.
        Choose(ownSave: false);
    }

    /// <summary>
    /// Looks twice: first that the prize has come, then, after an hour and a new start, that it
    /// hasn't come again. TakeWhatComes accepts what is offered both times, so a second payment
    /// would raise the count to 2.
    /// </summary>
    private void AssertPaidOnce()
    {
        TakeWhatComes();
        Assert.Equal(1, PrizesPaid);
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        TakeWhatComes();
        Assert.Equal(1, PrizesPaid);
    }
}
