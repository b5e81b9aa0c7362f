/*
 * Checks what a machine does as its reels stop: the sounds of its theme, the greeting on a landed
 * symbol, the time a blocking greeting holds back the result, and the picture of a multiplier.
 * Greeted lists the parents of the live greetings, so it tells which cells wear one at that
 * moment.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LandingTests : ThemeTest
{
    private static Node?[] Greeted => [.. InScene<SymbolLandAnimator>().Select(greeting => greeting.Node.Parent)];

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void A_machine_has_its_own_sounds_and_greets_scatters_until_the_next_spin(string theme)
    {
        Game.Enter(theme);
        Game.Land(Scatter, Scatter, Any, Any, Any);
        var heard = new HashSet<string>();
        Game.PressSpin();
        Game.Until(() =>
        {
            // A sound may be over before the reels stop, so the names are gathered at every poll
            // and not read once at the end.
            heard.UnionWith(Playing);
            return !Machine._isSpinning;
        });

        // The first argument is the superset: all five names, such as "halvenrun-music", must have
        // been heard, and others may have been.
        Assert.Subset(heard, "music start spin stop suspense".Split().Select(sound => $"{theme}-{sound}").ToHashSet());
        Assert.Empty(heard.Intersect(["reel-start", "reel-spin", "reel-stop", "riser"]));
        Assert.Equal([Cell(0, 1).Node, Cell(1, 1).Node], Greeted);

        Game.TapUntil(() => Game.IsMachineAtRest);
        // The greetings must be gone straight after the press, with no time to fade.
        Game.PressSpin();
        Assert.Empty(Greeted);
        Game.AssertNoErrors();
    }

    // The delay is the wild's, which is the longest, though no wild lands.
    [Theory]
    [InlineData(Scatter, 1.5)]
    [InlineData(Any, 0)]
    public void A_blocking_greeting_holds_the_result_for_the_longest_delay(SymbolValue first, double held)
    {
        Game.Enter("kettlemere");
        var flash = Assets.Load<Template>("land-flash");
        SymbolLandAnimation.instance!.NewDataLoaded([
            new() { _symbolValue = Scatter, _animation = flash, _blocking = true, _blockingDelay = 0.5f },
            new() { _symbolValue = Wild, _animation = flash, _blocking = true, _blockingDelay = 1.5f },
        ]);
        var stopped = 0.0;
        var shown = 0.0;
        Machine.OnReelsStopped += () => stopped = Time.Now;
        Machine.OnPayout += () => shown = Time.Now;

        Spin(first, Any, Any, Any, Any);
        Game.Wait(3);

        // With a scatter the payout may come 1.5 to 1.65 seconds after the stop, without one 0 to
        // 0.15. Coming early fails too.
        Assert.InRange(shown - stopped, held, held + 0.15);
        Assert.Empty(Greeted);
    }

    [Fact]
    public void A_multiplying_wild_wears_its_number_instead_of_a_greeting()
    {
        Game.Enter("ostrelay");
        var rule = Machine._model!.GetCustomMechanics<WildsMultiplier>()!;
        // A constant multiplier takes chance out of the number, so the sprite's name is known
        // beforehand.
        rule._multiplierLogic = WildsMultiplier.MultiplierLogic.ConstantMultiplier;
        rule._constantMulitplier = 5;

        Spin(SymbolValue.Low2, Wild, SymbolValue.Low2, Any, Any);
        Game.Wait(0.6);

        var label = Assert.Single(InScene<Picture>(),
            picture => picture.Sprite?.Name.StartsWith("ostrelay/multiplier") == true);
        Assert.Equal("ostrelay/multiplier-x5", label.Sprite!.Name);
        Assert.Equal(Cell(1, 1).Node.Position.X, label.Node.Position.X, 0.5);
        Assert.InRange(label.Node.Position.Y - Cell(1, 1).Node.Position.Y, 30, 70);
        Assert.Empty(Greeted);
    }
}
