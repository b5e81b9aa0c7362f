/*
 * Checks how a spin feels to the player by watching the reels frame by frame in a running game.
 * One test times the stops, one follows the glow that raises hope for another scatter, and one
 * measures memory while the reels turn. Each deals its board before pressing spin, so that the
 * outcome is known.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SpinFeelTests : MachineTest
{
    [Fact]
    public void Reels_draw_breath_in_the_frame_of_the_press_and_land_from_left_to_right()
    {
        Deal();
        List<(int Reel, double Time)> stops = [];
        Machine.OnReelStop += reel => stops.Add((reel, Time.Now));

        var spinButton = new Vector2(1266, 670);
        // Press and release are sent apart, so that the reels are seen to move before the button
        // is let go.
        Game.Press(spinButton.X, spinButton.Y);
        Assert.All(Reels._reels, reel => Assert.True(reel.ReelPosition > 0));
        var pressed = Time.Now;
        Game.Release(spinButton.X, spinButton.Y);
        Game.Until(() => Game.IsMachineAtRest);

        Assert.Equal([0, 1, 2, 3, 4], stops.Select(stop => stop.Reel));
        Assert.All(stops.Zip(stops.Skip(1)), pair => Assert.InRange(pair.Second.Time - pair.First.Time, 0.15, 0.3));
        Assert.InRange(Time.Now - pressed, 1.5, 2.2);
    }

    [Theory]
    [InlineData(new[] { 0 }, new int[0])]
    [InlineData(new[] { 0, 4 }, new int[0])]
    [InlineData(new[] { 0, 1 }, new[] { 2, 3, 4 })]
    [InlineData(new[] { 1, 3 }, new[] { 4 })]
    [InlineData(new[] { 0, 2, 4 }, new[] { 3, 4 })]
    public void Each_reel_after_the_second_scatter_glows_in_its_turn(int[] scatters, int[] glowing)
    {
        Deal(scatters);
        List<int> glowed = [];
        Game.PressSpin();
        while (Machine._isSpinning)
        {
            var lit = Reels._reels.Where(reel => reel.Get<ReelLights>()!._hope!.Alpha == 1).ToList();
            Assert.True(lit.Count <= 1);
            glowed.AddRange(lit.Select(reel => reel._reelId));
            Game.Wait();
        }
        // Distinct keeps the order of first appearance, so this checks the order too. With
        // scatters on reels 1 and 3, the second lands on reel 3 and leaves only reel 4 to glow.
        Assert.Equal(glowing, glowed.Distinct());
        Assert.All(Reels._reels, reel => Assert.False(reel.Get<ReelLights>()!._hope!.Node.Active));
    }

    [Fact]
    public void Turning_reels_allocate_nothing()
    {
        Deal();
        var least = long.MaxValue;
        // One long run: at first the pools of symbols fill and the experience bar counts, and at times the game saves.
        Reels._reelSpinManagerMode = ReelSpinManager.ReelSpinManagerMode.UseDefaultTestSequence;
        // Twelve stretches of 2 + 2 seconds take 48, so a block of 60 outlasts the measuring.
        var run = new SingleReelSequence
        {
            _spinBlocks = [new() { _block = Assets.Load<ReelSpinBlock>("blocks/turn"), _time = 60, _cut = true }],
        };
        Reels._defaultTestSequence = new() { _reelSequences = [run, run, run, run, run] };
        Game.PressSpin();
        for (var stretch = 0; stretch < 12 && least > 0; stretch++)
        {
            Game.Wait(2);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var frame = 0; frame < 120; frame++)
                World.Step(1 / 60f);
            // The least counts, so one stretch without allocations is enough and ends the loop.
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.True(Reels._spinning);
        Assert.Equal(0, least);
    }
}
