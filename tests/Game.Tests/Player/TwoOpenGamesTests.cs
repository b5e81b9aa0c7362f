/*
 * Plays one player at the computers "first" and "second", and checks that a prize is paid once
 * wherever it is collected, and that wins and bets survive the move. Prepare announces the event
 * and readies the player, Earn leaves the prize waiting, and Take collects it. Game.SitDownAt
 * changes the computer in between. The open game there may still hold an older record, until a
 * forced save tells it that the other one was played.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A player leaves his game open at two computers and goes on at one or the other.</summary>
public sealed class TwoOpenGamesTests : OtherComputerTest
{
    private static readonly string[] KINDS =
        ["tournament", "jackpot", "gift", "offer", "purchase", "daily bonus", "level gift"];

    /// <summary>
    /// Crosses the seven kinds with the editions and drops one pair, so n editions give 7n - 1
    /// rows. A new kind joins by its name in KINDS, but also needs its case in Earn.
    /// </summary>
    public static IEnumerable<object[]> Cases =>
        from kind in KINDS
        from edition in Enum.GetValues<GameGeneration>()
        where kind != "level gift" || edition != GameGeneration.Moonbrook
        select new object[] { kind, edition };

    [Theory]
    [MemberData(nameof(Cases))]
    public void What_waits_at_one_computer_and_is_taken_at_the_other_is_paid_once(string kind, GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Prepare(kind);
        var before = Game.Record.numCoins;
        Earn(kind);

        Game.SitDownAt("second");
        Game.Start();
        Game.LogInAtOnce("Puddlewick");
        Take(kind);
        // This is the balance that each later visit has to come back to.
        var coins = Game.Record.numCoins;
        Assert.True(coins > before, $"nothing came: {coins}");
        // By then the record has forgotten what it has claimed.
        Game.Wait(310);
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.Wait(2);

        // The first computer still has the prize waiting in its open game, and the second has
        // already taken it. The third visit shows that the first does not pay after another change
        // either.
        foreach (var computer in new[] { "first", "second", "first" })
        {
            Game.SitDownAt(computer);
            // The game learns at its next save that another one has been played.
            DataPersister.instance.SaveData(forceUploadSave: true);
            Take(kind);
            // A jackpot is collected by a spin, which costs its bet.
            Assert.Equal(coins, Game.Record.numCoins, tolerance: kind == "jackpot" ? 1_000_000 : 0.5);
        }
    }

    [Theory]
    [InlineData("tournament")]
    [InlineData("gift")]
    [InlineData("offer")]
    public void What_is_taken_in_a_game_that_is_then_given_up_comes_again(string kind)
    {
        Prepare(kind);
        Earn(kind);
        GoOnAtSecond();

        Game.SitDownAt("first");
        TakeWhatComes(seconds: 30);
        Game.SkipTime(TimeSpan.FromMinutes(20));
        Game.AskForGifts();
        TakeWhatComes(seconds: 30);
        // Counts whole prizes: 0 means that it was lost, 2 that it was paid twice. This works only
        // as long as the player's other coins stay below one PRIZE.
        Assert.Equal(1, Math.Floor(Game.Record.numCoins / PRIZE));
    }

    [Fact]
    public void A_prize_that_was_left_at_one_computer_comes_at_once_at_the_other_whichever_game_counts()
    {
        Prepare("tournament");
        GoOnAtSecond();
        // Earned at the second computer, while the record that is kept below comes from the first,
        // which has not seen this round.
        Earn("tournament");
        ReturnAndKeepFirst();
        Game.See("COLLECT", seconds: 20);
    }

    /// <summary>
    /// The way completes the sentence that the test's name begins.
    /// </summary>
    [Theory]
    [InlineData("returns from another computer")]
    [InlineData("quits in front of it")]
    public void A_prize_that_the_game_was_told_of_comes_at_once_when_the_player(string way)
    {
        Prepare("tournament");
        PlayRound(ForcedWinType.Win);
        if (way == "returns from another computer")
        {
            GoOnAtSecond();
            Game.SkipTime(TimeSpan.FromMinutes(30));
            Game.SitDownAt("first");
        }
        else
        {
            Game.SkipTime(TimeSpan.FromMinutes(30));
            // The window must have come up before the player quits, so that the game has been told
            // of the prize but has not paid it.
            Game.See("COLLECT");
            Game.ComeBackAfter(TimeSpan.Zero);
        }
        TakeWhatComes(seconds: 30);
        Assert.Equal(1, Math.Floor(Game.Record.numCoins / PRIZE));
    }

    [Fact]
    public void The_last_wins_are_at_the_other_computer_though_the_game_stays_open_at_the_first()
    {
        Game.StartAsRegular();
        Game.LogInAtOnce("Puddlewick");
        Game.Enter("halvenrun");
        // Saved before the win and not forced again after it, so the win can reach the server only
        // by the game's own regular saving.
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.Force(ForcedWinType.BigWin);
        Game.PlaySpin();
        Game.Wait(DataPersister.SAVE_FREQUENCY);
        var coins = Game.Record.numCoins;

        GoOnAtSecond();
        Assert.Equal(coins, Game.Record.numCoins);
    }

    [Fact]
    public void Bets_count_for_a_jackpot_also_after_higher_ones_at_another_computer()
    {
        Prepare("jackpot");
        PlayRound(ForcedWinType.NoWin);
        Game.GoBack();
        GoOnAtSecond();
        PlayRound(ForcedWinType.NoWin);
        PlayRound(ForcedWinType.NoWin);
        // By now the server has had the bets of three rounds, while the first computer has played
        // one of them.
        var bets = BetsOnServer();

        ReturnAndKeepFirst();
        PlayRound(ForcedWinType.NoWin);
        // The round at the first computer must add to the server's sum, although that computer's
        // own count is behind.
        Assert.True(BetsOnServer() > bets);

        double BetsOnServer() => (double)Game.OnServer("SELECT bet FROM stakes")!;
    }

    /// <summary>
    /// Ends with the second computer playing on from the server's record, not from one of its own.
    /// </summary>
    private void GoOnAtSecond()
    {
        Game.SitDownAt("second");
        Game.Start();
        Game.LogInAtOnce("Puddlewick");
        Choose(ownSave: false);
        Game.Wait(1);
    }

    private void ReturnAndKeepFirst()
    {
        // The first save puts the second computer's progress on the server. The one after the move
        // is turned down, which brings up the question that is answered in favour of the first
        // computer's record.
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.SitDownAt("first");
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.Click("PLAY HERE");
        Choose(ownSave: true);
    }

    private void Prepare(string kind)
    {
        // Comes before the start, so that the game finds the event when it first asks the server.
        Announce(kind);
        Game.StartAsRegular();
        Game.LogInAtOnce("Puddlewick");
        // Nothing pops up on a first visit.
        Game.Record.numSessions = 2;
        Game.HasBonuses = true;
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        // Clears away what pops up on the return, so that it is not taken for the prize later. An
        // offer is itself such a window and has to stay.
        if (kind != "offer")
            TakeWhatComes(seconds: 30);
    }

    /// <summary>Lets a prize wait, and leaves the player in front of a window that holds it back.</summary>
    private void Earn(string kind)
    {
        switch (kind)
        {
            case "tournament":
                PlayRound(ForcedWinType.Win);
                UiManager.instance.OptionsButtonPressed();
                // Skips just what is left of the tournament, however long the steps before it
                // took.
                Game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
                break;
            case "jackpot":
                PlayRound(ForcedWinType.NoWin);
                Assert.True(Game.ForceJackpot());
                Game.Until(TournamentDataManager.instance!.IsProgressiveWinner);
                Game.Type(Key.Escape);
                break;
            case "gift":
                UiManager.instance.OptionsButtonPressed();
                Game.LayOutGift("a-gift", TreasurePrizeType.CoinVariableAmount, (ulong)PRIZE);
                Game.AskForGifts();
                break;
            case "offer":
                Game.Until(() => PromoManager.instance!._promos.Count > 0);
                break;
            case "purchase":
                // The receipt cannot be checked during the 40 seconds, so the purchase is made but
                // its coins stay due. The server then recovers, so that a later visit can settle
                // it.
                Game.ServerOptions.Faults.Path = PlayedGame.RECEIPT_CHECK;
                Game.ServerOptions.Faults.Unavailable = true;
                Game.Click(LobbyTopBar.instance!._addCreditsButton!);
                Game.Window<IAPScreen>().Node.GetBelow<StoreCard>()!._button.Click();
                Game.Wait(40);
                Game.ServerOptions.Faults.Unavailable = false;
                break;
            case "daily bonus":
                Game.HasDailyBonus = true;
                Game.SkipTime(TimeSpan.FromDays(1));
                break;
            // Stands for "level gift", but a misspelt kind would end up here as well.
            default:
                UiManager.instance.OptionsButtonPressed();
                Game.Record.lastMysteryGiftLevel = 5;
                // The second computer reads the record from the server, so the changed level has
                // to be there.
                DataPersister.instance.SaveData(forceUploadSave: true);
                break;
        }
        Game.Wait(8);
    }

    private void Take(string kind)
    {
        TakeWhatComes(seconds: 30);
        if (kind != "jackpot")
            return;
        // The spins are forced to win nothing, so that apart from the jackpot only their bets move
        // the balance.
        PlayRound(ForcedWinType.NoWin);
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.GoBack();
    }
}
