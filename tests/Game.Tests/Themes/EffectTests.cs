/*
 * Tests small visual effects one by one on bare nodes, without a running game. Each test adds a
 * component, sets its fields, lets time pass with Step and looks at the position, scale, colour,
 * material or activity that results. The moments of looking are chosen to fall inside a phase of
 * the effect and not on its edge where they can be, so the sums of the times matter: changing a
 * duration means working out the steps anew. Where an effect reads its fields as it starts, the
 * test keeps it switched off until they are set.
 */
using System.Numerics;
using Quillmarsh.Engine;
using static Quillmarsh.Game.ScriptedAnim;

namespace Quillmarsh.Game.Tests;

public class EffectTests : GameTest
{
    /// <summary>
    /// Compares x and y only. The slack of 7 units is small beside the sides of 40 to 100 units
    /// that the effects travel.
    /// </summary>
    private static void AssertNear(float x, float y, Node node) =>
        Assert.True(Vector2.Distance(new(x, y), new(node.LocalPosition.X, node.LocalPosition.Y)) < 7,
            $"it is at {node.LocalPosition}");

    // 1 sets out from the lower left, 2 from the top's middle, 3 from the upper right, 4 from the right's middle, any
    // other as 1. From a middle it runs the whole length of a side, and so beyond the corner. From the top, a level
    // side takes only an upright one's time.
    [Theory]
    [InlineData(1, 0.5, -50, 25)]
    [InlineData(1, 1.5, 50, 25)]
    [InlineData(1, 3.5, -50, 25)]
    [InlineData(7, 0.5, -50, 25)]
    [InlineData(2, 0.5, 100, 25)]
    [InlineData(3, 1.5, -50, -25)]
    [InlineData(4, 0.5, 50, -50)]
    public void A_sparkle_runs_round_its_frame_and_stands_while_that_is_stopped(
        int start, double seconds, float x, float y)
    {
        var frame = Add<FrameAnimation>();
        var sparkle = new Node("sparkle");
        frame.boxWidth = 100;
        frame.boxHeight = 50;
        frame.singleLoopTime = 3;
        frame._animatedObjects.Add(new() { _t = sparkle, startPosition = start });
        // Lets it run first, so that Restart has to bring it back to its starting point.
        Step(0.7);

        // A lap of 300 units in 3 seconds makes 100 units a second. From the lower left (-50,
        // -25), half a second climbs 50 to (-50, 25), one more second crosses 100 to (50, 25), and
        // 3.5 seconds are a full lap and the first climb again.
        frame.Restart();
        Step(seconds);
        frame.Stop();
        // A second of standing still: a sparkle that Stop had not halted would be far off by now.
        Step(1);

        AssertNear(x, y, sparkle);
    }

    [Fact]
    public void A_sparkle_may_follow_a_clip_of_its_own()
    {
        // The clip moves x from 0 to 100 in two seconds, and the tween is off, so the position can
        // come only from the clip.
        var frame = Template.Parse("frame", """
            {
              "FrameAnimation": {
                "_useTween": false, "_animatedObjects": [{ "_t": "#sparkle", "_animator": "#sparkle" }]
              },
              "children": [{
                "id": "sparkle",
                "Animator": { "Set": { "Clips": {
                  "anim": { "Length": 2, "Tracks": [{ "Value": "x", "Curve": [[0, 0, 50], [2, 100, 50]] }] }
                } } }
              }]
            }
            """)!.Spawn().Get<FrameAnimation>()!;
        Step(1);
        frame.Stop();
        Step(0.5);
        AssertNear(50, 0, frame.Node.Child(0));

        // Half a second from the beginning gives 25; going on from where it stopped would give 75.
        frame.Restart();
        Step(0.5);
        AssertNear(25, 0, frame.Node.Child(0));
    }

    [Fact]
    public void A_frame_blinks_in_the_rhythm_of_the_paylines()
    {
        // Set before the frame exists, as the rhythm is derived from it: two blinks in 2 seconds
        // are half a second lit and half a second dark.
        SlotMachine._paylineAnimTime = 2;
        var frame = Add<FrameAnimation>();
        frame._doBlink = true;
        frame._blinkRoot = new Node("light");
        // It blinks twice while a payline shows.
        Step(0.25);
        // The looks fall at 0.25, 0.75, 1.25, 1.75 and 2.25 seconds, in the middle of each half.
        // The last one already belongs to the next payline.
        foreach (var lit in (bool[])[true, false, true, false, true])
        {
            Assert.Equal(lit, frame._blinkRoot.Active);
            Step(0.5);
        }
    }

    [Theory]
    [InlineData(1, 0, 40)]
    [InlineData(2, 0, 40)] // stays
    [InlineData(3, 60, 0)]
    public void A_small_spark_sets_out_from_its_corner(int corner, float x, float y)
    {
        // A lap takes 2 × (1 + 2) = 6 seconds, so the seventh covers one upright side: from corner
        // 1 up to (0, 40), from corner 3 down to (60, 0). Corner 2 keeps to (0, 40), where a run
        // along the level side would have brought it to x = 30.
        var spark = Add<RotatingSparkSmall>();
        spark.startPosition = corner;
        spark.boxWidth = 60;
        spark.boxHeight = 40;
        // In seconds for a side.
        spark.speedV = 1;
        spark.speedH = 2;
        // After a lap of six seconds, one second more.
        Step(7);
        AssertNear(x, y, spark.Node);
    }

    // A repeat that goes nowhere is passed over.
    [Theory]
    [InlineData(ScriptAnimLoopType.OneTime, 100, 50, 100)]
    [InlineData(ScriptAnimLoopType.Loop, 100, 0, 200)]
    [InlineData(ScriptAnimLoopType.BackAndForth, 100, 0, 0)]
    [InlineData(ScriptAnimLoopType.Loop, 0, 50, 0)]
    public void Moves_follow_each_other_until_one_repeats(ScriptAnimLoopType first, float rise, float x, float y)
    {
        var script = Add<ScriptedAnimBehavior>();
        script._anims = [
            new() { _t = script.Node, _time = 1, _loopType = first, _position = new(0, rise, 0) },
            new() { _t = script.Node, _time = 0.5f, _loopType = ScriptAnimLoopType.OneTime, _position = new(50, 0, 0) },
        ];
        // Long enough for two rounds of the first move. Played once, it hands over to the second,
        // giving (50, 100). Looping, it adds up to 200 and the second never gets its turn; back
        // and forth, it is at 0 again. A loop with no rise is skipped, and only the 50 sideways
        // remain.
        Step(2.1);
        AssertNear(x, y, script.Node);
    }

    [Fact]
    public void An_effect_tells_its_moments_and_only_the_last_destroys_it()
    {
        // Inactive until the listener and both handlers are in place, so the effect starts with
        // all of them set.
        var node = new Node("effect") { Active = false };
        var listener = node.Add<AnimationEventsListener>();
        var effect = node.Add<GenericAnimation>();
        var told = new List<string>();
        effect._eventListener = listener;
        effect.OnEvent += told.Add;
        effect.OnComplete += _ => told.Add("done");
        node.Active = true;

        node.Send("RegisterEvent", "Completed");
        Step();
        // Completed only reports, first through OnComplete and then through OnEvent; the node must
        // outlive it. Destroy is still reported before the node goes.
        Assert.True(node.Exists());
        node.Send("RegisterEvent", "Destroy");
        Step();

        Assert.False(node.Exists());
        Assert.Equal(["done", "Completed", "Destroy"], told);
    }

    [Fact]
    public void A_glint_never_shows_twice_in_one_place()
    {
        var glint = Add<GlintEffect>();
        glint._locations = [new Node("first"), new Node("second") { LocalPosition = new(100, 0, 0) }];
        glint._growTime = 0.2f;
        glint._rotationTime = 0.4f;
        glint._shrinkTime = 0.2f;
        // Equal limits leave no chance in the pause. With two places and no repeat, the order is
        // fixed as well.
        glint._minGlintInterval = 1;
        glint._maxGlintInterval = 1;
        Step(0.4);
        // It begins as if it had just shown in the first place.
        foreach (var x in (float[])[100, 0, 100])
        {
            Assert.Equal((x, 1), (glint.Node.Position.X, glint.Node.LocalScale.X));
            // A round lasts 0.2 + 0.4 + 0.2 + 1 = 1.8 seconds. The first look, at 0.4, finds it at
            // full size; 0.9 later, at 1.3, it is in the pause; another 0.9 leads to the same
            // point of the next round.
            Step(0.9);
            Assert.Equal(0, glint.Node.LocalScale.X);
            Step(0.9);
        }
    }

    [Fact]
    public void Arrows_light_up_in_turn_and_stay_out_once_faded()
    {
        var row = Add<TripleArrow>();
        // Switched off while the arrows are handed over, so that it starts with a full list.
        row.Enabled = false;
        row._arrows = [Add<Picture>(), Add<Picture>(), Add<Picture>(), Add<Picture>()];
        row.Enabled = true;
        // Four arrows begin 0.2 seconds apart.
        Step(0.5);
        // The arrows begin at 0, 0.2, 0.4 and 0.6 seconds, so at 0.5 the fourth is still dark.
        Assert.Equal([true, true, true, false], row._arrows.Select(arrow => arrow.Color.A > 0));

        row.FadeOut(0.1f);
        // Far longer than the fade of 0.1 seconds: an arrow lit by a further round would show up
        // here.
        Step(3);
        Assert.All(row._arrows, arrow => Assert.Equal(0, arrow.Color.A));
    }

    [Fact]
    public void Rounds_of_the_rainbow_add_up_and_end_on_the_true_colours()
    {
        var picture = Add<Picture>();
        var shift = picture.Node.Add<SpriteHueShift>();
        shift.Animate(timePerLoop: 0.5f, loops: 1, curve: null);
        // The second call adds its round to the first: together they last one second, and at 0.75
        // the second round is half done. Had it started over instead, the effect would have ended
        // at 0.5.
        shift.Animate(timePerLoop: 0.5f, loops: 1, curve: null);
        Step(0.75);
        Assert.Equal(0.5, picture.Material!.Values.X, 0.1);

        Step(0.5);
        // At 1.25 seconds both rounds are over: the component has switched itself off and left the
        // value at 1.
        Assert.Equal((false, 1), (shift.Enabled, picture.Material.Values.X));
    }

    [Fact]
    public void A_short_list_of_materials_dresses_only_the_first_parts()
    {
        var figure = Add<SkeletonChangeMaterial>();
        var material = new Material();
        var head = new Node("head", figure.Node).Add<Picture>();
        var tail = new Node("tail", figure.Node).Add<Picture>();
        var own = new Material();
        tail.Material = own;
        // One material for two parts: the head takes it, and the tail, which has no entry, must
        // keep its own.
        figure._newMaterials = [material];
        Step();
        Assert.Equal((material, own), (head.Material, tail.Material));
    }

    [Fact]
    public void Material_and_layer_are_forced_on_what_is_drawn()
    {
        var figure = Add<Picture>();
        var material = new Material();
        var part = new Node("part", figure.Node).Add<Picture>();
        figure.Node.Add<OverrideMaterial>()._newMaterial = material;
        figure.Node.Add<SetChildSkeletonLayers>()._sortingOrder = 7;
        var single = Add<Picture>();
        single.Node.Add<SortingLayerModif>().sortingOrder = 3;
        Step(0.1);
        // Taken away after it was first applied, so the check shows that the component puts its
        // material back and does not set it just once.
        figure.Material = null;
        Step();

        Assert.Same(material, figure.Material);
        // "FSW", the layer of the full-screen windows, is the one for figures unless a template names another.
        Assert.Equal(("FSW", 7), (figure.SortingLayer, figure.Order));
        Assert.Equal(("FSW", 7), (part.SortingLayer, part.Order));
        Assert.Equal(3, single.Order);
    }
}
