using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SpinTests
{
    public SpinTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.Mount();
    }

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void Half_a_million_spins_pay_what_they_say(string themeId)
    {
        var machine = new LoneMachine(LoneMachine.FindTheme(themeId)!, withMechanics: true, seed: 7);
        var model = machine.Model;
        double credited = 0, said = 0;
        int paid = 0, hits = 0;
        model.OnSpinReels += () => paid += model._spinType == SlotMachineModel.SpinType.Paid ? 1 : 0;
        for (int i = 0; i < 500_000; i++)
        {
            model.InitSpin();
            model.DisableFreeSpinMode();
            if (model.PayCreditsToSpin() == SlotMachineModel.SpinType.Paid)
                model._data.numCoins = 0;
            double before = model._data.numCoins;
            model.IncrementSpinCounter();
            model.GenerateAndApplyFinalBoard();
            double payout = model._currentSpinResultSummary!._totalPayout;
            Assert.True(double.IsFinite(payout) && payout >= 0, $"spin {i} paid {payout}");
            Assert.True(Math.Abs(payout / 10 - Math.Round(payout / 10)) < 1e-6, $"at a tenth of the bet, spin {i} would pay part of a coin");
            credited += model._data.numCoins - before;
            said += payout;
            if (payout > 0 && model._spinType == SlotMachineModel.SpinType.Paid)
                hits++;
            model.EnableFreeSpinMode();
            model.RunOnEndOfSpin();
        }
        Assert.Equal(said, credited, said * 1e-9);
        Assert.InRange(hits / (double)paid, 0.25, 0.34);
        Assert.InRange(credited / (paid * 1000.0), 0.88, 1.0);
    }

    [Fact]
    public void One_seed_gives_the_same_spins()
    {
        List<string> Play(int seed)
        {
            var machine = new LoneMachine(LoneMachine.FindTheme("ostrelay")!, withMechanics: true, seed);
            var spins = new List<string>();
            for (int i = 0; i < 300; i++)
                spins.Add($"{machine.Spin()} {machine.Model.FinalBoardToString()}");
            return spins;
        }
        var first = Play(5);
        Assert.Equal(first, Play(5));
        Assert.NotEqual(first, Play(6));
    }

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void Trial_boards_need_no_new_memory(string themeId)
    {
        var model = new LoneMachine(LoneMachine.FindTheme(themeId)!, withMechanics: true, seed: 3).Model;
        // no board pays, so each search runs through its 10,000
        var never = new ForcedWinOverride(ForcedWinType.BigWinOver50);
        model.OnPostProcessSpinResults += (_, summary, _) => summary._totalPayout = 0;
        void Search() => model._symbolCollectionManagerModel.ForceWin(never, denyThisWinType: false, forceOverride: true, isDebug: true);
        for (int i = 0; i < 10; i++)
            Search();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Search();
        // a search writes three lines of log, and now and then a list meets its longest run and grows
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 20_000);
    }

    [Fact]
    public void The_two_themes_hold_no_mistake()
    {
        foreach (var id in new[] { "halvenrun", "ostrelay" })
            Assert.Empty(TestMachine.Complaints(() => new LoneMachine(LoneMachine.FindTheme(id)!, withMechanics: true, seed: 1).Spin()));
    }
}
