/*
 * Tries single components on small nodes, outside a played game. A test usually spawns its node
 * from a few template fields with Make, lets time pass with Step and then reads positions, sizes,
 * colours or states; a few load a demo page or call the frame or UITools directly. Within a
 * template a value such as "#mark" refers to the node with that id. The base class has already set
 * up the camera, the settings, the lobby and the frame that the components look for.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Small parts that templates may carry, each by itself.</summary>
public class WidgetTests : UiTest
{
    [Theory]
    [InlineData(""" "DockableBox": { "_dockPosition": "TopRight", "_offset": [-10, -20, 0] } """, 1, 1, -10, -20)]
    [InlineData(""" "DockableBox": { "_dockPosition": "BottomMiddle" } """, 0.5f, 0, 0, 0)]
    [InlineData(""" "CameraAnchorEx": { "_anchor": 8, "_percentX": 0.25, "_percentY": 0.5 } """, 0.75f, 0.5f, 0, 0)]
    [InlineData(""" "CameraAnchorEx": { "_anchor": 1, "_percentY": 0.25 } """, 0.5f, 0.25f, 0, 0)]
    public void Things_are_pinned_to_their_place_on_the_screen(
        string component, float shareX, float shareY, float x, float y)
    {
        var node = Make(component);
        var camera = CameraLocator.instance!._ui!;
        // Only the docked cases have this component; for the anchored ones the assignment is
        // skipped.
        node.Get<DockableBox>()?._cam = camera;
        Step();

        // The shares count from the Min corner of the camera's rectangle, and x and y are added in
        // units. Shares of 1 and 1 with -10 and -20 lie just inside the opposite corner.
        var place = camera.WorldRect.Min + camera.WorldRect.Size * new Vector2(shareX, shareY) + new Vector2(x, y);
        Assert.InRange(Vector2.Distance(place, node.Position.AsVector2()), 0, 1);
    }

    [Fact]
    public void A_column_fills_up_and_stops_lining_up_when_it_is_given_a_height()
    {
        var column = Make("""
            "box": { "size": [100, 300] }, "Stack": {}, "UIColumn": {}, "children": [{}]
            """).Get<UIColumn>()!;
        Assert.False(column._isFull);
        // One child leaves the column unfilled. With the second one Resize marks it full, brings
        // its height from 300 to 150 and switches the Stack off.
        _ = new Node("second", column.Node);
        column.Resize();
        Assert.Equal((true, 150, false), (column._isFull, column.Node.Box!.Height, column.Get<Stack>()!.Enabled));
    }

    [Fact]
    public void Switches_show_and_tell_their_state()
    {
        var node = Make("""
            "Button": {},
            "CanvasToggleControl": { "_mark": "#mark" },
            "ToggleButton": { "_onStates": ["#on"], "_offStates": ["#off"] },
            "CheckBox": { "_onStateName": "ui/icon-sound", "_offStateName": "ui/icon-music", "_sprite": "#box" },
            "children": [
              { "id": "mark" },
              { "id": "on", "Picture": {} },
              { "id": "off", "Picture": {} },
              { "id": "box", "Picture": {} }
            ]
            """);
        var tick = node.Get<CanvasToggleControl>()!;
        var toggle = node.Get<ToggleButton>()!;
        var box = node.Get<CheckBox>()!;
        var told = new List<bool>();
        // The handlers are attached before the first Step, or the event that the tick sends at its
        // start would be missed.
        tick.OnStateChanged += told.Add;
        toggle._onPressEvent += told.Add;
        Step();

        node.Get<Button>()!.Click();
        toggle.ButtonPressed();
        box.Checked = true;
        // The colours fade, so the alphas of 1 and 0 are only reached after a moment.
        Step(0.3);

        // The tick tells of its start, where it flips itself, and of the click; the toggle tells of its press.
        Assert.Equal([false, true, true], told);
        Assert.Equal((true, 1, 0), (tick._mark!.Active, toggle._onStates[0].Color.A, toggle._offStates[0].Color.A));
        Assert.Same(Assets.Load<Sprite>("ui/icon-sound"), box._sprite!.Sprite);
    }

    [Fact]
    public void A_knob_that_is_bound_before_the_start_flips_once()
    {
        var toggle = Make(""" "SlideToggleControl": {}, "Button": {} """).Get<SlideToggleControl>()!;
        // The button is bound by hand before the control has started. If the start bound it a
        // second time, one click would flip the knob twice and leave it on.
        toggle.BindButton(toggle.Get<Button>()!);
        Step();
        toggle._toggleButton!.Click();
        Step(0.3);
        Assert.False(toggle._isOn);
    }

    [Fact]
    public void A_window_whose_panel_slides_has_its_full_size_and_waits_for_the_way_out()
    {
        var window = Make("""
            "FullScreenWindow": { "_autoShow": true, "_transitionIn": "custom", "_transitionOut": "custom" },
            "SlideFSWAnimator": { "_mainPanel": "#panel", "_hiddenPos": [-900, 0] },
            "children": [{ "id": "panel", "name": "panel" }]
            """).Get<FullScreenWindow>()!;
        var panel = window.Node.Find("panel")!.Box!;
        Step(1.5);
        // At rest the window has scale 1 and its panel no offset: the way in may move the panel
        // but must not leave the window shrunk.
        Assert.Equal((Vector3.One, Vector2.Zero), (window.Node.LocalScale, panel.AnchoredPosition));

        window.Hide();
        // The window has to live until the slide is over. If it went at once, the panel would stop
        // short of -900.
        StepUntil(() => !window.Exists());
        Assert.Equal(-900, panel.AnchoredPosition.X);
    }

    [Fact]
    public void A_plain_picture_keeps_its_size_however_often_the_screen_is_measured()
    {
        var node = Make("""
            "id": "icon", "Picture": { "Sprite": "ui/icon-sound" },
            "SizedObject": { "_sprite": "#icon", "_size": [2, 2] }
            """);
        // Measuring again must set the scale afresh. Multiplying the last scale by the size would
        // give 4 instead of 2.
        FlexibleUICamera.ForceUpdateAll();
        Assert.Equal(new Vector3(2, 2, 1), node.LocalScale);
    }

    [Fact]
    public void A_countdown_shows_its_numbers_one_after_the_other()
    {
        var page = Assets.Load<Template>("demo/countdown")!.Spawn();
        var countdown = page.GetBelow<CountdownAnimator>()!;
        var lure = page.GetBelow<CustomUIAnimation>()!;
        var seen = "";
        // The end writes into the same text as the numbers, so the final comparison also proves
        // the order.
        countdown.OnCountdownComplete += _ => seen += "go";
        // Its panel stands aside, where a machine leaves room.
        Assert.Equal(-56, countdown.Node.Box!.AnchoredPosition.X);

        // The second round shows that the countdown can be started again, with its labels back at
        // full scale and the still lure in place.
        for (var round = 0; round < 2; round++)
        {
            Assert.Equal((true, false), (lure._static!.Active, lure._animated!.Active));
            Assert.All(countdown._countdownLabels, label => Assert.Equal(Vector3.One, label.Node.LocalScale));
            lure.Get<Button>()!.Click();
            // The first number stays for two seconds, the others for one.
            foreach (var seconds in (double[])[1, 1.5, 1])
            {
                // The looks fall 1, 2.5 and 3.5 seconds after the click, each in the middle of a
                // number's time. Single also makes sure that no two numbers are visible together.
                Step(seconds);
                seen += countdown._countdownLabels.Single(label => label.IsLive).Text;
            }
            Assert.Equal((false, true), (lure._static.Active, lure._animated.Active));
            Assert.Contains(lure._animated.GetAllBelow<Particles>(), sparkles => sparkles.Count > 0);
            // This leads to 4.5 seconds, past the last number, so the end is reported before the
            // next round begins.
            Step(1);
        }
        Assert.Equal("321go321go", seen);
    }

    [Fact]
    public void A_long_text_shrinks_and_a_bar_stretches_to_its_share()
    {
        var text = Make("""
            "Label": { "Style": "title", "Text": "far too long for its place" }, "TextMeshResizer": { "_fitWidth": 50 }
            """);
        var bar = Make("""
            "id": "bar", "box": { "size": [200, 20] }, "Picture": {}, "ProgressBar": { "_bar": "#bar", "_minSize": 40 }
            """);
        Step();
        var progress = bar.Get<ProgressBar>()!;
        progress.SetValue(0.25f, immediate: true);
        // A bar that takes shares cares for neither.
        progress.SetValueRange(0, 10);
        progress.OnReParent();
        progress.SetValue(0.5f, immediate: true);

        // The text keeps its measured size and is scaled down, so only the product of the two has
        // to be 50.
        Assert.Equal(50, text.Get<Label>()!.TextSize.X * text.LocalScale.X, 2);
        // The share applies to what lies above the smallest size: 40 + 0.5 * (200 - 40) = 120.
        Assert.Equal(120, bar.Box!.Width);
    }

    [Fact]
    public void What_belongs_to_another_edition_or_shape_of_screen_is_hidden()
    {
        Brain._widescreen = true;
        GameSettings.instance._asset._generation._value = GameGeneration.Vendrick;
        var node = Make("""
            "CustomGameObjects": { "_objects": [{ "t": "#a" }, { "t": "#b", "vendrick": false }] },
            "CustomAspectRatioObjects": {
              "_objects": [{ "_gameObject": "#c" }, { "_gameObject": "#d", "_aspect": "NormalOnly" }]
            },
            "children": [{ "id": "a" }, { "id": "b" }, { "id": "c" }, { "id": "d" }]
            """);
        // The second child is ruled out for this edition and the fourth is for normal screens
        // only. The other two name no such limit and stay.
        Assert.Equal([true, false, true, false], node.Children.ToArray().Select(child => child.Active));
    }

    [Fact]
    public void A_caption_flies_in_to_its_place_and_out_to_the_left_without_any_sound_player()
    {
        var caption = new Node("caption") { Position = new(500, 300, 0) };
        // The way out is started by the end of the way in, at 0.3 seconds. It then waits until 0.6
        // and ends at 0.9, so the two looks below, at 0.45 and 1.05, fall into the pause and after
        // the end.
        UITools.TweenTextInFromRight(caption, time: 0.3f, delay: 0,
            () => UITools.TweenTextOutLeft(caption, time: 0.3f, delay: 0.3f, onComplete: null));
        Step(0.45);
        Assert.Equal(new(500, 300, 0), caption.Position);
        Step(0.6);
        Assert.Equal(UITools._offScreenTextPosLeft, caption.Position);
    }

    [Fact]
    public void A_prize_flies_in_a_bow_and_in_front_of_both_its_ends()
    {
        var prize = new Node("prize");
        var landed = false;
        Frame.GenericMoveTransformInArc(prize, new(400, 0, -5), totalTime: 1, arcAmount: 100, () => landed = true);
        Step(0.5);
        // Halfway along, the bow is almost at its full height of 100; to which side it bends is
        // left open.
        Assert.InRange(Math.Abs(prize.Position.Y), 95, 100);
        Step(0.6);
        // It stays 100 units nearer than the nearer end.
        Assert.Equal((new Vector3(400, 0, -105), true), (prize.Position, landed));
    }

    [Fact]
    public void A_white_flash_waits_for_its_time_and_leaves_nothing_behind()
    {
        Frame.FadeFromWhite(time: 0.5f, delay: 0.3f);
        var seen = new List<bool>();
        // The looks fall at 0.2, 0.4 and 1 second. The flash begins at 0.3 and is over at 0.8, so
        // only the second one sees it.
        foreach (var seconds in (double[])[0.2, 0.2, 0.6])
        {
            Step(seconds);
            seen.Add(Frame._white!.IsLive && Frame._white.Color.A > 0.5f);
        }
        Assert.Equal([false, true, false], seen);
    }

    [Fact]
    public void A_camera_tilts_towards_what_it_looks_at_and_a_text_fills_the_room_between_two_things()
    {
        var node = Make("""
            "CameraLookatEditor": { "_objectToLookAt": "#below" },
            "children": [
              { "id": "below", "position": [0, -50, 50] },
              { "id": "right", "position": [300, 0, 0] },
              {
                "Label": {},
                "RelativeTextMeshContainer": {
                  "_leftObject": "#below", "_rightObject": "#right", "_leftDistance": 10, "_rightDistance": 20
                }
              }
            ]
            """);
        // What the camera looks at must not turn with it.
        node.Child(0).SetParent(null);
        Step();

        // The node looks along its own Z axis. From the origin to (0, -50, 50) that is the
        // direction (0, -1, 1), brought to length 1.
        var ahead = Vector3.Transform(Vector3.UnitZ, node.Rotation);
        Assert.InRange(Vector3.Distance(Vector3.Normalize(new(0, -1, 1)), ahead), 0, 0.001);
        // The two things stand at X 0 and 300, and the distances of 10 and 20 go off that: 270
        // remain.
        Assert.Equal(270, node.GetBelow<Label>()!.Node.Box!.Width);
    }

    [Fact]
    public void A_background_is_widened_beyond_the_screen_and_a_box_is_narrowed_on_a_very_wide_one()
    {
        // The screen is given a shape of 2.4:1 before the nodes are made, so they find it when
        // they start.
        LoadingBackgroundController.Measure(2400, 1000);
        var back = Make("""
            "id": "back", "box": { "size": [1024, 768] }, "Picture": {}, "SpriteExpander": { "_slicedSprite": "#back" }
            """);
        var plain = Make("""
            "id": "plain", "Picture": { "Size": [500, 100] }, "SpriteExpander": { "_regularSprite": "#plain" }
            """);
        var bar = Make("""
            "box": { "size": [500, 50] },
            "SuperWidescreenMod": { "_setOffset": true, "_leftOffset": 30, "_rightOffset": 20 }
            """);
        Step();

        // The background gets 40 units more than the rounded screen width. The box loses both
        // offsets: 500 - 30 - 20 = 450.
        Assert.Equal((MathF.Round(FlexibleUICamera.width) + 40, 450), (back.Box!.Width, bar.Box!.Width));
        // A picture that isn't sliced is scaled by the same factor on both axes, so it fills the
        // width without being distorted.
        Assert.Equal((FlexibleUICamera.width / 500, FlexibleUICamera.width / 500, 0),
            (plain.LocalScale.X, plain.LocalScale.Y, plain.LocalPosition.X));
    }

    [Fact]
    public void A_picture_darkens_with_the_backdrop_and_clears_with_it()
    {
        var picture = Make("""
            "id": "dim", "Picture": {}, "CanvasFadeController": { "_fadeView": "#dim" }
            """).Get<Picture>()!;
        var window = Open();
        // Open has waited until the window stands, so the darkening is complete by now.
        Assert.True(picture.Enabled && picture.Color.A >= 1);
        window.Hide();
        Step(0.6);
        // Once clear, the picture must be disabled and not merely transparent.
        Assert.False(picture.Enabled);
    }

    [Fact]
    public void An_animated_logo_fades_in_and_out()
    {
        var logo = Make("""
            "LogoAnimator": { "_staticAnim": "#still", "_animIn": "#in" },
            "children": [{ "id": "still" }, { "id": "in" }]
            """).Get<LogoAnimator>()!;
        logo.PlayAnimIn();
        Step(0.6);
        logo.PlayStatic();
        // No time passes after PlayStatic, so the change from the moving logo to the still one has
        // to be immediate. The template names no Group for the still one, yet its alpha is read
        // here, so the animator has to provide it.
        Assert.Equal((1, false), (logo._staticAnim!.Get<Group>()!.Alpha, logo._animIn!.Active));
        logo.PlayAnimOut();
        Step(0.6);
        Assert.Equal(0, logo._staticAnim.Get<Group>()!.Alpha);
    }

    [Fact]
    public void A_list_with_uneven_rows_places_them_itself_and_reuses_none()
    {
        // The node stays inactive until the list has its content, row template and pool size,
        // because it needs them when it starts.
        var node = Make("""
            "box": { "size": [600, 100] }, "active": false,
            "children": [{ "box": { "anchor": [0, 1], "pivot": [0, 1] } }]
            """);
        var list = node.Add<UnevenList>();
        list.Content = node.Child(0);
        list._poolItemPrefab = Assets.Load<Template>("tournament-ranking-row")!;
        // Only three rows are made for four entries, so the last AddItem returns null instead of
        // taking a row from an earlier entry.
        list._poolSize = 3;
        list._isDeltaStatic = false;
        node.Active = true;
        var rows = Enumerable.Range(0, 4).Select(_ => list.AddItem(new RankingEntry("title"))).ToList();
        // Far beyond the end on purpose: the list has to stop at its last possible position.
        list.ScrollTo(1000);

        Assert.Equal([0, -10, -40, null], rows.Select(row => row?.Node.LocalPosition.Y));
        // The list keeps the data of the fourth entry as well, so only its first three items have
        // rows to compare with.
        Assert.Equal(list.GetItems()[..3], rows[..3].Select(row => row!._data));
        // The end of the list: its content is 160 long, its window 100.
        Assert.Equal(60, list._scrollPosition, 0.01f);
    }

    [Fact]
    public void The_page_of_switches_fades_one_and_ticks_the_other()
    {
        var page = Assets.Load<Template>("demo/switches")!.Spawn();
        var toggle = page.GetBelow<ToggleButton>()!;
        var box = page.GetBelow<CheckBox>()!;
        toggle.Get<Button>()!.Click();
        Step(0.3);
        // The switch on this page starts on, so one click fades its pictures to off.
        Assert.Equal((0, 1), (toggle._onStates[0].Color.A, toggle._offStates[0].Color.A));
        // The page has its boxes ticked from the start.
        Assert.Same(Assets.Load<Sprite>("ui/switch-on"), box._sprite!.Sprite);
    }

    [Fact]
    public void A_tree_is_named_searched_sorted_and_woken_as_a_whole()
    {
        // Both inner nodes are inactive, so the calls below must reach through sleeping nodes to
        // find the picture in the innermost one.
        var a = Make("""
            "name": "a", "Group": {},
            "children": [{
              "name": "b", "active": false, "at": [0, 0, 40, 20],
              "children": [{ "name": "c", "active": false, "Picture": {} }]
            }]
            """);
        var b = a.Child(0);
        var c = a.Child(0).Child(0);
        Assert.Equal((@"a\b\c", a, a.Get<Group>()),
            (UITools.GetHierarchy(c), UITools.GetRoot(c), UITools.FindInParents<Group>(c)));
        // A node counts as a child of itself, but a parent never as one of its own descendant.
        Assert.Equal((true, true, false), (UITools.IsChild(a, c), UITools.IsChild(c, c), UITools.IsChild(c, a)));
        // The only child is inactive and therefore left out.
        Assert.Empty(UITools.GetChildList(a));

        UITools.SetSortingLayer("FSW", a);
        UITools.SetOrderInLayer(7, a);
        Assert.Equal(("FSW", 7, false),
            (c.Get<Picture>()!.SortingLayer, c.Get<Picture>()!.Order, UITools.IsActive(c.Get<Picture>())));
        // Waking the root alone would leave the picture dark, so the call has to switch on each
        // node below it too.
        UITools.SetActive(a, true);
        Assert.True(UITools.IsActive(c.Get<Picture>()));
        // There and back: the middle of the box is turned into a world point and must come out as
        // the middle again.
        Assert.Equal(b.Box!.Rect.Center, UITools.GetWorldPointInWidget(b, UITools.GetWidgetWorldPoint(b)).AsVector2());

        UITools.Destroy(b);
        // Checked without a Step, so the child must leave its parent at once and not at the end of
        // the frame.
        Assert.Equal(0, a.ChildCount);
    }

    /// <summary>
    /// A list whose gaps grow with the index, so that no fixed row height could place its rows.
    /// </summary>
    private sealed class UnevenList : RankingList
    {
        /// <summary>
        /// Squares give 0, -10, -40 and -90: each gap is 20 larger than the one before.
        /// </summary>
        protected override Vector2 PositionAtIndex(int index) => new(0, -10 * index * index);
        /// <summary>
        /// The content ends where the next row would begin; four entries make -10 * 16, turned
        /// positive: 160.
        /// </summary>
        protected override float CalculateContentLength() => -PositionAtIndex(GetItems().Count).Y;
    }

    /// <summary>
    /// Adds the outer braces, so callers write only the fields: "Button": {} becomes a template
    /// with one component. Tests that depend on the start of a component call Step after this.
    /// </summary>
    private static Node Make(string fields) => Template.Parse("widget", $"{{ {fields} }}")!.Spawn();
}
