using Quillmarsh.Engine;
using static Quillmarsh.Game.LightController;

namespace Quillmarsh.Game.Tests;

public sealed class LightTests : GameTest
{
    private static Template Plain => Template.Parse("light", """{ "SingleLight": {} }""")!;

    [Fact]
    public void The_halves_of_a_panel_flash_against_each_other()
    {
        var (rig, bulbs) = Rig(10);
        rig.InitializeLightEffectsTournamentSlot(collapsedSlot: false);
        rig.StartEffects();
        // Every other bulb is lit: the even ones in the first half, the odd ones in the second.
        Assert.Equal([0, 2, 4, 5, 7, 9], Lit(bulbs));
        Step(0.2);
        Assert.Equal([1, 3, 6, 8], Lit(bulbs));
    }

    [Theory]
    [InlineData(LightEffectName.FOUR_LONG_LINES, new[] { 0, 5, 6, 11, 12, 17, 18, 23 })]
    [InlineData(LightEffectName.FOUR_LONG_LINES_BACK, new[] { 0, 1, 6, 7, 12, 13, 18, 19 })]
    public void Lines_trail_behind_their_heads(LightEffectName name, int[] lit)
    {
        var (rig, bulbs) = Rig(24);
        rig.InitializeLightEffectsBonusWheel();
        rig.StartLightEffect(name);
        Assert.Equal(lit, Lit(bulbs));
        Assert.Equal((0.95f, 0.475f), (bulbs[lit[0]]._on!.Color.A, bulbs[lit[1]]._on!.Color.A));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    [InlineData(24)]
    public void A_wheel_of_any_size_goes_through_all_its_patterns(int count)
    {
        var (rig, _) = Rig(count);
        rig.InitializeLightEffectsBonusWheel();
        rig.StartEffects();
        var seen = new HashSet<LightEffectName>();
        StepUntil(() =>
        {
            seen.Add(rig._currentEffect.name);
            // Without bulbs, a pattern of lines never ends.
            return seen.Count == 5 || count == 0;
        });
        Step(5);
        Assert.DoesNotContain(LightEffectName.FAST_FLASH, seen);
        Assert.DoesNotContain(Log, line => line.Contains("Exception"));
    }

    [Fact]
    public void Chains_space_and_time_their_lights()
    {
        var row = Add<cs_lightChainController_h_2>();
        var column = Add<cs_lightChainController_v_2>();
        foreach (var chain in new LightChain[] { row, column })
        {
            chain.cycleTime = 2;
            chain.lightsCount = 4;
            chain.length = 160;
            chain._light = Plain;
        }
        Step();
        // A step is a little more than a quarter, so that the last light comes close to the end.
        Assert.Equal([0, 50, 100, 150], row._child.Select(light => light.LocalPosition.X));
        Assert.Equal([-160, -110, -60, -10], column._child.Select(light => light.LocalPosition.Y));
        // A row fires from its ends inwards, at 2, 3, 4 and 3, which goes on into the next cycle of 2 seconds; a column
        // from its middle outwards.
        Assert.Equal([2, 1, 2, 1], Enumerable.Range(0, 4).Select(light => row.BurstTime(light, lag: 0)));
        Assert.Equal([2, 1, 0, 1], Enumerable.Range(0, 4).Select(light => column.BurstTime(light, lag: 0)));
    }

    [Fact]
    public void A_ladder_uses_its_rungs_again()
    {
        var ladder = Add<SpawnLight>();
        ladder._light = Plain;
        Step(10);
        // 14 rungs up and 14 down, 20 apart; the first of each lies in the middle.
        Assert.Equal(28, ladder.Node.ChildCount);
        Assert.Equal(260, ladder.Node.Children.ToArray().Max(light => light.LocalPosition.Y));
    }

    [Fact]
    public void The_frenzy_glow_has_colours_from_its_first_frame_and_walks_on()
    {
        var glow = Template.Parse("glow", """
            {
              "id": "glow", "Picture": {},
              "FrenzyModeGlowController": { "_animatedSprite": "#glow", "_colors": ["#FF0000", "#00FF00", "#0000FF"] }
            }
            """)!.Spawn().Get<FrenzyModeGlowController>()!;
        var material = glow._animatedSprite!.Material!;
        // The dim parts are one colour behind the bright ones, and the last colour comes before the first.
        Assert.Equal((new Color(0, 0, 1), new Color(1, 0, 0)), (material.ColorB, material.ColorC));
        // The next colour's turn comes after 1.5 seconds, which are 45 frames.
        StepUntil(() => glow.currentColor == 1, mostFrames: 47);
        Assert.Equal((new Color(1, 0, 0), new Color(0, 1, 0)), (material.ColorB, material.ColorC));
    }

    [Fact]
    public void A_frenzy_that_is_stopped_stands_dark_until_it_is_started_again()
    {
        var glow = Template.Parse("glow", """
            {
              "FrenzyModeGlowController": {
                "_animatedSprite": "#glow", "_lightSprite": "#light", "_hueSprite": "#hue",
                "_colors": ["#FF0000", "#00FF00"], "_hueColors": ["#FF0000", "#0000FF"]
              },
              "children": [
                { "id": "glow", "Picture": {} },
                { "id": "light", "Picture": {} },
                { "id": "hue", "Picture": {} }
              ]
            }
            """)!.Spawn().Get<FrenzyModeGlowController>()!;
        Step(0.3);
        glow.StopGlowing();
        var stopped = State();
        Step(1);
        Assert.Equal(stopped, State());
        Assert.Empty(glow.Node.GetAllBelow<Picture>());

        glow.StartGlowing();
        Step(0.5);
        Assert.Equal(3, glow.Node.GetAllBelow<Picture>().Count);
        Assert.NotEqual(stopped.Light, State().Light);

        (float Glow, float Light, Color Hue) State() =>
            (glow._ColorPercent, glow._lightSprite!.Node.LocalPosition.Z, glow._hueSprite!.Color);
    }

    private static (LightController Rig, CasinoLight[] Bulbs) Rig(int count)
    {
        var rig = Add<LightController>();
        var bulbs = Enumerable.Range(0, count).Select(_ => Add<CasinoLight>()).ToArray();
        foreach (var bulb in bulbs)
            bulb._on = Add<Picture>();
        rig.Reset();
        rig.AddLights(bulbs);
        return (rig, bulbs);
    }

    private static IEnumerable<int> Lit(CasinoLight[] bulbs) =>
        Enumerable.Range(0, bulbs.Length).Where(i => bulbs[i]._on!.Node.Active);
}
