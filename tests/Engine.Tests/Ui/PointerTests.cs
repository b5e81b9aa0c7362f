/*
 * Drives a button, a slider and the touch list with a simulated pointer and checks what they
 * report. Point feeds one pointer state and runs one frame, so the order of the calls makes the
 * gesture. The constructor's handlers write the button's events into _heard, and the tests compare
 * them through Heard, which empties the list as it is read.
 */
namespace Quillmarsh.Engine.Tests;

public sealed class PointerTests : UiTest
{
    private readonly List<string> _heard = [];
    private readonly Button _button;

    public PointerTests()
    {
        _button = MakeBox(500, 400, 100, 100).Add<Button>();
        _button.Pressed += () => _heard.Add("pressed");
        _button.Released += () => _heard.Add("released");
        _button.Clicked += () => _heard.Add("clicked");
    }

    private string Heard
    {
        get
        {
            var all = string.Join(" ", _heard);
            _heard.Clear();
            return all;
        }
    }

    [Fact]
    public void A_drawn_button_is_lighter_under_the_mouse_until_it_is_pressed_or_left()
    {
        var picture = _button.Node.Add<Picture>();
        _button.Picture = picture;
        picture.Sprite = new Sprite
        {
            Name = "test",
            Texture = Texture.From(1, 1, [255, 255, 255, 255]),
            Uv = new Rect(0, 0, 1, 1),
            Size = new(100),
        };
        // A set Material stands for the light: it is there while hovering, gone while pressed,
        // back after the release, and gone at 900, beyond the box that ends at 550.
        AssertLit(expected: true, x: 500, down: false);
        AssertLit(expected: false, x: 500, down: true);
        AssertLit(expected: true, x: 500, down: false);
        AssertLit(expected: false, x: 900, down: false);

        void AssertLit(bool expected, float x, bool down)
        {
            Point(x, 400, down);
            Assert.Equal(expected, picture.Material != null);
        }
    }

    [Fact]
    public void A_slider_follows_the_pointer_between_its_limits()
    {
        var slider = MakeBox(200, 200, 200, 20).Add<Slider>();
        slider.Min = 10;
        slider.Max = 50;
        slider.Handle = new Node("handle", slider.Node);
        slider.Changed += value => _heard.Add($"{value:0}");
        // The box spans 100 to 300, so 150 is a quarter of the way and gives 10 + 0.25 * 40 = 20.
        // 250 gives 40, and 900 is held at the end, 50.
        foreach (var x in new[] { 150, 250, 900 })
            Point(x, 200, down: true);
        Point(900, 200, down: false);
        Point(200, 200, down: false);

        Assert.Equal("20 40 50", Heard);
        Assert.Equal(300, slider.Handle.Position.X, 0.01f);
    }

    [Theory]
    [InlineData(470, 370, "pressed released clicked")]
    [InlineData(530, 430, "")]
    public void What_a_shaped_mask_cuts_off_cannot_be_clicked(float x, float y, string heard)
    {
        var mask = new Node { LocalPosition = _button.Node.Position }.Add<Mask>();
        // The triangle keeps the lower left half of the button: 470, 370 lies inside it, 530, 430
        // beyond its slanted edge though still in the button's box.
        mask.Shape = [new(-50, -50), new(50, -50), new(-50, 50)];
        _button.Node.SetParent(mask.Node, keepWorldPlace: true);
        Click(x, y);
        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void The_mouse_button_is_one_finger_with_all_phases()
    {
        var phases = new List<TouchPhase>();
        new Node().Add<Watcher>().Seen = phases.Add;
        Point(500, 400, down: true);
        Point(500, 400, down: true);
        Point(5000, 400, down: true);
        Point(5000, 400, down: false);
        Point(5000, 400, down: false);
        // Five frames give four phases, because in the last one no finger is down and none was
        // just lifted.
        Assert.Equal([TouchPhase.Began, TouchPhase.Stationary, TouchPhase.Moved, TouchPhase.Ended], phases);
        Assert.Equal("pressed released", Heard);
    }

    [Fact]
    public void A_click_ends_where_it_began()
    {
        Click(500, 400);
        Assert.Equal("pressed released clicked", Heard);
        Point(500, 400, down: true);
        // 600 is outside the box, but the button keeps its press while the finger is down, so
        // coming back still clicks.
        Point(600, 400, down: true);
        Assert.True(_button.IsPressed);
        Point(500, 400, down: false);
        Assert.Equal("pressed released clicked", Heard);
        // This press begins beside the button, so ending on it counts for nothing.
        Point(600, 400, down: true);
        Point(500, 400, down: false);
        Assert.Equal("", Heard);
    }

    /// <summary>
    /// A button that is hidden or destroyed hears no release; one that stays active hears it, but
    /// gets no click.
    /// </summary>
    [Theory]
    [InlineData("disable", "pressed released")]
    [InlineData("hide", "pressed")]
    [InlineData("destroy", "pressed")]
    [InlineData("block", "pressed released")]
    [InlineData("cover", "pressed released")]
    public void A_press_whose_button_goes_away_makes_no_click(string how, string expected)
    {
        Point(500, 400, down: true);
        if (how == "disable")
            _button.Interactable = false;
        else if (how == "hide")
            _button.Node.Active = false;
        else if (how == "destroy")
            _button.Node.DestroyNow();
        else if (how == "block")
            _button.Node.Add<Group>().Interactable = false;
        else
            MakeBox(500, 400, 10, 10).Add<Blocker>();
        Point(500, 400, down: true);
        Point(500, 400, down: false);
        Assert.Equal(expected, Heard);
    }

    [Fact]
    public void Leaving_the_game_with_the_finger_down_cancels_it()
    {
        Point(500, 400, down: true);
        World.Pause(true);
        World.Pause(false);
        // The watcher comes only after the pause and still sees the cancelled phase, in the next
        // frame. The finger that stays down is then ignored until it is lifted; the click after
        // that counts again.
        var phases = new List<TouchPhase>();
        new Node().Add<Watcher>().Seen = phases.Add;
        Point(500, 400, down: true);
        Point(500, 400, down: true);
        Point(500, 400, down: false);
        Assert.Equal([TouchPhase.Canceled], phases);
        Assert.False(_button.IsPressed);
        Assert.Equal("pressed released", Heard);
        Click(500, 400);
        Assert.Equal("pressed released clicked", Heard);
    }

    [Fact]
    public void A_pressed_button_shrinks_and_grows_back_unless_it_was_scaled_meanwhile()
    {
        Point(500, 400, down: true);
        Assert.Equal(0.95f, _button.Node.LocalScale.X);
        Point(500, 400, down: false);
        Assert.Equal(1, _button.Node.LocalScale.X);
        Point(500, 400, down: true);
        // Setting the scale back to 1 on release would undo this doubling, so 0.95 * 2 = 1.9 has
        // to stay.
        _button.Node.LocalScale *= 2;
        Point(500, 400, down: false);
        Assert.Equal(1.9f, _button.Node.LocalScale.X);
    }

    [Fact]
    public void A_disabled_button_still_covers_what_lies_behind()
    {
        MakeBox(500, 400, 50, 50).Add<Button>().Interactable = false;
        Click(500, 400);
        Assert.Equal("", Heard);
    }

    [Fact]
    public void A_faulty_subscriber_does_not_keep_the_others_from_hearing()
    {
        // Runs after the constructor's handler for Pressed; its exception must not stop the
        // release and the click that follow.
        _button.Pressed += () => throw new InvalidOperationException();
        Click(500, 400);
        Assert.Equal("pressed released clicked", Heard);
    }

    [Fact]
    public void Resting_and_hovering_allocate_nothing()
    {
        for (var i = 0; i < 100; i++)
            MakeBox(i * 10, 100, 10, 10).Add<Button>();
        // These frames come before the measurement, so memory taken once at the start is not
        // counted.
        Point(500, 400, down: false);
        Point(300, 100, down: false);
        Step(10);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // Each step moves to the centre of the next button, so entering and leaving are measured
        // too.
        for (var i = 0; i < 100; i++)
            Point(i * 10, 100, down: false);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}

public sealed class Watcher : Component
{
    /// <summary>
    /// Called once per touch and frame; a frame without touches adds nothing.
    /// </summary>
    public Action<TouchPhase>? Seen;

    protected internal override void OnUpdate()
    {
        foreach (var touch in Input.Touches)
            Seen?.Invoke(touch.Phase);
    }
}
