/*
 * Checks how things are placed and sized on a screen wider than the one their places are given on,
 * and how bars fill. Place makes a node whose position follows from an anchor on the screen or on
 * a parent; the tests set its fields, let a step pass for the layout to run, and compare positions
 * with numbers worked out by hand. The bar tests set a value and look at the fill, the callbacks
 * and the effects.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

// The screen shows 341.3 units more in width than the narrowest one, which places are given on.
public class LayoutTests : UiTest
{
    /// <summary>
    /// 768 * 16 / 9 is 1365.3, less the 1024 of the narrowest screen. Half of it lies on each side,
    /// so the screen reaches from about -170.7 to 1194.7.
    /// </summary>
    private const float Extra = 768 * 16 / 9f - 1024;

    /// <summary>
    /// With a parent the anchor refers to that node, without one to the screen.
    /// </summary>
    private static RelativePosition Place(string name = "thing", Node? parent = null)
    {
        var placed = new Node(name).Add<RelativePosition>();
        placed._isRelative = parent != null;
        placed._parentObject = parent;
        return placed;
    }

    [Fact]
    public void Things_keep_to_the_edges_of_the_screen()
    {
        var top = Place();
        // The middle of the top edge, (512, 768). Ten units below it is y = 758.
        top._anchor = new Vector2(0.5f, 1);
        top._position = new Vector3(0, -10, 0);
        var moved = Place();
        moved._screenDeltaMultiplier = new Vector2(0.5f, 0);
        Step();
        Assert.Equal(new Vector3(512, 758, 0), top.Node.Position);
        // From the left edge, half of the extra width to the right.
        Assert.Equal(-Extra / 2 + Extra / 2, moved.Node.Position.X, 2);
    }

    [Fact]
    public void A_thing_makes_room_for_what_hangs_on_its_side_and_lets_go_of_it_when_it_is_gone()
    {
        var plate = Place("plate");
        var tag = Place("tag");
        plate.Node.Add<SizedObject>()._size = new Vector2(100, 40);
        tag.Node.Add<SizedObject>()._size = new Vector2(60, 20);
        plate._anchor = new Vector2(0.5f);
        plate._contentAnchor = new Vector2(0.5f);
        tag._isRelative = true;
        tag._parentObject = plate.Node;
        tag._anchor = new Vector2(1, 0.5f);
        tag._contentAnchor = new Vector2(0, 0.5f);
        plate._respectContent = true;
        tag._respectContent = true;
        // The tag must hang on the plate before it can be measured with it.
        Step();
        // Plate and tag are now centred as one: they begin at 512 - 80 = 432, so the plate's
        // middle is at 432 + 50 = 482 and the tag's at 432 + 100 + 30 = 562.
        plate._respectChildrenContent = true;
        Step();
        // Plate and tag together are 160 wide, and their middle is the screen's, 512.
        Assert.Equal(482, plate.Node.Position.X, 0.01f);
        Assert.Equal(562, tag.Node.Position.X, 0.01f);

        // The tag's parent vanishes without warning, and its anchor (1, 0.5) then refers to the
        // screen. Its left side sits on the right edge at 1194.7, so its middle is 30 further out.
        plate.Node.DestroyNow();
        Step();
        // It hangs on the right side of the screen now.
        Assert.Equal(1024 + Extra / 2 + 30, tag.Node.Position.X, 0.01f);
    }

    [Fact]
    public void A_ring_of_parents_is_refused()
    {
        var a = Place("a");
        var b = Place("b", a.Node);
        Assert.Equal("Children: [b]", a.childrenDescription);
        a._isRelative = true;
        // b already hangs on a, so this would close the ring. The setter writes to the log and
        // leaves the parent null.
        a._parentObject = b.Node;
        Assert.Null(a._parentObject);
        Assert.Single(Log, line => line.Contains("cyclic graphs are not allowed!"));
        // The layout still has to get through a step after the refusal.
        Step();
    }

    [Fact]
    public void A_picture_grows_with_the_screen()
    {
        // Inactive while it is put together, so that the size is worked out from finished settings
        // when the node is switched on.
        var node = new Node("bar") { Active = false };
        var picture = node.Add<Picture>();
        picture.Mode = PictureMode.Sliced;
        var sized = node.Add<SizedObject>();
        sized._sprite = picture;
        sized._size = new Vector2(300, 80);
        // The width takes all of the extra units and the height none: 641.3 by 80.
        sized._customModifiers = new Vector2(1, 0);
        node.Active = true;
        Assert.Equal(300 + Extra, sized._dimensions.X, 2);
        Assert.Equal(80, picture.LocalBounds.Height, 2);

        sized._squaredSprite = true;
        Step();
        Assert.Equal(sized._dimensions.X, sized._dimensions.Y);
    }

    [Fact]
    public void The_layout_hears_of_the_screen_once()
    {
        var heard = 0;
        FlexibleUICamera._onCameraUpdate += () => heard++;
        Add<FlexibleUICamera>();
        // A second has many frames, and the event may come in just one of them.
        Step(1);
        Assert.Equal(1, heard);
    }

    /// <summary>
    /// The value is cut down to a whole step before the gap is taken off: 0.57 becomes 0.5 and then
    /// 0.48, where rounding to the nearest step would give 0.58.
    /// </summary>
    [Theory]
    [InlineData(0.57f, 0.48f)]
    [InlineData(1, 0.98f)]
    [InlineData(0, -0.02f)]
    public void A_stepped_bar_leaves_the_gap_behind_a_step_open(float value, float fill)
    {
        // The bar has ten steps, the gap takes 0.02, and a fill below 0 draws nothing.
        var bar = Add<ProgressBarControlStepped>();
        bar._barImage = bar.Node.Add<Picture>();
        bar.SetValueRange(0, 1);
        bar.SetValue(value, immediate: true);
        Assert.Equal(fill, bar._barImage.Fill, 4);
    }

    /// <summary>
    /// The ratios are 2.22, 1.78 and 1.779. The last is slightly above 16 / 9, so that ratio itself
    /// cannot be the limit.
    /// </summary>
    [Theory]
    [InlineData(2400, 1080, true)]
    [InlineData(1920, 1080, false)]
    [InlineData(1366, 768, false)]
    public void Only_very_wide_screens_count_as_such(int width, int height, bool wide)
    {
        LoadingBackgroundController.Measure(width, height);
        Assert.Equal(wide, LoadingBackgroundController.IS_SUPER_WIDESCREEN);
    }

    /// <summary>
    /// A quarter of 200 is 50 units. A value of 130 out of 100 stops at the full width and does not
    /// report a stop, and a maximum of 0 gives an empty bar instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(100, 25, 0.25f, 1)]
    [InlineData(100, 130, 1, 0)]
    [InlineData(0, 5, 0, 1)]
    public void A_moving_bar_arrives_in_time_and_says_so_unless_it_is_full(
        double most, double value, float fill, int stops)
    {
        var bar = Add<AnimatedProgressBar>();
        var stopped = 0;
        bar.Node.AddBox().Size = new Vector2(200, 20);
        bar._fill = Template.Parse("fill", """{ "box": "fill", "Picture": {} }""")!.Spawn(bar.Node).Get<Picture>()!;
        bar.AddOnMovingCallbacks(() => { }, () => stopped++);
        bar.SetMaxAndMinValues(0, most);
        bar.SetCurrentValue(value, immediately: false);
        // A little time has to pass because the bar moves to its value, and by now it must have
        // arrived.
        Step(0.35);
        Assert.Equal((fill * 200, stops), (bar._fill.LocalBounds.Width, stopped));
    }

    [Fact]
    public void An_effect_rides_on_the_end_of_a_bar()
    {
        var bar = Template.Parse("bar", """
            {
              "box": { "size": [200, 20] },
              "AnimatedProgressBar": { "_fill": "#fill", "_rightSideFXPrefab": "sparkles" },
              "children": [{ "id": "fill", "box": "fill", "Picture": {} }]
            }
            """)!.Spawn().Get<AnimatedProgressBar>()!;
        Node? end = null;
        // The node at the bar's end does not exist yet. It is handed over when it is made, so the
        // callback has to be in place before time passes.
        bar.AddOnTransformCreateCallback(node => end = node);
        bar.SetMaxAndMinValues(0, 4);
        bar.SetCurrentValue(2, immediately: false);
        bar.SetBarAnimation(0.3f);
        // The effect comes after three seconds, and a half full bar ends at its own middle.
        Step(3.2);
        Assert.Equal(bar.Node.Position.X, end!.GetBelow<Particles>()!.Node.Position.X, 0.1f);
        // The animation shows in the material: its shader becomes Band, with the given 0.3 as its
        // first value.
        Assert.Equal((Shader.Band, 0.3f), (bar._fill!.Material!.Shader, bar._fill.Material.Values.X));
    }
}
