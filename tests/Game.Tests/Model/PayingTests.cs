/*
 * Plays single spins on small reel strips and checks what they do to coins, free and special
 * spins, win counters and experience. Load builds a model from strip text plus the common payline
 * rules and sets the coins; Spin then drives the model through one whole spin in a fixed order.
 * Each test starts with a model of its own, so state such as coins and free spins carries over
 * only between the spins of one test.
 */
namespace Quillmarsh.Game.Tests;

public class PayingTests
{
    // the bet is 1000, and a rule pays multiples of it
    private const string Rules = "payline line1 { 2,2,2,2,2 }\npay 1,2,3 on left 3,4,5 Q\n";

    // every stop of the paid reels shows three scatters, which bring five free spins, and every free one three Q
    private const string Scatters = """
        reel 1: { S,E,N,S,E,N }
        reel 2: { S,E,N,S,E,N }
        reel 3: { S,E,N,S,E,N }
        reel 4: { J,J,J,J,J,J }
        reel 5: { J,J,J,J,J,J }
        free_reel 1: { Q,Q,Q,Q,Q,Q }
        free_reel 2: { Q,Q,Q,Q,Q,Q }
        free_reel 3: { Q,Q,Q,Q,Q,Q }
        free_reel 4: { J,J,J,J,J,J }
        free_reel 5: { J,J,J,J,J,J }

        """;

    /// <summary>
    /// The paid spin takes the only 1000 coins and brings five free spins. Each of those shows
    /// three queens on the line, which pay one bet, so five of them add up to 5 * 1000 = 5000.
    /// </summary>
    [Fact]
    public void Free_spins_cost_nothing_and_their_wins_add_up()
    {
        var model = Load(Scatters, coins: 1000);
        Spin(model);
        Assert.Equal((0, 5, SlotMachineModel.SpinType.Paid),
            (model._data.numCoins, model._numFreeSpins, model._spinType));
        // The spin type is still Paid here, yet this is already true because the spin has won free
        // spins.
        Assert.True(model._IsFreeSpinningOrWonFreeSpins);
        Assert.Equal("5", model._data.genericKeyValueCollection["num_free_spins_test"]);

        // The number left is read after each spin, so it runs from 4 down to 0. The last free spin
        // still counts as FreeSpin although none is left after it.
        for (int left = 4; left >= 0; left--)
        {
            Assert.True(model.CanPayForSpin());
            Spin(model);
            Assert.Equal((left, SlotMachineModel.SpinType.FreeSpin), (model._numFreeSpins, model._spinType));
        }
        Assert.Equal((5000, 5000, 5), (model._data.numCoins, model._freeSpinPayout, model._freeSpinCnt));
        Assert.False(model._data.genericKeyValueCollection.ContainsKey("num_free_spins_test"));

        // With none left, Spin ends the free mode before paying, so this spin is a paid one again.
        Spin(model);
        Assert.Equal(SlotMachineModel.SpinType.Paid, model._spinType);
    }

    [Fact]
    public void The_win_that_came_with_free_spins_moves_into_their_total()
    {
        var model = Load(Scatters + "pay 2 on any 1 J\n", coins: 1000);
        Spin(model);
        // The bet takes all 1000 coins and the win of 2000 is credited. The same 2000 stands in
        // the free spin total, and the spin's own summary is left with 0 so that it isn't counted
        // in both.
        Assert.Equal((2000, 2000, 0),
            (model._data.numCoins, model._freeSpinPayout, model._currentSpinResultSummary!._totalPayout));
    }

    [Fact]
    public void Free_spins_left_from_another_day_are_no_credit_for_a_paid_spin()
    {
        // Without coins, only the free mode can make the spin affordable. A number of free spins
        // alone is not enough until EnableFreeSpinMode has been called.
        var model = Load(TestMachine.Strips, coins: 0);
        model._numFreeSpins = 3;
        Assert.False(model.CanPayForSpin());
        model.EnableFreeSpinMode();
        Assert.True(model.CanPayForSpin());
    }

    [Fact]
    public void Special_spins_run_out_before_the_next_bet_and_then_start_anew()
    {
        var model = Load(TestMachine.Strips, coins: 5000);
        model._numSpecialSpins = 2;
        Spin(model);
        Spin(model);
        // Both special spins leave the 5000 coins alone. The count stays at 2 until the next paid
        // spin, which takes 1000 and sets it back to 0.
        Assert.Equal((5000, 0, 2), (model._data.numCoins, model._numSpecialSpins, model._specialSpinCount));
        Assert.False(model.MaySteerOutcome);
        Spin(model);
        Assert.Equal((4000, 0, true), (model._data.numCoins, model._specialSpinCount, model.MaySteerOutcome));
    }

    [Fact]
    public void Big_wins_and_others_are_counted_apart()
    {
        // With nothing but queens on the strips, five of them pay 3 bets each spin, which makes
        // the first one a regular win.
        var model = Load(TestMachine.Strips.Replace("E,N,T,J,Q,K,A,SG", "Q,Q,Q,Q"), coins: 9000);
        int big = 0, regular = 0;
        model._onSlotMachineWinBig += _ => big++;
        model._onSlotMachineWinRegular += _ => regular++;
        Spin(model);
        // ten bets are a big win, unless a part of them doesn't count
        model.OnPostProcessSpinResults += (_, summary, _) => summary._totalPayout = 10_000;
        Spin(model);
        // Handlers add up and run in the order they were added, so the payout is first set to
        // 10,000 again. One ignored credit then suffices to make this a regular win.
        model.OnPostProcessSpinResults += (_, summary, _) => summary._bigWinIgnoredPayout = 1;
        Spin(model);
        Assert.Equal((1, 2, 1, 2), (big, regular, model._data.bigWins, model._data.wins));
    }

    [Fact]
    public void Only_the_played_spin_counts_in_the_players_life()
    {
        var model = Load(Scatters, coins: 1000);
        var generator = model._symbolCollectionManagerModel;
        // Both calls evaluate boards without playing them, so the lifetime count of scatters must
        // still be 0 afterwards.
        generator.GetSpinResultSummaryForIndexes([0, 0, 0, 0, 0], out _);
        generator.ForceWin(ForcedWinType.Win, denyThisWinType: true, forceOverride: true);
        Assert.Equal(0, model._data.scatterMatches);
        Spin(model);
        // Once for the scatters, and once for the free spins that they bring.
        Assert.Equal(2, model._data.scatterMatches);
    }

    [Fact]
    public void The_played_spins_wins_outlive_a_look_ahead()
    {
        var model = Load(TestMachine.Strips.Replace("E,N,T,J,Q,K,A,SG", "Q,Q,Q,Q"), coins: 1000);
        Spin(model);
        var win = Assert.Single(model._currentPaylineResults!);
        // on these strips the look ahead finds no win
        model.SetupForTheme(TestMachine.Theme(TestMachine.Strips + Rules));
        model._symbolCollectionManagerModel.GetSpinResultSummaryForIndexes([0, 1, 2, 3, 4], out _);
        // The win is read again after the look ahead, so a result object or list that had been
        // reused for it would show up here.
        Assert.Equal((SymbolValue.Low5, 5, 3), (win._symbol, win._count, win._payOut));
        Assert.Single(model._currentPaylineResults!);
    }

    [Fact]
    public void Each_star_on_the_board_brings_the_experience_of_the_bet_once_more()
    {
        // S0 is the star, and the reel shows three of them
        var strips = TestMachine.Strips.Replace("reel 1: { E,N,T,J,Q,K,A,SG }", "reel 1: { S0,S0,S0,S0 }");
        var model = Load(strips, coins: 1000);
        model._xp = new TenForEachBet();
        Spin(model);
        // The bet brings 10 and each of the three stars another 10: 10 + 3 * 10 = 40.
        Assert.Equal((40, 40), (model._xp._expAmount, model._currentSpinResultSummary!._totalXp));
    }

    [Fact]
    public void A_summary_knows_what_its_features_are_worth()
    {
        var model = Load(TestMachine.Strips, coins: 0);
        var summary = new SpinResultSummary(500) { _freeSpins = 10, _minigamePlays = 1 };
        // unless the theme knows better, a free spin is worth one bet and a bonus game ten
        Assert.Equal(2500, summary.GetExpectedTotalPayout(model, betAmount: 100));
        // Before this line the sum is 500 + 10 * 100 + 10 * 100 = 2500. At 2.5 bets for a free
        // spin it becomes 500 + 10 * 250 + 1000 = 4000.
        model._themeConfig!._expectedWinPerFreeSpin = 2.5f;
        Assert.Equal(4000, summary.GetExpectedTotalPayout(model, betAmount: 100));
    }

    /// <summary>
    /// The rules are appended to the text as they are, so it must end with a line break.
    /// </summary>
    private static SlotMachineModel Load(string text, double coins)
    {
        var model = TestMachine.Load(text + Rules);
        model._data.numCoins = coins;
        return model;
    }

    /// <summary>
    /// The order matters: the mode is ended before paying, so that a spin after the last free one
    /// costs a bet, and enabled after the board is known, so that free spins just won apply from
    /// the next spin on.
    /// </summary>
    private static void Spin(SlotMachineModel model)
    {
        model.InitSpin();
        // only ends the mode when none is left
        model.DisableFreeSpinMode();
        model.PayCreditsToSpin();
        model.IncrementSpinCounter();
        model.GenerateAndApplyFinalBoard();
        model.EnableFreeSpinMode();
        model.RunOnEndOfSpin();
    }

    /// <summary>
    /// Gives a flat 10 whatever the bet, so that a test can tell from the sum how many times
    /// experience was given.
    /// </summary>
    private sealed class TenForEachBet : ISpinExperience
    {
        public double _expAmount { get; private set; }
        public int _expLevel => 1;

        public double AddExperienceFromBetAmount(double bet, double xpMod)
        {
            _expAmount += 10;
            return 10;
        }

        public void AddExperienceRaw(double xp, bool addToView) => _expAmount += xp;
    }
}
