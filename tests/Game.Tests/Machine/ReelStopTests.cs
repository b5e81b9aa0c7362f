/*
 * Checks that the reels end on the board that was drawn, whatever sequence of movements takes them
 * there. Most tests use BareReels, draw a board first and then play a sequence against it, either
 * an authored one or one put together by the helpers Move and Sequence. The other tests look at
 * tall symbols while a reel is stepped by hand, and at a locked reel after the last free spin.
 * Many rounds are played because boards, and some jump times, are random.
 */
using Quillmarsh.Engine;
using Step = Quillmarsh.Game.SingleReelSequence.TimedReelSpinBlock;

namespace Quillmarsh.Game.Tests;

public class ReelStopTests
{
    /// <summary>A moment after the step's end asks for a random one.</summary>
    private const float RANDOM = 9;

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    [InlineData("halvenrun", "drum")]
    [InlineData("halvenrun", "wheel")]
    [InlineData("millwend")]
    [InlineData("vesko")]
    [InlineData("motharia")]
    public void Every_authored_sequence_stops_on_the_board(string themeId, string? kindOfReels = null)
    {
        using var reels = new BareReels(themeId, kindOfReels);
        // Loads the data assets by name and keeps those that are sequences, so a newly authored
        // one is tested without being listed here.
        var sequences = Assets.Names<DataAsset>().Select(Assets.Load<DataAsset>).OfType<ReelSpinSequence>().ToList();
        // A base is only the beginning of the sequences that name it.
        sequences = [.. sequences.Where(sequence => !sequences.Exists(other => other._baseSequence == sequence))];
        // Guards the filter above: an empty list would otherwise let the test pass without a
        // single spin.
        Assert.Contains(BareReels.Authored("scatter-chase"), sequences);
        var model = reels.Game.Machine._model!;

        // With 50 sequences there are 30 rounds, and with 200 there are still 12. Scatters come
        // every third round and free spins every fourth, so 12 rounds meet each pairing of the
        // two.
        for (var round = 0; round < Math.Max(12, 1500 / sequences.Count); round++)
        {
            // Free spins turn other strips.
            model._isFreeSpinningOrWonFreeSpins = round % 4 == 3;
            model._freeSpinCnt = 1;
            foreach (var sequence in sequences)
            {
                reels.Draw(scatters: round % 3 == 0 ? 2 : 0);
                reels.PlayAndCompare(sequence);
            }
        }
        reels.Game.AssertNoErrors();
    }

    [Fact]
    public void Sequences_that_no_machine_has_yet_stop_on_the_board_too()
    {
        using var reels = new BareReels("halvenrun");
        // Has to come before the rumble is taken out below, as it demands a configuration for each
        // movement there is.
        Assert.Equal(Enum.GetValues<ReelSpinMovement>(), reels.Manager._movementConfigDict.Keys.Order());
        var ownRumble = Move(ReelSpinMovement.Rumble, 0.3f);
        // With the shared entry gone, the step can find its rumble only in its own override.
        reels.Manager._movementConfigDict.Remove(ReelSpinMovement.Rumble, out var rumble);
        ownRumble._block!._configOverride = rumble;
        var land = Move(ReelSpinMovement.BounceStop, 0.25f);
        var jump = Move(ReelSpinMovement.Normal, 0.5f, cut: true);
        // The time of 9 lies beyond the step's length of 1, so the jump comes at a random moment.
        var randomJump = Move(ReelSpinMovement.Normal, 1, cutTime: RANDOM);
        var longerThanTheMachine = Sequence("a base for seven reels", _ => [jump, land]);
        // The base describes seven reels, whose steps last from 0.1 for the first to 0.7 for the
        // last, while the sequence built on it has five.
        longerThanTheMachine._baseSequence = Sequence("base",
            reel => [Move(ReelSpinMovement.Normal, 0.1f + 0.1f * reel)], reels: 7);
        var staleCuts = Sequence("a jump whose kept moment is missing", _ => [randomJump, land]);
        // The steps jump and land are the same objects in many of these sequences, so a change to
        // one of them reaches all that use it. The sequence with an empty reel also describes only
        // four reels instead of the usual five.
        ReelSpinSequence[] sequences =
        [
            Sequence("a jump in the first block", _ => [jump, land]),
            Sequence("a reel without blocks", reel => reel == 2 ? [] : [jump, land], reels: 4),
            longerThanTheMachine,
            staleCuts,
            Sequence("backwards", _ => [Move(ReelSpinMovement.Reverse, 0.8f, cutTime: 0.2f), land]),
            Sequence("a nudge back after a rumble",
                _ => [jump, ownRumble, Move(ReelSpinMovement.ReverseNudge, 0.4f), land]),
            Sequence("a cascade after standing", _ =>
            [
                Move(ReelSpinMovement.None, 0.2f),
                Move(ReelSpinMovement.Normal, 0.5f),
                Move(ReelSpinMovement.Cascading, 1),
                land,
            ]),
            Sequence("a bounce backwards", _ => [jump, Move(ReelSpinMovement.ReverseBounceStop, 0.25f)]),
            Sequence("in step with the first reel",
                reel => reel == 0 ? [jump, land] : [Move(ReelSpinMovement.Sync, 0.3f), jump, land]),
        ];

        // Before each play staleCuts gets a kept moment under the name of a block that it does not
        // have, so its own random jump finds none.
        for (var round = 0; round < 60; round++)
            foreach (var sequence in sequences)
            {
                // Every spin of a sequence clears its kept moments.
                staleCuts._cutTimes = new() { ["another block"] = 0.1f };
                reels.Draw(scatters: 0);
                reels.PlayAndCompare(sequence);
            }
        reels.Game.AssertNoErrors();
    }

    [Fact]
    public void A_sequence_that_pauses_on_the_way_never_shows_a_win_that_it_takes_away()
    {
        using var reels = new BareReels("halvenrun");
        var model = reels.Game.Machine._model!;
        var land = Move(ReelSpinMovement.BounceStop, 0.25f);
        var pause = Move(ReelSpinMovement.BounceStop, 0.5f);
        var onwards = Move(ReelSpinMovement.Normal, 0.2f);
        // Marks the stop whose outcome is to be weighed. The condition on the sequence below asks
        // for that weighing, which AreConditionsForSequenceMet answers.
        pause._cancelSpinIfOutcomeHereIsBetter = true;
        var turn = Move(ReelSpinMovement.Normal, 1, cutTime: RANDOM);
        var sequence = Sequence("a pause", _ => [turn, pause, onwards, land]);
        sequence._conditions = [new() { _conditions = [new() { _cancelSpinBasedOnMidSpinOutcomes = true }] }];
        model._lastBetAmount = 100;
        // Tells what the board at these stops would pay. Free spins count as 1e9, so that they are
        // a win even if no money comes with them.
        double Pays(IEnumerable<int> stops)
        {
            var spin = reels.Boards.GetSpinResultSummaryForIndexes([.. stops], out _);
            return spin._freeSpins > 0 ? 1e9 : spin._totalPayout;
        }

        var refused = 0;

        for (var round = 0; round < 150; round++)
        {
            reels.Draw(scatters: 0);
            // Only boards that pay nothing are played, for then a win shown during the pause would
            // surely be taken away again.
            if (Pays(reels.Boards._lastFinalBoardPositions) > 0)
                continue;
            // Refusal is the right answer where the pause would show a win, so it is counted and
            // the round ends there.
            if (!reels.Manager.AreConditionsForSequenceMet(sequence))
            {
                refused++;
                continue;
            }
            // Set before SetupSpin, so that the manager plays this sequence instead of choosing
            // one.
            reels.Manager._defaultTestSequence = sequence;
            reels.Manager.SetupSpin();
            reels.Manager.Spin();
            // Into the middle of the pause.
            for (var frame = 0; frame < 25; frame++)
                reels.Manager.MoveReels(0.05f);
            // 25 frames of 0.05 make 1.25 seconds. The turn takes the first 1 and the pause lasts
            // until 1.5, so the reels are resting at the stop in between.
            Assert.Equal(0, Pays(reels.Manager._reels.Select(reel => reel.GetCurrentReelIndex())));
            while (reels.Manager._spinning)
                reels.Manager.MoveReels(0.05f);
            BareReels.AssertShowsBoard(reels.Boards, sequence.Name);
        }
        // Some draws must be refused, and enough be left that were played.
        Assert.InRange(refused, 1, 90);
        reels.Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Tall_symbols_show_one_art_each_from_the_load_on_and_in_both_directions(int direction)
    {
        using var reels = new BareReels("halvenrun");
        var reel = reels.Manager._reels[0];
        var strips = reels.Boards._ordered!;
        // Two of two pieces, one on the other, where the machine opens.
        for (var i = 0; i < 4; i++)
        {
            // The four places get the pieces 1, 0, 1, 0 of a height of 2, which makes two whole
            // symbols.
            strips._symbols[0][i] = SymbolValue.Mid7;
            strips._tallPositions[0][i] = 1 - i % 2;
            strips._tallHeights[0][i] = 2;
        }
        // The reel was filled before the strips were changed, so it is taken down and loaded again
        // to read them.
        reel.OnMachineDisable();
        reel.OnMachineLoad(reels.Game.Machine._themeConfig!);

        // Two full rounds take the symbols past the ends of the strip. The check comes before the
        // step, so the first pass tests the load itself.
        for (var step = 0; step < 2 * reel.GetLengthOfReel(); step++)
        {
            foreach (var cell in reel._symbols.Where(cell => cell._TallPos >= 0))
            {
                // Only one piece holds the art, and the others point to that piece as their owner.
                // A cell without an owner is asked for its own.
                var art = (cell._AttachedTallSymbolOwner ?? cell)._AttachedTallSymbol;
                Assert.True(art.Exists() && art.Node.ActiveInTree);
                // The art is centred on the whole symbol: half a cell above piece 0, the lower
                // one, and half a cell below piece 1.
                Assert.Equal(cell.Node.Position.Y + (0.5f - cell._TallPos) * cell._SymbolHeight,
                    art.Node.Position.Y, 0.1f);
                // The owner has the art as its one child, and the other piece has none, so nothing
                // is drawn twice.
                Assert.Equal(cell._AttachedTallSymbolOwner == null ? 1 : 0, cell._symbolRoot!.Children.Length);
            }
            reel.Spin(direction);
        }
    }

    [Fact]
    public void A_reel_that_the_last_free_spin_has_filled_stays_in_its_place_for_the_next_bet()
    {
        using var game = new PlayedGame();
        game.StartAsRegular();
        game.Enter("ducksferry");
        MachineFeature.FreeSpinsStart.Reach(game);
        // Cuts the free spins to one, so that the spin in which the reel is filled is also the
        // last.
        game.Machine._model!._numFreeSpins = 1;
        VeskoFeatures.OpenCreel(game);
        game.TapUntil(() => game.IsMachineAtRest);
        Assert.True(ReelManagerView.instance!._reels[2].IsLocked());

        // A reel that stands elsewhere than its board says is logged as an error.
        game.PlaySpin();
        game.AssertNoErrors();
    }

    // A cut is a jump of the reel, when the step begins or at a time within it.
    private static Step Move(ReelSpinMovement movement, float time, bool cut = false, float cutTime = 0) =>
        new() { _block = new() { _movement = movement, _time = time }, _cut = cut, _cutTime = cutTime };

    /// <summary>
    /// Calls the function once per reel with the reel's index, so the steps can differ from reel to
    /// reel.
    /// </summary>
    private static ReelSpinSequence Sequence(string name, Func<int, Step[]> steps, int reels = 5) =>
        new()
        {
            Name = name,
            _reelSequences =
                [.. Enumerable.Range(0, reels).Select(reel => new SingleReelSequence { _spinBlocks = steps(reel) })],
        };
}
