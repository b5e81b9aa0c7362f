/*
 * Checks a scroll view whose list of ten rows is 1000 high in a window of 400. The constructor
 * builds it and runs a step, so the rows are laid out before a test reads them. The tests then
 * drag, turn the wheel or set the position, and mostly read the result from TopRow, the rounded
 * height of the first row's centre.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class ScrollViewTests : UiTest
{
    /// <summary>Where the first row lies before anything has scrolled.</summary>
    private const float TopRowAtStart = 534;

    private readonly ScrollView _view;
    private readonly Node _list;
    private int _clicks;

    public ScrollViewTests()
    {
        _view = MakeBox(512, 384, 400, 400).Add<ScrollView>();
        // A list of ten rows, each 100 high.
        _list = MakeBox(0, 0, 400, 50, _view.Node);
        // With the pivot at the top edge, the list grows downwards when its height is fitted to
        // the rows.
        _list.Box!.Pivot = new Vector2(0.5f, 1);
        _list.Add<Stack>();
        _list.Add<FitContent>().Width = false;
        for (var i = 0; i < 10; i++)
            MakeBox(0, 0, 400, 100, _list).Add<Button>().Clicked += () => _clicks++;
        _view.Content = _list;
        Step();
    }

    private float TopRow => MathF.Round(_list.Child(0).Position.Y);

    [Fact]
    public void It_begins_at_the_top_and_goes_where_it_is_told()
    {
        Assert.Equal((1000, TopRowAtStart, 1), (_list.Box!.Height, TopRow, _view.Position.Y));
        // Y is 1 at the top and 0 at the end, where the list has moved up by 1000 - 400 = 600.
        _view.Position = Vector2.Zero;
        Assert.Equal((TopRowAtStart + 600, 0), (TopRow, _view.Position.Y));
        _view.ScrollTo(_list.Child(5));
        Step(4);
        Assert.Equal(384, _list.Child(5).Position.Y, 0.01f);
    }

    [Fact]
    public void A_short_wobble_clicks_and_a_drag_scrolls_instead()
    {
        Point(512, 550, down: true);
        Point(512, 555, down: true);
        Point(512, 555, down: false);
        Assert.Equal((1, TopRowAtStart), (_clicks, TopRow));

        Point(512, 450, down: true);
        for (var y = 460; y <= 550; y += 10)
            Point(512, y, down: true);
        Assert.False(_list.Child(1).Get<Button>()!.IsPressed);
        Assert.True(_view.IsDragged);
        var dragged = TopRow;
        // The finger moved 100; the list may lag by the part that was needed to tell a drag from a
        // click.
        Assert.InRange(dragged, TopRowAtStart + 80, TopRowAtStart + 100);
        Point(512, 550, down: false);
        Assert.Equal(1, _clicks);
        Step(5, 0.02f);
        Assert.True(TopRow > dragged + 20);
    }

    [Fact]
    public void The_control_under_the_end_of_a_drag_hears_of_it()
    {
        var tile = MakeBox(0, 0, 400, 1000, _list.Child(1)).Add<Tile>();
        Point(512, 400, down: true);
        Point(512, 420, down: true);
        Point(512, 420, down: false);
        // The drag takes the press away from the tile, yet the release over it still reaches it as
        // a drop.
        Assert.Equal("down cancelled dropped", string.Join(" ", tile.Heard));
    }

    [Fact]
    public void Pulled_beyond_its_end_it_gives_way_a_little_and_springs_back()
    {
        Point(512, 400, down: true);
        for (var y = 390; y >= 0; y -= 10)
            Point(512, y, down: true);
        // The finger goes down 400 from the top end, but the list follows by only 40 to 60.
        Assert.InRange(TopRow, TopRowAtStart - 60, TopRowAtStart - 40);
        Point(512, 0, down: false);
        Step(60, 0.02f);
        Assert.Equal((TopRowAtStart, Vector2.Zero), (TopRow, _view.Speed));
    }

    [Fact]
    public void The_wheel_moves_it_until_its_end()
    {
        Point(512, 400, down: false);
        Input.FeedWheel(-1);
        Step(5);
        Assert.Equal(TopRowAtStart + 120, TopRow);
        // One unit of the wheel moves 120, so 5 would be 600, but only 120 are left to the top.
        Input.FeedWheel(5);
        Step(5);
        Assert.Equal(TopRowAtStart, TopRow);
    }

    [Fact]
    public void Rows_outside_the_window_cannot_be_clicked()
    {
        // Row 4 reaches from 84 to 184 and so covers 150, but the window ends at 184.
        Click(512, 150);
        Assert.Equal(0, _clicks);
    }

    [Fact]
    public void Triggers_hear_of_rows_that_scroll_in_and_out()
    {
        for (var i = 0; i < 10; i++)
        {
            _list.Child(i).Name = $"{i}";
            // A height of 90 leaves gaps, so row 4 ends at 179 and does not touch the trigger's
            // edge at 184.
            _list.Child(i).Add<HitArea>().Size = new Vector2(100, 90);
        }
        var trigger = MakeBox(0, 0, 400, 400, _view.Node).Add<AreaTrigger>();
        var heard = new List<string>();
        trigger.Entered += area => heard.Add("+" + area.Name);
        trigger.Left += area => heard.Add("-" + area.Name);
        Step();
        Assert.Equal("+0 +1 +2 +3", string.Join(" ", heard));
        heard.Clear();
        _view.ScrollTo(_list.Child(3), 0);
        Step();
        // The list moved up by 150: row 0 now begins at 639, above the trigger's edge at 584, and
        // row 5 reaches 229, but row 6 only 129. Sorting leaves the order of the calls open.
        Assert.Equal("+4 +5 -0", string.Join(" ", heard.Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void Scrolling_allocates_nothing()
    {
        _view.Speed = new Vector2(0, 200);
        Step(5, 0.01f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Step(50, 0.01f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Without this check, a list that stood still would pass as well.
        Assert.NotEqual(TopRowAtStart, TopRow);
    }
}

public sealed class Tile : Control
{
    public readonly List<string> Heard = [];

    protected internal override void OnPointerDown(in Touch touch) => Heard.Add("down");
    protected internal override void OnPointerCancelled() => Heard.Add("cancelled");
    protected internal override void OnDropped(in Touch touch) => Heard.Add("dropped");
}
