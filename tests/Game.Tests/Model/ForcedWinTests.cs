/*
 * Checks how a slot machine model is steered towards or away from an outcome, by searching boards
 * for a wanted win, by denying one, by bending the odds, or by a schedule of early wins. Load
 * builds a lone machine from a short text of reels, one payline and pays, with a fixed seed so
 * that runs repeat. A test then usually asks the board manager for an outcome, lets
 * GenerateAndApplyFinalBoard settle the board, and reads the spin summary. The request has to come
 * before the board is generated, because that call is what plays it.
 */
namespace Quillmarsh.Game.Tests;

public class ForcedWinTests
{
    // As symbol values, Q is Low5 and T is Low3.
    private const string Text = """
        reel 1: { Q,T,N,Q,E,K,S,Q,T,Q,T }
        reel 2: { Q,T,N,Q,E,K,S,Q,T,J,A }
        reel 3: { Q,T,N,Q,E,K,S,Q,T,J,A }
        reel 4: { Q,T,N,Q,E,K,SG,Q,T,J,A }
        reel 5: { Q,T,N,Q,E,K,SG,Q,T,J,A }
        payline line1 { 2,2,2,2,2 }
        pay 2,30,60 on left 3,4,5 Q
        pay 1,2,12 on left 3,4,5 T
        """;

    /// <summary>
    /// The pay table decides the ranges, in bets: 1 and 2 are plain wins, while 12, 30 and 60 are
    /// big ones. So only 30 (four Q) fits 25 to 49.9, and only 60 (five Q) reaches 50.
    /// </summary>
    [Theory]
    [InlineData(ForcedWinType.BigWin, 10, 1e9)]
    [InlineData(ForcedWinType.Win, 0.5, 9.9)]
    [InlineData(ForcedWinType.BigWinOver25, 25, 49.9)]
    [InlineData(ForcedWinType.BigWinOver50, 50, 1e9)]
    [InlineData(ForcedWinType.NoWin, 0, 0)]
    public void The_spin_shows_the_board_that_was_searched_for(ForcedWinType type, double from, double to)
    {
        // Q fills 4 of 11 cells on the first reel and 3 of 11 on the others. If stops are equally
        // likely, five Q come on 4·3·3·3·3 = 324 of 161,051 boards, about 0.2%. A hundred boards
        // then hold one in roughly 18% of searches, and twenty searches find one in about 98%.
        var machine = Load();
        // a hundred boards may not hold a big win, so it may take another spin
        for (int tries = 0; tries < 20; tries++)
        {
            machine.Model._symbolCollectionManagerModel.ForceWin(type, denyThisWinType: false, forceOverride: true);
            // False means that the search ended without a fitting board, so playing this spin
            // would prove nothing.
            if (!machine.Model._symbolCollectionManagerModel._forcedWin)
                continue;
            machine.Model.GenerateAndApplyFinalBoard();
            // Dividing by the bet makes the payout comparable with the pay table, whatever the bet
            // is.
            var betsWon = machine.Model._currentSpinResultSummary!._totalPayout / machine.Model._lastBetAmount;
            Assert.InRange(betsWon, from, to);
            Assert.Equal("Forced: " + type, machine.Model._currentSpinResultSummary._forcedResult);
            return;
        }
        Assert.Fail("no board was found");
    }

    /// <summary>
    /// The last argument is a regular expression, matched against texts such as "3xLow5". Over 10
    /// bets, five T pay 12 and fit. For 2 bets, three Q and four T both pay exactly 2, hence the
    /// alternative.
    /// </summary>
    [Theory]
    [InlineData(ForcedWinType.BigWinOver10, 0, SymbolValue.None, "5xLow3")]
    [InlineData(ForcedWinType.WinOverX, 2, SymbolValue.None, "3xLow5|4xLow3")]
    [InlineData(ForcedWinType.WinWithSymbol, 0, SymbolValue.Low3, "xLow3")]
    [InlineData(ForcedWinType.ScatterWinWithSymbol, 0, SymbolValue.Hi_Scatter, "3xHi_Scatter")]
    [InlineData(ForcedWinType.ScattersCount, 3, SymbolValue.None, "3xHi_Scatter")]
    [InlineData(ForcedWinType.BonusPlays, 1, SymbolValue.None, "xHi_Bonus")]
    public void A_developer_gets_the_very_win_that_was_asked_for(ForcedWinType type, int number,
        SymbolValue symbol, string win)
    {
        // The replacement puts a B on all five reels, in place of K, so that a bonus can be found
        // at all.
        var model = Load(Text.Replace("E,K", "E,B"), SymbolValue.Hi_Scatter, SymbolValue.Hi_Bonus).Model;
        model.ActivateOverridedForcedWin(new(type) { _argInt = number, _argSymbolValue = symbol });
        model.GenerateAndApplyFinalBoard();
        Assert.Matches(win,
            string.Join(' ', model._currentPaylineResults!.Select(found => $"{found._count}x{found._symbol}")));
    }

    /// <summary>
    /// Each strip makes its outcome frequent. With Q in five of six cells, four or more Q from the
    /// left would come on about (5/6)^4 = 48% of boards if stops are equally likely, so ten spins
    /// without denial would hardly pass.
    /// </summary>
    [Theory]
    [InlineData(ForcedWinType.BigWin, "Q,Q,Q,Q,Q,E")]
    [InlineData(ForcedWinType.Scatter, "S,E,N,J,K,A")]
    [InlineData(ForcedWinType.Bonus, "B,E,N,J,K,A")]
    public void An_outcome_that_is_denied_stays_away_however_likely_it_is(ForcedWinType type, string strip)
    {
        // Keeps the payline and the pays but drops the reels, which come from the other strips
        // instead.
        var rules = Text[Text.IndexOf("payline")..];
        var model = Load(TestMachine.Strips.Replace("E,N,T,J,Q,K,A,SG", strip) + rules).Model;
        for (int spin = 0; spin < 10; spin++)
        {
            model._symbolCollectionManagerModel.ForceWin(type, denyThisWinType: true, forceOverride: true);
            model.GenerateAndApplyFinalBoard();
            var result = model._currentSpinResultSummary!;
            // One check serves all three cases, since the scatter and bonus strips hold neither Q
            // nor T and so cannot make a big win by these pays. The spin log is shown on failure.
            Assert.False(model._gotBigWin || result._freeSpins > 0 || result._minigamePlays > 0,
                model.SpinLoggerRead());
        }
    }

    [Fact]
    public void Scripted_bonus_games_come_by_their_waits_until_the_player_has_had_them_all()
    {
        // Only the first three reels contain "K,S,Q"; the last two have SG there and stay as they
        // are.
        var model = Load(Text.Replace("K,S,Q", "B,B,B"), SymbolValue.Hi_Bonus).Model;
        model._themeConfig!._genericMiniGamePrefab = Engine.Template.Parse("game", "{}");
        // Bonus games have number 3: the first within two spins, and the others up to the third within four each.
        model._symbolCollectionManagerModel.SetupForcedWins("3,1,2 3,3,4");
        var forced = new List<int>();
        // Twenty spins leave ten after the last expected game, which shows that no fourth one is
        // forced.
        for (int spin = 1; spin <= 20; spin++)
        {
            model.InitSpin();
            model.IncrementSpinCounter();
            model.GenerateAndApplyFinalBoard();
            if (model._currentSpinResultSummary!._forcedResult == null)
                continue;
            forced.Add(spin);
            // Tells the model how many games have been had, which moves the schedule on to the
            // next one.
            model.OnBonusGamePlayed(forced.Count);
        }
        // Each game comes on the last spin of its wait: 2, then 2 + 4 = 6, then 6 + 4 = 10.
        Assert.Equal([2, 6, 10], forced);
    }

    [Fact]
    public void The_simulation_of_forced_odds_finds_gain_upwards_and_loss_downwards_and_leaves_no_board_to_replay()
    {
        var boards = Load().Model._symbolCollectionManagerModel;
        var drawn = 0;
        var remembered = 0;
        var average = 0.0;
        var gain = boards.ForceOddsSim(numSpins: 5, totalRuns: 400, increaseOdds: true,
            ref drawn, ref remembered, ref average);
        Assert.True(gain > 0);
        // Kept aside because the next run gets the same variable by reference and changes it.
        var averageBest = average;
        var loss = boards.ForceOddsSim(numSpins: 5, totalRuns: 400, increaseOdds: false,
            ref drawn, ref remembered, ref average);
        Assert.True(loss < 0);
        // The count of drawn boards runs on through both calls: 2 × 400 runs × 5 spins = 4000.
        Assert.Equal((4000, true, true, false), (drawn, remembered > 0, average < averageBest, boards._replayTrigger));
    }

    [Fact]
    public void A_player_without_a_win_gets_one_when_it_is_due()
    {
        var machine = Load();
        // With one win already had, the loop below has to see the second and the third, both under
        // the seven-spin wait.
        machine.Model._data.wins = 1;
        // Wins have number 4: the third is due within seven spins, and the first, within one, has been had.
        machine.Model._symbolCollectionManagerModel.SetupForcedWins("4,3,7 4 1 1 nonsense");
        int longest = 0;
        int since = 0;
        while (machine.Model._data.wins < 3)
        {
            int before = machine.Model._data.wins;
            machine.Spin();
            // Free spins start the count again as a win does, so that only spins without either
            // add to the drought.
            bool countsAnew = machine.Model._data.wins > before || machine.Model._IsFreeSpinningOrWonFreeSpins;
            since = countsAnew ? 0 : since + 1;
            longest = Math.Max(longest, since);
        }
        // A win on the seventh spin at the latest leaves at most six spins without one before it.
        Assert.InRange(longest, 1, 6);
    }

    /// <summary>
    /// The reels hold no B, so the search for a bonus must end with neither a forced win nor a
    /// board left to replay.
    /// </summary>
    [Fact]
    public void A_theme_that_cannot_give_a_win_says_so_and_spins_on()
    {
        var model = Load().Model;
        model._symbolCollectionManagerModel.ForceWin(ForcedWinType.Bonus, denyThisWinType: false, forceOverride: true);
        Assert.False(model._symbolCollectionManagerModel._forcedWin);
        Assert.False(model._symbolCollectionManagerModel._replayTrigger);
    }

    [Fact]
    public void A_spin_whose_last_search_failed_is_not_reported_as_forced()
    {
        var model = Load().Model;
        var boards = model._symbolCollectionManagerModel;
        // This first request leaves the label "lucky". The one after it cannot succeed, as only Q
        // and T pay, and must clear that label rather than let the spin be reported under it.
        boards.ForceOdds(increaseOdds: true, numSpins: 5, "lucky");
        boards.ForceWin(new ForcedWinOverride(ForcedWinType.WinWithSymbol) { _argSymbolValue = SymbolValue.Mid7 },
            denyThisWinType: false, forceOverride: true, isDebug: false);
        model.GenerateAndApplyFinalBoard();
        Assert.Null(model._currentSpinResultSummary!._forcedResult);
    }

    [Fact]
    public void Odds_can_be_turned_either_way()
    {
        // Loads a machine of its own for each direction, so both totals start from the same seed.
        double TotalPayout(bool better)
        {
            var machine = Load();
            double sum = 0;
            for (int i = 0; i < 200; i++)
            {
                machine.Model.InitSpin();
                machine.Model._symbolCollectionManagerModel.ForceOdds(better, numSpins: 20, "test");
                machine.Model.GenerateAndApplyFinalBoard();
                Assert.Equal("test", machine.Model._currentSpinResultSummary!._forcedResult);
                sum += machine.Model._currentSpinResultSummary._totalPayout;
            }
            return sum;
        }
        // The worst of 20 boards pays nothing, as only about 48 in 1331 boards win if stops are
        // equally likely.
        Assert.Equal(0, TotalPayout(better: false));
        Assert.True(TotalPayout(better: true) > 100_000);
    }

    [Fact]
    public void Rules_are_asked_for_every_board_but_told_of_one_spin()
    {
        var model = Load().Model;
        var steps = new List<string>();
        // Puts the evaluation phase before the step, which later tells trial boards from the
        // played one.
        void Note(string step) => steps.Add($"{model._evaluation} {step}");
        // Forcing a win from within the spin event makes the model try boards before it plays one,
        // so both phases show up in the list.
        model._onSlotMachineSpin += _ => model._symbolCollectionManagerModel.ForceWin(ForcedWinType.Win,
            denyThisWinType: false, forceOverride: true);
        model.OnBeforeFinalBoardGeneration += () => Note("begins");
        model._symbolCollectionManagerModel.OnBeforeBoardGeneration += (_, _) => Note("draws");
        model._symbolCollectionManagerModel.OnAfterBoardGeneration += (_, _) => Note("drew");
        model.OnBeforeSpinResultsCalculation += () => Note("looks");
        model.OnAfterFinalBoardGeneration += () => Note("has a board");
        model.OnSpinReels += () => Note("spins");
        model.OnBeforeDetermineBestResultOnPayline += (_, _) => Note("chooses");
        model.OnPreProcessSpinResults += (_, _) => Note("has wins");
        model.OnPostProcessSpinResults += (_, _, _) => Note("adds up");
        model._onSlotMachineWinRegular += _ => Note("won");
        model.OnEndOfSpin += () => Note("ends");

        model.InitSpin();
        model.IncrementSpinCounter();
        model.GenerateAndApplyFinalBoard();
        model.RunOnEndOfSpin();

        string[] board = ["begins", "draws", "drew", "looks", "has a board"];
        string[] wins = ["chooses", "has wins", "adds up"];
        int stepsOfTrial = board.Length + wins.Length;
        int played = steps.FindIndex(step => step.StartsWith("Played", StringComparison.Ordinal));
        Assert.Equal([.. board, .. wins], steps[..stepsOfTrial].Select(step => step["Trial ".Length..]));
        // Trial boards take eight steps each, so the played one must start at a multiple of eight.
        // If no step was played, the index is -1 and the remainder -1, which fails too.
        Assert.Equal(0, played % stepsOfTrial);
        // The played board goes through the same steps, and it alone adds "spins" before the wins
        // are worked out and "won" after them. The last entry is left out, being checked on its
        // own.
        Assert.Equal([.. board, "spins", .. wins, "won"], steps[played..^1].Select(step => step["Played ".Length..]));
        Assert.Equal("None ends", steps[^1]);
    }

    /// <summary>
    /// Symbols passed here are registered with the theme, which the tests about scatters and
    /// bonuses need.
    /// </summary>
    private static LoneMachine Load(string text = Text, params SymbolValue[] symbols)
    {
        var theme = TestMachine.Theme(text);
        // Any other symbol without art would be logged as an error.
        theme._symbols = [.. symbols.Select(value => new Symbol { _value = value, _stackableShortSymbol = true })];
        return new(theme, withMechanics: false, seed: 4);
    }
}
