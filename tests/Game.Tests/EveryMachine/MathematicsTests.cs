/*
 * Spins single machines without the game around them, to check their mathematics: how often they
 * hit, what share they return, that payouts are whole coins, that trial boards allocate next to
 * nothing and that a theme raises no complaint. Each test gets its machine from Lone with a fixed
 * seed, so a failure comes back in the next run.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class MathematicsTests
{
    public MathematicsTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.MountWithBundles();
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_machine_gives_back_its_share_in_whole_coins(string id)
    {
        var machine = Lone(id, seed: 7);
        // At least 1, so that the modulo below also works for a machine that offers no choices.
        // With three, the spins take 0, 1, 2, 0 and so on.
        var choices = Math.Max(machine.Choices.Length, 1);
        double won = 0;
        int paid = 0, hits = 0;
        for (; paid < 400_000; paid++)
        {
            machine.Choice = paid % choices;
            var bets = machine.Spin();
            // Counted before the free spins are added, so a hit is a paid spin that wins by
            // itself.
            if (bets > 0)
                hits++;
            // What free spins win belongs to the paid spin that brought them, since they cost no
            // bet.
            while (machine.HasFreeSpins)
                bets += machine.Spin();
            // Winnings are in bets: 0.25 makes 25 coins and passes, 0.125 would make 12.5 and
            // fails. The small tolerance absorbs floating-point error.
            var isWhole = Math.Abs(bets * 100 - Math.Round(bets * 100)) < 1e-6;
            if (!isWhole || bets < 0)
                Assert.Fail($"at a bet of 100, spin {paid} would pay {bets * 100}");
            won += bets;
        }
        // Both ranges are wide enough for the luck of so few spins; ./returns tells a machine's own figures.
        Assert.InRange((double)paid / hits, 2.9, 6.1);
        // The range above is paid spins per hit, so 100,000 hits give 4. This one is the share
        // returned: 380,000 bets won from 400,000 give 0.95.
        Assert.InRange(won / paid, 0.89, 0.99);
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void Trial_boards_need_no_new_memory(string id)
    {
        var model = Lone(id, seed: 3).Model;
        // no board pays, so each search runs through its 10,000
        var never = new ForcedWinOverride(ForcedWinType.BigWinOver50);
        model.OnPostProcessSpinResults += (_, summary, _) => summary._totalPayout = 0;
        void Search() => model._symbolCollectionManagerModel.ForceWin(never, denyThisWinType: false,
            forceOverride: true, isDebug: true);
        // The first searches let lists and caches grow to their size, so that only the lasting
        // cost is measured.
        for (int i = 0; i < 10; i++)
            Search();
        long before = GC.GetAllocatedBytesForCurrentThread();
        // The counter covers this thread alone. Over 10,000 boards the limit leaves 2 bytes a
        // board, less than any object takes, so even one allocation per board would fail.
        Search();
        // a search writes three lines of log, and now and then a list meets its longest run and grows
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000);
    }

    [Theory]
    [MemberData(nameof(MachineFeatures.MachinesAndDemos), MemberType = typeof(MachineFeatures))]
    public void A_theme_holds_no_mistake(string id) =>
        Assert.Empty(TestMachine.Complaints(() => Lone(id, seed: 1).Spin()));

    private static LoneMachine Lone(string id, int seed) => new(LoneMachine.FindTheme(id)!, withMechanics: true, seed);
}
