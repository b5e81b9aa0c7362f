/*
 * Tests how Brain judges the device and the screen, guards its random generator and runs delayed
 * calls. Several results are static, in Brain and Stage, so a test sets its input and calls the
 * method before it reads them.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class BrainTests : GameTest
{
    private readonly Brain _brain;

    public BrainTests() => _brain = Add<Brain>();

    [Theory]
    [InlineData(4.8, false, 2)]
    [InlineData(5.2, true, 1)]
    public void A_slow_start_means_a_slow_device(double seconds, bool slow, int scale)
    {
        // The time that passes before JudgeSpeed counts as the start; the limit lies between 4.8
        // and 5.2 seconds.
        Step(seconds);
        _brain.JudgeSpeed();
        Assert.Equal((slow, scale, !slow), (Brain._slowDevice, _brain._scaleFactor, Stage.AllowsFineArt));
    }

    /// <summary>
    /// Halving needs all three: a slow start, at least 240 dots per inch and another edition than
    /// Moonbrook. Each false case misses one.
    /// </summary>
    [Theory]
    [InlineData(5.2, 240, GameGeneration.Orvane, true)]
    [InlineData(5.2, 239, GameGeneration.Orvane, false)]
    [InlineData(4.8, 240, GameGeneration.Orvane, false)]
    [InlineData(5.2, 240, GameGeneration.Moonbrook, false)]
    public void A_slow_device_with_a_dense_screen_is_drawn_at_half_size_except_in_Moonbrook(double seconds,
        float dotsPerInch, GameGeneration edition, bool halved)
    {
        Device.Current = new DenseDevice(dotsPerInch);
        Add<GameSettings>()._asset = new() { _generation = new(edition) };
        Step(seconds);
        _brain.JudgeSpeed();
        Assert.Equal(halved, Stage.DrawsAtHalfSize);
    }

    /// <summary>
    /// The base gets the folder of the current device, which is read before this one takes its
    /// place.
    /// </summary>
    private sealed class DenseDevice(float dotsPerInch) : QuietDevice(Device.Current.DataFolder)
    {
        public override float DotsPerInch => dotsPerInch;
    }

    [Theory]
    [InlineData(1500, 1000, 1.5, true, 1)]
    [InlineData(1499, 1000, 1.499, false, 0.99933)]
    [InlineData(768, 1366, 1.7786, true, 1)]
    public void The_screen_s_shape_decides_the_layout(float width, float height, float aspect, bool wide,
        float multiplier)
    {
        // The long side is divided by the short one, so an upright 768 by 1366 gives 1.7786. From
        // 1.5 on it is wide with multiplier 1; below that, 1.499 / 1.5 = 0.99933.
        Brain.Measure(width, height, new Vector2(width, height));
        Assert.Equal(aspect, Brain._aspectRatio, 0.001f);
        Assert.Equal(wide, Brain._widescreen);
        Assert.Equal(multiplier, Brain._aspectRatioMultiplierToWidescreen, 0.0001f);
        Assert.True(Brain._realScreenWidth > Brain._realScreenHeight);
    }

    [Fact]
    public void Nobody_touches_the_outcome_generator_while_it_is_locked()
    {
        _brain.GotTuningData(new() { rng = 7 });
        var first = _brain._secureRnd.Range(0, 1000);
        _brain.GotTuningData(new() { rng = 7 });
        Assert.Equal(first, _brain._secureRnd.Range(0, 1000));

        _brain._lockSecureRndUsage = true;
        Assert.Throws<InvalidOperationException>(() => _brain._secureRnd);
        Assert.Throws<InvalidOperationException>(() => _brain.GotTuningData(new()));
    }

    [Fact]
    public void A_delayed_call_lives_as_long_as_its_caller()
    {
        var calls = new List<string>();
        var caller = Add<CallAfterDelayObj>();
        HelperMethods.CallAfterDelay(() => calls.Add("destroyed caller"), 1, caller);
        HelperMethods.CallAfterDelay(() => calls.Add("brain"), 1, _brain);
        // Even a delay of 0 waits for a later frame, while a condition that already holds runs its
        // call at once.
        HelperMethods.CallAfterDelay(() => calls.Add("later"), 0, _brain);
        HelperMethods.CallAfterCondition(() => calls.Add("now"), () => true);
        Assert.Equal(["now"], calls);
        caller.Node.DestroyNow();
        // Both delays of 1 run out here, but the call of the destroyed caller is dropped.
        Step(2);
        Assert.Equal(["now", "later", "brain"], calls);
    }
}
