/*
 * Ends a tournament round while the player is in various places and checks his record for the
 * prize. Play announces a round without rivals, enters it and wins some points; EndRound then
 * jumps the clock to its end, and ReachTheEnd arranges the situation that A_prize_is_paid_once
 * names. Payment is read from the record's coins and experience, not from the windows, so a second
 * payment shows up even if no window announces it. PRIZE and XP must agree with the pools in Play.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Wherever the player is when a tournament ends, its prize comes, and comes once.</summary>
public sealed class PrizeTests : IDisposable
{
    // Alone in it, the player takes a fifth of both pools.
    private const double PRIZE = 200_000_000, XP = 100;

    private readonly PlayedGame _game = new();

    private static TournamentDataManager State => TournamentDataManager.instance!;

    /// <summary>
    /// Counts whole prizes in the player's coins: 203,000,000 coins make 1 and 403,000,000 make 2.
    /// This holds only as long as his other coins stay below one prize.
    /// </summary>
    private double PrizesPaid => Math.Floor(_game.Record.numCoins / PRIZE);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("machine")]
    [InlineData("back key")]
    [InlineData("lobby")]
    [InlineData("unanswered")]
    [InlineData("offline")]
    [InlineData("offline for long")]
    [InlineData("tomorrow")]
    [InlineData("quits at the window")]
    [InlineData("power fails at the window")]
    public void A_prize_is_paid_once(string where)
    {
        Play(diamonds: false);
        // Noted after Play, since spinning may bring experience of its own.
        var xp = _game.Record.xpAmount;

        ReachTheEnd(where);
        _game.See("COLLECT", 120);
        if (where == "back key")
            _game.Type(Key.Escape);
        else
            _game.Click("COLLECT");
        _game.UntilFree();

        Assert.Equal((1, xp + XP), (PrizesPaid, _game.Record.xpAmount));
        _game.Wait(15);
        // A restart on the next day is one more occasion to pay the same result. Coins and
        // experience must stand where they stood.
        ComeBackTomorrow();
        _game.Wait(15);
        Assert.True(_game.IsInLobby);
        Assert.Equal((1, xp + XP), (PrizesPaid, _game.Record.xpAmount));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Free_spins_that_outlast_the_tournament_are_played_before_its_results(bool diamonds)
    {
        Play(diamonds);
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins == 5);
        _game.Force(ForcedWinType.BigWin);
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins == 4);
        var pointsAtEnd = State.GetTournamentPointsModel();

        EndRound();
        _game.TapUntil(() => TournamentResultsScreen.instance.Exists());

        // The results window is open by now, so no free spin may be left: they had to be played
        // first.
        Assert.Equal(0, _game.Machine._model!._numFreeSpins);
        // Free spins went on after the end, yet the final score must be the one from the end. The
        // margin of 1 allows for rounding.
        Assert.InRange(State._finalUserScore!.score, pointsAtEnd - 1, pointsAtEnd + 1);
        _game.Click("COLLECT");
        _game.TapUntil(() => _game.IsMachineAtRest);
        // The coins on display must match the record too, so that prize and free spins are both
        // shown.
        Assert.Equal((1, _game.Record.numCoins), (PrizesPaid, CreditBalance.instanceTotalCredits!.GetCredits()));
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cabinet_pays_coins_and_experience_by_itself_and_sells_its_offer(bool isOnSale)
    {
        Play(diamonds: false);
        if (isOnSale)
        {
            var sale = HelperMethods.ParseJson<Protocol.PromoInfo>("""
                { "_id": "offer-lantern-sale", "_url": "offer-lantern-sale", "_segmentName": "sale",
                  "_type": "sale", "_trigger": "auto", "_showTime": 10000,
                  "_comboInfo": [{ "_sku": "promo4_99", "_coinAmount": 3000, "_bonusPercent": 45 }] }
                """)!;
            PromoManager.instance!.StartRoutine(PromoManager.instance.GotNewPromos([sale]));
        }
        var xp = _game.Record.xpAmount;
        // Brisbow is the edition with the cabinet.
        GameSettings.instance._footprint!.resultsScreen = "tournament-slideout";
        GameSettings.instance._asset._generation = new(GameGeneration.Brisbow);

        EndRound();
        // Nothing is clicked before this wait: the cabinet has to pay without being asked.
        _game.Until(() => PrizesPaid == 1);

        var slideout = TournamentResultsSlideout.instance!;
        // Noted after the prize and before the purchase, so that the difference below is the coin
        // pack alone.
        var coins = _game.Record.numCoins;
        Assert.Equal((xp + XP, "You Won the Tournament!"), (_game.Record.xpAmount, slideout._rankDetails.Text));
        _game.Click(slideout._buyButtonText.Node);
        _game.Window<PostPurchaseDialog>();
        Assert.Equal($"{Label.Icon}{_game.Record.numCoins - coins:N0}", slideout._coinPackAmountText.Text);
        _game.Type(Key.Escape);
        _game.UntilFree();
        // Works both ways: the 45 percent of the sale must be shown when it runs, and must not be
        // shown otherwise.
        Assert.Equal(isOnSale, slideout._bonusText.Text == "+45% FREE");
        _game.Click(slideout._cup.Node);
        _game.See("ALL PRIZES");
        // Read while the slideout is still there, to be compared later with the price that the
        // purchase report names.
        var price = slideout._buyButtonText.Text;
        _game.Until(() => !TournamentDataManager._showingResults, 10);
        _game.WaitForEvents();
        var purchase = _game.EventsOnServer()
            .Find(sent => sent.TryGetProperty("refer", out var refer) && $"{refer}" == "tournament slideout");
        Assert.Equal(price, $"${purchase.GetProperty("usd").GetDouble():N2}");
        _game.AssertNoErrors();
    }

    [Fact]
    public void Of_a_prize_that_was_half_taken_the_rest_is_paid()
    {
        Play(diamonds: false);
        var xp = _game.Record.xpAmount;
        // Marks the experience as already claimed under the round's key, so that only the coins
        // are still due.
        _game.Record.claimedGifts.Add(TournamentDataManager._data!.key + "-xp");

        EndRound();
        _game.Click("COLLECT");
        _game.UntilFree();

        Assert.Equal((1, xp), (PrizesPaid, _game.Record.xpAmount));
    }

    [Fact]
    public void At_the_highest_level_no_experience_is_announced()
    {
        Play(diamonds: false);
        _game.Record.xpLevel = 200;

        TournamentGameUiPanel.instance!.InfoButtonPressed();
        // The payouts arrive some time after the button is pressed, and the row is read only when
        // they are there.
        _game.Until(() => State.GetPayouts() != null);
        Assert.Equal("0", TournamentGameUiPanel.instance.Node.GetBelow<PrizePoolRow>()!._xp!.Text);
        State.ShowRankingScreen("", avoidCache: false, playerRank: -1);
        _game.See("ALL PRIZES");
        var own = TournamentRankingScreen.instance!._contentPanel.GetItems()[1]._poolItem as TournamentRankSlot;
        Assert.Equal(("YOU", "0"), (own!._name.Text, own._xp!.Text));
        _game.Type(Key.Escape);
        _game.UntilFree();
        EndRound();
        _game.See("NO XP WON");
    }

    [Fact]
    public void A_round_for_diamonds_gives_its_share_of_the_bets_back_whatever_the_rank()
    {
        // The last column: a quarter of the bets comes back. The pool holds only a hundredth of them.
        _game.AnnounceTournaments("halvenrun, 30, 1x, 0, 0, 1, 0, 0, 1, no, Regatta, 30, 0, yes, 25");
        _game.StartAsRegular();
        _game.EnterTournament("halvenrun");
        _game.Force(ForcedWinType.NoWin);
        _game.PlaySpin();
        _game.Wait(10);
        // Noted when the bet has been paid and the spin is over, so that the difference at the end
        // is only what the round gives back.
        var coins = _game.Record.numCoins;
        var bet = _game.Machine._model!._lastBetAmount;

        EndRound();
        _game.Click("COLLECT");
        _game.UntilFree();

        // A bet of 1,000 must bring back between 250, its quarter, and 260, with the hundredth
        // from the pool on top.
        Assert.InRange(_game.Record.numCoins - coins, bet / 4, bet / 4 + bet / 100);
    }

    [Fact]
    public void What_makes_no_big_win_in_coins_makes_none_in_diamonds()
    {
        Play(diamonds: true);
        var model = _game.Machine._model!;
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.TapUntil(() => model._numFreeSpins == 5);
        _game.Force(ForcedWinType.BigWin);
        // Declares half of the payout to be no part of a big win, just before the spin in
        // question.
        model.OnPostProcessSpinResults += (_, summary, _) => summary._bigWinIgnoredPayout = summary._totalPayout / 2;
        _game.TapUntil(() => model._numFreeSpins == 4);

        // With a payout of zero, half of it would be zero too and the next check would pass for
        // nothing.
        Assert.True(model._currentSpinResultSummary!._totalPayout > 0);
        Assert.Equal(model._currentSpinResultSummary._totalPayout / 2,
            model._currentSpinResultSummary._bigWinIgnoredPayout, 3);
    }

    [Fact]
    public void A_clock_that_is_set_forward_ends_no_round()
    {
        Play(diamonds: false);
        var key = TournamentDataManager._data!.key;
        // The server's clock goes back at once: only the player's stays a day ahead.
        _game.SkipTime(TimeSpan.FromDays(1));
        _game.PassTimeUnnoticed(TimeSpan.FromDays(-1));
        // The window does come up, because the player's clock says that the round is over. Closing
        // it must lead back to the same round.
        _game.Until(() => TournamentResultsScreen.instance?._closeButton.Active == true);
        _game.Click(TournamentResultsScreen.instance!._closeButton);

        _game.Until(() => State._tournamentActive);
        Assert.Equal(key, TournamentDataManager._data!.key);
    }

    // The columns are explained in tournaments.txt. Features pay diamonds where there are big-win points.
    private void Play(bool diamonds)
    {
        // A fifth of 1,000,000,000 coins and of 500 experience gives PRIZE and XP, so these
        // numbers change only together.
        _game.AnnounceTournaments($"halvenrun, 30, 1x, 1000000000, 500, 1, 0, 0, {(diamonds ? 1 : 0)}, no, Regatta");
        _game.StartAsRegular();
        _game.EnterTournament("halvenrun");
        _game.Force(ForcedWinType.Win);
        _game.PlaySpin();
        _game.Until(() => State._currentWinnings > 0);
    }

    /// <summary>
    /// Takes the end from the list, where Play has announced a single tournament, so the player
    /// need not be at the machine.
    /// </summary>
    private void EndRound() => _game.SkipTime(State._tournaments[0].endTime - WallClock.UtcNow);

    // Which window is in front meanwhile, the results or the notice of the lost connection, depends on the very frame.
    // The first wait outlasts the results window's patience (5 seconds), the second the pause between two looks for
    // ended rounds (10 seconds).
    private void EndRoundOffline(TimeSpan away)
    {
        // The server stops before the end, so that the result cannot be fetched when the round is
        // over.
        _game.StopServer();
        EndRound();
        _game.Wait(6);
        _game.SkipTime(away);
        _game.Wait(11);
        _game.StartServer();
    }

    private void EndRoundUnanswered()
    {
        var faults = _game.ServerOptions.Faults;
        // Only the final score goes unanswered. The fault is lifted after the window has closed,
        // so the result has to come from a later attempt.
        faults.Path = "/leaderboard/PostScoreFinal";
        faults.Unavailable = true;
        EndRound();
        _game.Until(() => TournamentResultsScreen.instance?._checkLaterText.Active == true);
        _game.Click(TournamentResultsScreen.instance!._closeButton);
        _game.Until(() => !TournamentDataManager._showingResults);
        faults.Unavailable = false;
    }

    private void ComeBackTomorrow()
    {
        _game.Quit();
        _game.StopServer();
        _game.SkipTime(TimeSpan.FromDays(1));
        _game.StartServer();
        _game.Start();
    }

    private void ReachTheEnd(string where)
    {
        // Only the place changes here. The round is ended further down, by the same EndRound as at
        // the machine.
        if (where == "lobby")
        {
            _game.Type(Key.Escape);
            _game.Click("LOBBY");
            _game.Until(() => _game.IsInLobby);
        }
        if (where.StartsWith("offline", StringComparison.Ordinal))
            EndRoundOffline(TimeSpan.FromMinutes(where == "offline" ? 0 : 20));
        else if (where == "unanswered")
            EndRoundUnanswered();
        else if (where != "tomorrow")
            EndRound();
        if (where == "quits at the window")
            _game.See("COLLECT");
        // For "tomorrow" the round has not been ended above: it runs out during the day that
        // passes while the game is closed.
        if (where is "tomorrow" or "quits at the window")
            ComeBackTomorrow();
        if (where == "power fails at the window")
        {
            // The clock was a month ahead, and is right again.
            _game.See("COLLECT");
            // COLLECT is on the screen but not clicked, so the prize is still to be taken when the
            // game goes down.
            _game.Kill();
            _game.ComeBackAfter(TimeSpan.FromDays(-30));
        }
    }
}
