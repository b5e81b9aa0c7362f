/*
 * Checks that a board picked in advance, by odds, by a forced win or by a replay, is worth as much
 * when it is played. Two tests hand Play a way to choose; it runs as a spin starts, tries boards
 * and returns the worth it promises, and Play compares that with the board played afterwards. The
 * other two drive a LoneMachine themselves, for wins above 50 bets and for replays. The loops
 * count only spins on which a choice or replay took place, so they go on until enough have come
 * up.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class ChosenBoardTests
{
    /// <summary>
    /// The number of choices or replays to check for each machine. BOARDS=500 makes it 500; an
    /// unset variable or one that is no number gives 40.
    /// </summary>
    private static readonly int Boards = int.TryParse(Environment.GetEnvironmentVariable("BOARDS"), out var boards)
        ? boards
        : 40;

    public ChosenBoardTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.MountWithBundles();
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void Odds_bring_the_best_board_that_they_have_seen(string id) =>
        Play(id, (boards, worth) =>
        {
            boards.ForceOdds(increaseOdds: true, numSpins: 20, desc: "lucky");
            // ForceOdds evaluates its trial boards before it returns, and each has left its worth
            // in the list by now. Max throws on an empty list, so at least one board must have
            // been tried.
            return worth.Max();
        });

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_forced_win_brings_the_board_that_was_found(string id) =>
        Play(id, (boards, worth) =>
        {
            boards.ForceWin(ForcedWinType.BigWin, denyThisWinType: false, forceOverride: true);
            // The search ends with the board it found, so the last worth is the promised one. Null
            // tells Play that nothing was found and that this spin doesn't count.
            return boards._forcedWin ? worth[^1] : null;
        });

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_forced_win_of_more_than_50_bets_is_paid_that_much(string id)
    {
        var machine = new LoneMachine(LoneMachine.FindTheme(id)!, withMechanics: true, seed: 5);
        var wanted = new ForcedWinOverride(ForcedWinType.BigWinOver50) { _winRatios = (50, double.PositiveInfinity) };
        // The override is activated from within the spin, so it has to be set on the model before
        // Spin is called.
        machine.Model._onSlotMachineSpin += _ => machine.Model.ActivateOverridedForcedWin();
        var chosen = 0;
        while (chosen < 5)
        {
            // Free spins still to come are played without the override, so only a spin that starts
            // with none pending asks for the big win.
            machine.Model._nextSpinForcedWinOverride = machine.HasFreeSpins ? null : wanted;
            machine.Spin();
            var spin = machine.Model._currentSpinResultSummary!;
            if (spin._forcedResult == null)
                continue;
            // The bet is 1,000.
            Assert.True(spin._totalPayout > 50_000, "not so much: " + spin._totalPayout);
            chosen++;
        }
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_replay_of_the_latest_board_brings_the_same_win(string id)
    {
        var machine = new LoneMachine(LoneMachine.FindTheme(id)!, withMechanics: true, seed: 5);
        var model = machine.Model;
        var replays = 0;
        while (replays < Boards)
        {
            // Read before the spin as well as after it: a board that began or ended with locked
            // reels is not used, nor is one that leads to free spins.
            var hadLockedReels = model._symbolCollectionManagerModel.HasLockedReels();
            machine.Spin();
            if (hadLockedReels || model._symbolCollectionManagerModel.HasLockedReels()
                || model._spinType != SlotMachineModel.SpinType.Paid || machine.HasFreeSpins)
                continue;
            // Board and payout are kept before the replay, because the second spin puts its own
            // result in their place.
            var latest = (model.FinalBoardToString(), model._currentSpinResultSummary!._totalPayout);
            model._symbolCollectionManagerModel._replayTrigger = true;
            machine.Spin();
            Assert.Equal(latest, (model.FinalBoardToString(), model._currentSpinResultSummary!._totalPayout));
            replays++;
        }
    }

    // Chooses boards for paid spins and compares what each was worth then with what it is worth when it is played.
    private static void Play(string id, Func<SymbolCollectionManagerModel, List<double>, double?> choose)
    {
        var machine = new LoneMachine(LoneMachine.FindTheme(id)!, withMechanics: true, seed: 5);
        var model = machine.Model;
        List<double> worth = [];
        var isFinalBoard = false;
        // Marks that the next results belong to a complete board. The handler below clears the
        // mark, so each generated board adds one entry to the list, and results that come without
        // a new board add none.
        model.OnAfterFinalBoardGeneration += () => isFinalBoard = true;
        model.OnPostProcessSpinResults += (_, summary, _) =>
        {
            if (isFinalBoard)
                worth.Add(summary.GetExpectedTotalPayout(model, model._lastBetAmount));
            isFinalBoard = false;
        };
        double? promised = null;
        model._onSlotMachineSpin += _ =>
        {
            // The list starts empty with each spin, then takes the trial boards in order and last
            // the board that is played. That is why worth[^1] means the found board inside the
            // choice and the played one after Spin.
            worth.Clear();
            promised = model.MaySteerOutcome && !model._symbolCollectionManagerModel.HasLockedReels()
                ? choose(model._symbolCollectionManagerModel, worth)
                : null;
        };
        var broken = new List<string>();
        var chosen = 0;
        while (chosen < Boards)
        {
            machine.Spin();
            if (promised == null)
                continue;
            // The comparison is exact, without tolerance: the same board must give the very same
            // number both times. Mismatches are gathered, so that a failure lists them all.
            if (promised != worth[^1])
                broken.Add($"{promised} became {worth[^1]}");
            chosen++;
        }
        Assert.Empty(broken);
    }
}
