/*
 * Checks which control Picking.ControlAt finds at a point of the screen. The constructor makes two
 * overlapping buttons; the tests change order, cameras, groups, masks or shape and ask again.
 * Front picks anew at every read, at a point that lies in both boxes.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class PickingTests : UiTest
{
    private readonly Button _first;
    private readonly Button _second;

    public PickingTests()
    {
        _first = MakeBox(500, 400, 100, 100).Add<Button>();
        _second = MakeBox(520, 400, 100, 100).Add<Button>();
    }

    private static Control? Front => Picking.ControlAt(ToScreen(510, 400));

    [Fact]
    public void What_is_drawn_in_front_is_touched_first()
    {
        SortingLayers.Define("FSW");
        Assert.Same(_second, Front);
        // Each step outranks the one before: a smaller z comes nearer, Order beats z, and the
        // sorting layer of a group beats Order.
        _first.Node.LocalPosition -= new Vector3(0, 0, 5);
        Assert.Same(_first, Front);
        var picture = _second.Node.Add<Picture>();
        picture.Order = 1;
        Assert.Same(_second, Front);
        var sort = _first.Node.Add<SortGroup>();
        sort.SortingLayer = "FSW";
        Assert.Same(_first, Front);
        _first.Node.Active = false;
        Assert.Same(_second, Front);
    }

    [Fact]
    public void The_topmost_camera_that_shows_a_control_decides()
    {
        Layers.Define("Back", "Front");
        var back = new Node().Add<Camera>();
        var front = new Node().Add<Camera>();
        back.Depth = 2;
        back.LayerMask = Layers.Mask("Back");
        front.Depth = 1;
        front.LayerMask = Layers.Mask("Front");
        back.Node.Position = new Vector3(512, 384, -10);
        front.Node.Position = new Vector3(512, 384, -10);
        _first.Node.Layer = Layers.Index("Back");
        _second.Node.Layer = Layers.Index("Front");
        Assert.Same(_first, Front);
        front.Depth = 3;
        Assert.Same(_second, Front);
        // Through the moved camera the point shows x 810, where _second is not, so the other
        // camera decides.
        front.Node.Position += new Vector3(300, 0, 0);
        Assert.Same(_first, Front);
    }

    [Fact]
    public void Faded_groups_and_masks_let_the_pointer_through()
    {
        var above = MakeBox(512, 384, 400, 400);
        _second.Node.SetParent(above);
        var group = above.Add<Group>();
        group.Alpha = 0;
        Assert.Same(_first, Front);
        group.Alpha = 0.1f;
        Assert.Same(_second, Front);
        // Only the lower half is left.
        above.Add<Mask>().Padding = new Vector4(0, 200, 0, 0);
        // The mask reached from y 184 to 584 and lost 200 at the top, so 400 lies above its new
        // edge at 384.
        Assert.Same(_first, Front);
    }

    [Fact]
    public void Turned_and_scaled_areas_are_hit_where_they_show()
    {
        _first.Node.Active = false;
        _second.Node.LocalAngle = 45;
        // Turned by 45 degrees, the square reaches 70.7 along the axes, so 65 hits. The corner at
        // 45, 45 would be hit only if it were not turned.
        Assert.Same(_second, Picking.ControlAt(ToScreen(520 + 65, 400)));
        Assert.Null(Picking.ControlAt(ToScreen(520 + 45, 445)));
        _second.Node.LocalScale = Vector3.Zero;
        Assert.Null(Front);
    }
}
