/*
 * Plays a bonus wheel by itself, outside any bonus round, and checks where it stops, what it
 * reports and how its prizes grow. Each test starts the game and gets its wheel from the Wheel
 * helper, which hands it back after the wheel has reported that it is fully shown. From there on
 * the tests drive it by key presses or direct calls, and let game time pass in between.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.BonusGames;

public sealed class WheelTests : PlayedTest
{
    [Fact]
    public void Each_spin_stops_on_its_slice_and_the_sum_is_told_once()
    {
        Game.Start();
        foreach (var count in new[] { 8, 5, 12 })
        {
            // With 5 slices the stops are 0, 1, 2, 3, 4, 4, 0, which covers each slice, the same
            // slice twice running and the step from the last slice to the first.
            var targets = Enumerable.Range(0, count).Append(count - 1).Append(0).ToArray();
            var wheel = Wheel([.. Enumerable.Range(1, count).Select(i => i * 100.0)], targets);
            var stops = new List<int>();
            var sums = new List<double>();
            wheel.OnSpinComplete += _ => stops.Add(wheel.SliceAtPointer);
            wheel.OnAllSpinsComplete += sums.Add;
            wheel.ShowSpinButton();

            // The back key spins, hurries, and never leads out of the game.
            while (sums.Count == 0)
            {
                Game.Type(Key.Escape);
                Game.Wait(0.5);
                Game.Type(Key.Escape);
                Game.Until(() => wheel.CanSpin || sums.Count > 0, 4);
            }

            Assert.Equal(targets, stops);
            Assert.Equal([targets.Sum(slice => (slice + 1) * 100.0)], sums);
            Assert.True(Game.IsInLobby);
            wheel.Node.Destroy();
        }
    }

    [Fact]
    public void Skipping_ends_the_rising_at_the_whole_multiplier()
    {
        Game.Start();
        var wheel = Wheel([100, 2000, 300], [1]);
        var risen = 0;
        wheel.MultiplyPrizes(2, delay: 0.1f, animTime: 1, () => risen++);
        Game.Wait(1.5);
        Assert.Equal(["200", "4,000", "600"], Amounts(wheel));

        wheel.MultiplyPrizes(3, delay: 0.1f, animTime: 1, () => risen++);
        Game.Wait(0.5);
        // The skip cuts the second rise short and sets the total of 2 times 3 at once, so 100 ends
        // at 600. That rise's callback must not run any more, and the multiplying by 5 that comes
        // after the skip must change nothing, so risen stays at 1.
        wheel.SkipToSpin(multiplier: 6);
        wheel.MultiplyPrizes(5, delay: 0.1f, animTime: 1, () => risen++);
        Game.Wait(2);

        Assert.Equal(["600", "12,000", "1,800"], Amounts(wheel));
        Assert.Equal(1, risen);
        Assert.True(wheel.CanSpin);
    }

    private static IEnumerable<string> Amounts(BonusWheel wheel) => wheel.Slices.Select(slice => slice._amount!.Text);

    private BonusWheel Wheel(double[] prizes, int[] targets)
    {
        var wheel = Assets.Load<Template>("bonus-wheel")!.Spawn().Get<BonusWheel>()!;
        var arrived = false;
        wheel.OnShowComplete += () => arrived = true;
        wheel.SetWinningSlice(targets);
        wheel.Init(prizes, show: true);
        Game.Until(() => arrived);
        return wheel;
    }
}
