/*
 * Tests how reel spin sequences are chosen and played on real machine layouts. Most tests build a
 * BareReels for a theme, draw or generate a final board, and then either ask the manager whether a
 * sequence's conditions suit that board or play a sequence step by step until the reels stop. The
 * board has to come first, because conditions and landing both refer to it. Other tests cover the
 * writer that lists sequences and the helpers for nested conditions and steps.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>The machines' own lists, choosing for real outcomes.</summary>
public class SpinListTests
{
    [Theory]
    [InlineData("dunescope", "tick-tock third-dome under-a-good-star long-look slipped-cog")]
    [InlineData("whalewick", "plain-spin whale-sighted procession pod ebb")]
    [InlineData("rimerail", "night-run drift-ahead")]
    public void Every_sequence_of_a_list_has_outcomes_that_call_for_it(string themeId, string names)
    {
        using var reels = new BareReels(themeId);
        var model = reels.Game.Machine._model!;
        var waiting = names.Split(' ').ToHashSet();
        model._lastBetAmount = 100;
        for (var spin = 0; spin < 100_000 && waiting.Count > 0; spin++)
        {
            // Features won in an earlier round would otherwise carry over, and the next spin would
            // no longer start as an ordinary one.
            model._numFreeSpins = 0;
            model._numSpecialSpins = 0;
            model.InitSpin();
            model.GenerateAndApplyFinalBoard();
            // Names already seen are simply not found again. The loop ends early once the set is
            // empty, and what is left after 100,000 spins names the sequences that no outcome
            // called for.
            waiting.Remove(reels.Manager.GetReelSpinSequence(ReelSpinManager.ReelSpinManagerMode.UseNewListTech)!.Name);
        }
        Assert.Empty(waiting);
        reels.Game.AssertNoErrors();
    }

    [Fact]
    public void A_strict_pause_is_refused_wherever_its_board_would_pay()
    {
        using var reels = new BareReels("dunescope");
        var sequence = Assets.Load<ReelSpinSequence>("dunescope/spins/slipped-cog")!;
        var model = reels.Game.Machine._model!;
        model._lastBetAmount = 100;
        var allowed = 0;
        var paying = 0;
        for (var round = 0; round < 400; round++)
        {
            // The spread below copies the stops, so moving the pause leaves the drawn board as it
            // is. The remainder wraps it round the strip: on a strip of 30, stop 29 pauses at 1.
            reels.Draw(scatters: 0);
            // The last reel pauses two short of its stop.
            int[] pause = [.. reels.Boards._lastFinalBoardPositions];
            pause[2] = (pause[2] + 2) % reels.Manager._reels[2].GetLengthOfReel();
            var pays = reels.Boards.GetSpinResultSummaryForIndexes(pause, out _)._containsAnyWin;
            var isAllowed = reels.Manager.AreConditionsForSequenceMet(sequence);
            // This goes one way only: a board that does not pay may still be refused for another
            // reason.
            Assert.False(pays && isAllowed);
            if (isAllowed)
                allowed++;
            if (pays)
                paying++;
        }
        // Without enough rounds of both kinds, the check in the loop could pass without having
        // tested anything.
        Assert.True(allowed > 40 && paying > 40, $"{allowed} allowed, {paying} paying");
    }

    [Fact]
    public void Reels_that_run_in_step_show_the_same_stops_in_either_direction()
    {
        using var reels = new BareReels("whalewick");
        var manager = reels.Manager;
        // The range leaves out its end, so these are reels 1, 2 and 3.
        var middle = reels.Manager._reels[1..4];
        foreach (var name in (string[])["pod", "ebb", "procession"])
            for (var round = 0; round < 20; round++)
            {
                reels.Draw(scatters: 0);
                manager._defaultTestSequence = Assets.Load<ReelSpinSequence>("whalewick/spins/" + name);
                manager.SetupSpin();
                manager.Spin();
                // Set once a single step shows Mid7 in all visible cells of the three middle reels
                // together; it then stays set until the reels stop.
                var wholeWhales = false;
                for (var frame = 1; manager._spinning; frame++)
                {
                    manager.MoveReels(0.05f);
                    wholeWhales |= middle.All(reel =>
                        reel._symbolsVisible.All(cell => cell._SymbolValue == SymbolValue.Mid7));
                    // By now they have met, and not parted yet.
                    if (frame == 32)
                        Assert.Single(middle.DistinctBy(reel => reel.GetCurrentReelIndex()));
                }
                if (name == "procession")
                    Assert.True(wholeWhales);
                // Whatever the reels did on their way, they have to end on the board that was
                // drawn before the spin.
                BareReels.AssertShowsBoard(reels.Boards, name);
            }
    }

    [Fact]
    public void Twins_are_for_reels_with_one_stop()
    {
        using var reels = new BareReels("whalewick");
        var twins = Assets.Load<ReelSpinSequence>("whalewick/spins/twins")!;
        reels.Draw(scatters: 0);
        // This is the generator's own array, not a copy, so writing to it changes the board that
        // the conditions are asked about.
        var stops = reels.Boards._lastFinalBoardPositions;
        stops[1] = 20;
        stops[2] = 20;
        Assert.True(reels.Manager.AreConditionsForSequenceMet(twins));
        // Stops 20 and 21 are neighbours on the strip, but the twins need equal ones.
        stops[2]++;
        Assert.False(reels.Manager.AreConditionsForSequenceMet(twins));
    }

    [Fact]
    public void Conditions_on_the_win_hold_for_just_their_outcomes()
    {
        using var reels = new BareReels("halvenrun");
        var model = reels.Game.Machine._model!;
        var held = new HashSet<ReelSpinWinTypeEnum>();
        model._lastBetAmount = 100;
        // Runs until each of the three conditions has held at least once. Each round checks all
        // three, so they are tested both where they hold and where they don't.
        for (var round = 0; round < 5000 && held.Count < 3; round++)
        {
            model._numFreeSpins = 0;
            model._numSpecialSpins = 0;
            model.InitSpin();
            model.GenerateAndApplyFinalBoard();
            var spin = model._currentSpinResultSummary!;
            Expect(ReelSpinWinTypeEnum.BigWin, spin._totalPayout >= model.bigWinAmount);
            Expect(ReelSpinWinTypeEnum.WonFeature, spin._freeSpins > 0);
            Expect(ReelSpinWinTypeEnum.WinWithSymbol,
                model._currentPaylineResults!.Exists(win => win._symbol == SymbolValue.Mid7));
        }
        // Had a condition never held, only its refusals would have been tested.
        Assert.Equal(3, held.Count);

        void Expect(ReelSpinWinTypeEnum winType, bool holds)
        {
            var condition = new ReelSpinConditionBlock
            {
                _conditions = [new() { _winType = winType, _values = [SymbolValue.Mid7] }],
            };
            // No sequence and reel -1: the condition is judged by the spin's outcome alone.
            Assert.Equal(holds, reels.Manager.AreConditionsMet([condition], sequence: null, reelId: -1));
            if (holds)
                held.Add(winType);
        }
    }

    [Theory]
    [InlineData("halvenrun", 0.22f)]
    [InlineData("luckylantern", 0.16f)]
    public void A_layout_may_have_a_bounce_of_its_own(string themeId, float depthInSymbols)
    {
        using var reels = new BareReels(themeId);
        var manager = reels.Manager;
        var first = reels.Manager._reels[0];
        var deepest = 0f;
        reels.Draw(scatters: 0);
        manager._defaultTestSequence = BareReels.Authored("plain-spin");
        manager.SetupSpin();
        manager.Spin();
        while (manager._spinning)
        {
            var stepsLeft = manager._reelSpinInfos[0];
            // Only the last remaining step counts, and only if it is the bounce, so earlier
            // movement can't pass for depth. The position goes below zero there; at a symbol
            // distance of 100, -22 makes a depth of 0.22.
            if (stepsLeft.Count == 1 && stepsLeft[0].IsBounce)
                deepest = Math.Max(deepest, -first.ReelPosition / first._symbolDistance);
            // Small steps keep the deepest position sampled close to the true one, within the
            // tolerance of 0.01.
            manager.MoveReels(0.005f);
        }
        Assert.Equal(depthInSymbols, deepest, 0.01f);
    }

    [Fact]
    public void A_reverse_cascade_moves_nothing_and_is_complained_of()
    {
        using var reels = new BareReels("halvenrun");
        reels.Draw(scatters: 0);
        // The steps take 1 + 0.2 seconds, so the reels must stop within the 1.5 allowed below,
        // even though nothing carries out the second movement.
        var way = new SingleReelSequence
        {
            _spinBlocks =
            [
                new() { _block = new() { _movement = ReelSpinMovement.Normal, _time = 1, _cut = true } },
                new() { _block = new() { _movement = ReelSpinMovement.ReverseCascade, _time = 0.2f } },
            ],
        };
        reels.Manager._defaultTestSequence = new() { _reelSequences = [.. Enumerable.Repeat(way, 5)] };
        reels.Manager.SetupSpin();
        reels.Manager.Spin();
        reels.Game.Until(() => !reels.Manager._spinning, 1.5);
        BareReels.AssertShowsBoard(reels.Boards, "reverse cascade");
        Assert.Contains(reels.Game.Errors, line => line.Contains("No reel spin movement found for: ReverseCascade"));
    }

    [Fact]
    public void The_writer_lists_a_container_once_and_only_while_something_in_it_suits()
    {
        using var reels = new BareReels("whalewick");
        var writer = new Node("writer").Add<ReelSpinResultsWriter>();
        ReelSpinSequence Container(string name, params ReelSpinSequence[] inside) =>
            new() { _statsName = name, _multiSequence = true, _subSequences = [.. inside] };
        // A block without conditions holds, so its negation never does. The sequence below has no
        // conditions at all and suits any board.
        var never = new ReelSpinSequence { _conditions = [new() { _negate = true }] };
        var always = new ReelSpinSequence();
        // The first container has nothing that suits and drops out. The second suits through the
        // unnamed container nested in it, and the third repeats its name, which leaves a count of
        // 1.
        writer._spins =
        [
            Container("empty", never),
            Container("deep", never, Container("", always)),
            Container("deep", always),
        ];
        // With the same list in both places, it does not matter what the random board pays.
        writer._missSpins = writer._spins;
        writer._scatterAnticipateConditions = [];
        reels.Game.Machine._model!.InitSpin();
        reels.Game.Machine._model.GenerateAndApplyFinalBoard();
        writer.CalculateSpinInfo(7);
        // The writer reports through the error log, so its text is the last line there; the 7
        // passed in comes back as Sim.
        Assert.Contains("Count: 1 Sim: 7 Spins: deep - ", reels.Game.Errors[^1]);
    }

    [Fact]
    public void Authors_can_gather_conditions_and_ask_a_reel_what_its_nested_steps_do()
    {
        using var reels = new BareReels("whalewick");
        var first = new ReelSpinConditionBlock();
        var second = new ReelSpinConditionBlock();
        var own = new ReelSpinConditionBlock();
        var deep = new ReelSpinConditionBlockContainer { _conditionBlocks = [first] };
        var near = new ReelSpinConditionBlockContainer
        {
            _conditionBlocks = [second],
            _additionalContainers = [deep],
        };
        var whole = new ReelSpinConditionBlockContainer { _conditionBlocks = [own], _additionalContainers = [near] };
        // Additional containers come before a container's own blocks, at each level: the deepest
        // block is first and the outermost last.
        Assert.Equal([first, second, own], whole.GetAllBlocks());

        var group = new ReelSpinSequenceGroup { _sequences = [Assets.Load<ReelSpinSequence>("whalewick/spins/pod")!] };
        var pod = group._sequences[0];
        Assert.Equal("", pod.CheckSequence());
        // In the pod, all reels but the last cut: they jump along their strips.
        var nesting = pod._reelSequences
            .Select(reel => new SingleReelSequence { _spinBlocks = [new() { _nestedSequence = reel }] });
        // The wrapping steps have no cut of their own, so the answer has to come from the nested
        // sequence.
        Assert.Equal([true, true, true, true, false], nesting.Select(reel => reel.HasCut()));
        var last = pod._reelSequences[4]!;
        Assert.False(last.EndsWithCascadingSpin());
        // Without its landing, it ends with the undertow, which runs to the final board by itself.
        last._spinBlocks[^1].ClearBlock();
        // The ending now lies inside the last step's nested sequence, behind a landing that has
        // been cleared, and has to be found there.
        var nestingLast = new SingleReelSequence { _spinBlocks = [new(), new() { _nestedSequence = last }] };
        Assert.True(nestingLast.EndsWithCascadingSpin());
    }

    [Fact]
    public void A_theme_has_its_own_light_for_a_hoping_drum()
    {
        using var reels = new BareReels("luckylantern");
        var last = (ReelController3D)reels.Manager._reels[^1];
        // Two scatters give the last reel something to hope for, which lights its effect during
        // the chase.
        reels.Draw(scatters: 2);
        reels.Manager._defaultTestSequence = BareReels.Authored("scatter-chase");
        reels.Manager.SetupSpin();
        reels.Manager.Spin();
        reels.Game.Until(() => last._anticipationEffect!.Active);
        // This light blinks down to a quarter; the usual one never falls below three quarters.
        reels.Game.Until(() => last._tbBulbs[0].Tint.A < 0.4f, 0.3);
        reels.Game.Until(() => !reels.Manager._spinning);
        Assert.False(last._anticipationEffect!.Active);
    }
}
