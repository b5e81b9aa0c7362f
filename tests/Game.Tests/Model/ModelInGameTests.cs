/*
 * Plays the slot machine model inside a running game with a server, a player record and tuning, to
 * check what passes between them. SitDown starts the game and enters a machine. After that a test
 * either calls Decide, which takes the model alone through a spin, or lets the game play or press
 * a whole spin. Results are read from the current spin summary and from the player's record.
 * Requests for an outcome go in before the spin they are meant for.
 */
namespace Quillmarsh.Game.Tests;

/// <summary>The model with its real neighbours.</summary>
public sealed class ModelInGameTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so wins, coins and errors do not carry over
    /// from one case to another.
    /// </summary>
    private readonly PlayedGame _game = new();

    /// <summary>
    /// Looked up at every use, because entering a machine again, as the seed test does, may put
    /// another model in its place.
    /// </summary>
    private SlotMachineModel Model => _game.Machine._model!;
    private SpinResultSummary Summary => Model._currentSpinResultSummary!;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("halvenrun", "Forced: Scatter", "Forced: BigWin")]
    [InlineData("dunescope", "Forced: BigWin")]
    public void A_newcomer_gets_the_early_wins_that_the_server_lists_and_his_machine_has(string machine,
        params string[] wins)
    {
        SitDown(machine);
        var forced = new HashSet<string?>();
        // One who has luck of his own needs none of them.
        Model._onSlotMachineSpin += Lose;
        for (var spin = 0; spin < 200; spin++)
        {
            forced.Add(Decide()._forcedResult);
            // Free spins from a forced scatter would otherwise carry over into the following
            // rounds.
            Model._numFreeSpins = 0;
        }
        // The last hundred spins run without the denial, so a null result there shows that the
        // list is used up.
        Model._onSlotMachineSpin -= Lose;

        // The expected wins come first and must be contained in what was seen; spins without a
        // forced result add a null, which does no harm.
        Assert.Superset(new HashSet<string?>(wins), forced);
        // So many are listed in content/server/tuning/forceResults.txt.
        Assert.True(_game.Record.wins >= 3 && _game.Record.bigWins >= 2);
        Assert.Equal(wins.Contains("Forced: Scatter"), _game.Record.scatterMatches > 0);
        for (var spin = 0; spin < 100; spin++)
            Assert.Null(Decide()._forcedResult);
        _game.AssertNoErrors();

        void Lose(int spins) => Model._symbolCollectionManagerModel.ForceWin(ForcedWinType.Win,
            denyThisWinType: true, forceOverride: false);
    }

    [Fact]
    public void A_segment_of_the_server_bends_the_odds_and_is_reported()
    {
        SitDown("halvenrun");
        // The segment is certain to trigger at a chance of 1, and 40 respins give the odds enough
        // boards to find a win.
        DynamicTuningManager.instance!.GotTuningData([new()
        {
            _segmentName = "lucky",
            _percentChanceToTrigger = 1,
            _positiveInfluence = true,
            _numRespins = 40,
        }]);
        _game.PressSpin();

        Assert.Equal(("lucky", true), (Summary._forcedResult, Summary._containsAnyWin));
        // The report reaches the server some time after the spin is decided, so it is waited for
        // rather than checked at once.
        _game.Until(() => _game.EventsOnServer().Exists(sent => sent.ToString().Contains("force_odds")), 300);
    }

    [Fact]
    public void A_paid_spin_reaches_experience_piggy_bank_and_winner_bonus()
    {
        SitDown("halvenrun");
        Brain.instance._piggyBankModel = new PiggyBankModel();
        Brain.instance._piggyBankModel.GotTuningData(new() { _caps = [2_000_000], _betShares = [0.5f] });
        GameSettings.instance._asset._useWinnerBonus = new(true);
        GameSettings.instance._footprint!.winnerBonusWindow = "any";
        // Both values are read before the spin, because the checks are on what it adds.
        var xp = _game.Record.xpAmount;
        var saved = _game.Record.piggyBankTotal;
        Decide();

        Assert.True(Model._lastBetAmountXp > 0);
        // Experience starts near -1e9, where adding a small amount is rounded, hence the
        // comparison to three decimals.
        Assert.Equal(xp + Model._lastBetAmountXp, _game.Record.xpAmount, 3);
        // A bet share of 0.5 puts half the bet into the piggy bank, and the one paid spin counts
        // once towards the winner bonus.
        Assert.Equal((saved + Model._lastBetAmount / 2, 1),
            (_game.Record.piggyBankTotal, _game.Record.winnerBonusSpins));
    }

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void A_test_gets_the_outcome_that_it_asks_for(string theme)
    {
        SitDown(theme);
        // Repeating the sequence shows that an outcome does not linger: a spin without a win must
        // also succeed right after the free spins that end the round before.
        for (var round = 0; round < 3; round++)
        {
            Assert.Equal(0, BetsWon(ForcedWinType.NoWin));
            Assert.InRange(BetsWon(ForcedWinType.BigWinOver10), 10, 25);
            Assert.True(BetsWon(ForcedWinType.BigWinOver50) >= 50);
            Assert.True(BetsWon(ForcedWinType.Win) > 0 && !Model._gotBigWin);
            _game.Force(ForcedWinType.Scatter);
            Decide();
            Assert.True(Summary._freeSpins > 0);
        }
        _game.AssertNoErrors();

        double BetsWon(ForcedWinType outcome)
        {
            _game.Force(outcome);
            return Decide()._totalPayout / Model._lastBetAmount;
        }
    }

    [Fact]
    public void The_servers_seed_decides_the_spins()
    {
        string Play(int seed)
        {
            // The seed has to be set before the game starts in SitDown, since the spins are to
            // follow from it.
            _game.ServerOptions.Seed = seed;
            SitDown("ostrelay");
            // No early wins: those depend on what the player has won before, too.
            Model._symbolCollectionManagerModel.SetupForcedWins("");
            _game.PlaySpin();
            var board = Model.FinalBoardToString();
            // Leaves the game so that the next call starts over with its own seed; the board is
            // read before that.
            _game.Quit();
            return board;
        }
        var first = Play(5);
        Assert.Equal(first, Play(5));
        Assert.NotEqual(first, Play(6));
    }

    [Fact]
    public void A_faulty_rule_does_not_lock_the_machine_after_the_bet_is_paid()
    {
        SitDown("halvenrun");
        static void Fail() => throw new InvalidOperationException("faulty");
        // Every hook around the board and the wins throws, so a single one that is not caught
        // would stop the spin between payment and payout.
        Model.OnBeforeFinalBoardGeneration += Fail;
        Model._symbolCollectionManagerModel.OnBeforeBoardGeneration += (_, _) => Fail();
        Model._symbolCollectionManagerModel.OnAfterBoardGeneration += (_, _) => Fail();
        Model.OnBeforeSpinResultsCalculation += Fail;
        Model.OnAfterFinalBoardGeneration += Fail;
        Model.OnSpinReels += Fail;
        Model.OnBeforeDetermineBestResultOnPayline += (_, _) => Fail();
        Model.OnPreProcessSpinResults += (_, _) => Fail();
        Model.OnPostProcessSpinResults += (_, _, _) => Fail();
        var coins = _game.Record.numCoins;
        // A forced win makes the payout more than zero, so the coin sum below proves that the bet
        // was taken and the win was paid.
        _game.Force(ForcedWinType.Win);
        _game.PlaySpin();

        Assert.True(Summary._totalPayout > 0);
        Assert.Equal(coins - Model._lastBetAmount + Summary._totalPayout, _game.Record.numCoins);
        Assert.All(_game.Errors, error => Assert.Contains("faulty", error));
    }

    [Fact]
    public void Spins_go_on_before_the_server_has_sent_a_seed()
    {
        SitDown("halvenrun");
        // Taken away only after sitting down, so that the spin itself has to cope without the
        // seeded generator.
        Brain.instance._secureRnd = null!;
        _game.PlaySpin();
        _game.AssertNoErrors();
    }

    private void SitDown(string theme)
    {
        _game.Start();
        // No new level comes with its prizes.
        _game.Record.xpAmount = -1e9;
        _game.Enter(theme);
    }

    // The model's side of a spin, without the seconds that showing it takes.
    private SpinResultSummary Decide()
    {
        Model.InitSpin();
        // Free spin mode is left before paying, so that the bet is charged as on a paid spin, and
        // entered again once the board is known.
        Model.DisableFreeSpinMode();
        Model.PayCreditsToSpin();
        Model.IncrementSpinCounter();
        Model.GenerateAndApplyFinalBoard();
        Model.EnableFreeSpinMode();
        return Summary;
    }
}
