/*
 * Checks which events a SpriteButton raises for a finger, and how it moves, scales and fades
 * meanwhile. The constructor builds one button with a box of 100 by 60 around On and writes its
 * events into _told, in the order they come. The tests then change a setting, click with an
 * optional other place of release, and compare that list.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class ButtonTests : UiTest
{
    private readonly List<string> _told = [];
    private readonly SpriteButton _button;

    public ButtonTests()
    {
        var node = new Node("button") { Position = new Vector3(300, 300, 0) };
        node.AddBox().Size = new Vector2(100, 60);
        _button = node.Add<SpriteButton>();
        // The phase is read while the event runs, so the list also shows that the button already
        // holds its touch by then.
        _button.ButtonDownEvent += b => _told.Add("down " + b._touch!.phase);
        _button.ButtonUpEvent += b => _told.Add("up " + b._touch!.phase);
        _button.ButtonPressedEvent += _ => _told.Add("pressed");
    }

    private static Vector2 On => new(300, 300);

    /// <summary>
    /// The box ends at x = 350, so this is well outside it.
    /// </summary>
    private static Vector2 Off => new(700, 300);

    [Fact]
    public void A_click_in_place_is_told_in_order()
    {
        Click(On);
        Assert.Equal(["down Began", "up Ended", "pressed"], _told);
    }

    [Fact]
    public void A_finger_that_slides_off_clicks_nothing()
    {
        Click(On, release: Off);
        Assert.Equal(["down Began", "up Ended"], _told);
    }

    [Fact]
    public void A_draggable_button_clicks_wherever_the_finger_goes()
    {
        _button.isDraggable = true;
        Click(On, release: Off);
        Assert.Equal(["down Began", "up Ended", "pressed"], _told);
    }

    [Fact]
    public void A_swipe_button_is_pressed_by_a_finger_that_slides_onto_it()
    {
        var swiped = _button.Node.Clone().Get<SpriteButton>()!;
        // The clone stands at the same place, so the first button has to go before the finger
        // arrives.
        _button.Node.Destroy();
        swiped.isSwipeButton = true;
        // It begins to watch for fingers when it is enabled.
        swiped.Enabled = false;
        swiped.Enabled = true;
        swiped.ButtonPressedEvent += _ => _told.Add("swiped");
        Click(Off, release: On);
        Assert.Equal(["swiped"], _told);
    }

    [Fact]
    public void A_press_ends_silently_when_the_window_switches_the_button_off()
    {
        // Added after the constructor's handler and so called after it: "down Began" is written
        // before the button goes off. Neither an up nor a press may follow.
        _button.ButtonDownEvent += b => b.Enabled = false;
        Click(On);
        Assert.Equal(["down Began"], _told);
    }

    [Fact]
    public void A_button_has_its_full_size_again_after_any_press()
    {
        // Each click starts while the last one's animation may still run. A button that took its
        // size at that moment for the full one would shrink from click to click.
        for (var time = 0; time < 5; time++)
            Click(On);
        Click(On, release: Off);
        Step(0.2);
        Assert.Equal(Vector3.One, _button.Node.LocalScale);
    }

    [Fact]
    public void The_frame_can_keep_clicks_from_a_button_and_fade_it()
    {
        var wrapper = _button.Node.Add<SpriteButtonWrapper>();
        wrapper.Enabled = false;
        Click(On);
        Assert.Empty(_told);
        wrapper.Enabled = true;
        // The fade takes 0.3 seconds: after 0.2 the button is still active, after 0.4 it is gone.
        wrapper.Show(status: false, animationTime: 0.3f);
        Step(0.2);
        Assert.True(_button.Node.Active);
        Step(0.2);
        Assert.False(_button.Node.Active);
        // With a time of 0 the button is back at once, and the click needs no step before it.
        wrapper.Show(status: true, animationTime: 0);
        Click(On);
        Assert.Contains("pressed", _told);
    }

    [Fact]
    public void A_held_button_gives_way_and_fires_until_it_is_let_go()
    {
        var fired = 0;
        var lowest = On.Y;
        _button.doTargetPos = true;
        _button.targetMovement = new Vector3(0, -6, 0);
        // Short enough for the button to reach its full 6 units down within the two frames of a
        // click.
        _button.scaleTime = 0.01f;
        _button.ButtonAutoFireEvent += _ => fired++;
        _button.ButtonUpEvent += held => lowest = held.Node.Position.Y;
        // A click holds the button for two frames, and it fires in each.
        Click(On);
        var whileHeld = fired;
        // More time passes after the release, and the count must stay at whileHeld.
        Step(0.2);
        Assert.InRange(whileHeld, 2, 3);
        Assert.Equal((whileHeld, On.Y - 6, On.Y), (fired, lowest, _button.Node.Position.Y));
    }
}
