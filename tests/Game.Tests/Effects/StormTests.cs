using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class StormTests : GameTest
{
    // Flashes peak at the beginning and in the middle of each second; 0.05 seconds off its peak, one adds 0.1.
    [Theory]
    [InlineData(0.05f, 1.1f)]
    [InlineData(0.3f, 1)]
    [InlineData(0.45f, 1.1f)]
    [InlineData(0.55f, 1.1f)]
    [InlineData(0.95f, 1.1f)]
    [InlineData(1.45f, 1.1f)]
    public void A_bolt_swells_twice_a_cycle(float seconds, float width)
    {
        var flash = Add<cs_lightning>();
        for (var frame = 0; frame < MathF.Round(seconds / 0.025f); frame++)
            World.Step(0.025f);
        Assert.Equal(width, flash.Get<LightningBolt>()!._WidthScale, 0.001f);
    }

    [Fact]
    public void A_random_bolt_strikes_at_another_moment_of_each_cycle()
    {
        var bolt = Add<cs_lightning_2>().Node.Require<LightningBolt>();
        // the widest moment of each of eight cycles, and how wide the bolt is then
        var peaks = Enumerable.Range(0, 8)
            .Select(_ => Enumerable.Range(0, 30).Select(_ => WidthAfterFrame()).Index().MaxBy(at => at.Item)).ToList();
        // Chance sets a peak between a fifth and four fifths of the 30 frames; it adds 0.2 to a width of 1.
        Assert.All(peaks, peak => Assert.True(peak is { Index: >= 4 and <= 25, Item: > 1.15f }, peak.ToString()));
        Assert.True(peaks.DistinctBy(peak => peak.Index).Count() > 3);

        float WidthAfterFrame()
        {
            Step();
            return bolt._WidthScale;
        }
    }

    [Theory]
    [InlineData(1 / 60f)]
    [InlineData(0.3f)]
    public void A_sheet_plays_once_and_hands_over_to_particles_at_any_frame_rate(float frame)
    {
        var splash = Template.Parse("splash", """
            {
              "ParticleLauncher": { "_particles": "#drops" },
              "children": [{ "Anim": {} }, { "id": "drops", "Particles": { "PlayOnStart": false } }]
            }
            """)!.Spawn();
        var sheet = splash.GetBelow<Anim>()!;
        var drops = splash.GetBelow<Particles>()!;
        var played = 0f;
        while (sheet.Exists() && played < 3)
        {
            Assert.False(drops.IsPlaying);
            World.Step(frame);
            played += frame;
        }
        // At 25 tiles a second, tile 13 ends it after 0.52 seconds, or with the first frame beyond.
        Assert.InRange(played, 0.51f, 0.62f);
        Assert.True(drops.IsPlaying);
    }

    [Fact]
    public void Edges_run_in_step_until_their_last_tile_has_been_seen_enough()
    {
        var endless = Add<AnimEdges>();
        Step(0.2);
        var ending = Add<AnimEdges>();
        var stopped = Add<AnimEdges>();
        ending.endAnim = 5;
        stopped.endAnim = 5;
        stopped.StopEarly();
        Step(0.3);
        // Three frames on tile 5 end one, or a single one after StopEarly. The tile has come once, for two at most.
        Assert.Equal((endless.Tile, true, false), (ending.Tile, ending.Exists(), stopped.Exists()));
        Step(2);
        Assert.Equal((true, false), (endless.Exists(), ending.Exists()));
    }
}
