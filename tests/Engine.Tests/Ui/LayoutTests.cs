using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class LayoutTests : UiTest
{
    private static string Places(Node parent)
    {
        var shown = parent.Children.ToArray().Where(child => child.Active);
        return string.Join(" ", shown.Select(child => $"{child.LocalPosition.X:0},{child.LocalPosition.Y:0}"));
    }

    [Theory]
    [InlineData(0, false, "-90,40 -30,40 30,40 90,40 -90,-20")]
    [InlineData(2, false, "-90,40 -30,40 -90,-20 -30,-20 -90,-80")]
    [InlineData(2, true, "-90,40 -90,-20 -30,40 -30,-20 30,40")]
    public void Grids_fill_lines_from_the_upper_left_and_leave_hidden_children_out(
        int perLine, bool byColumn, string expected)
    {
        var node = MakeBox(0, 0, 230, 140);
        var grid = node.Add<Grid>();
        grid.CellSize = new Vector2(50, 50);
        grid.Spacing = new Vector2(10, 10);
        grid.Padding = new Vector4(0, 5, 0, 0);
        grid.PerLine = perLine;
        grid.ByColumn = byColumn;
        for (var i = 0; i < 6; i++)
            MakeBox(0, 0, 10, 10, node);
        Step();
        node.Child(2).Active = false;
        Step();
        Assert.Equal(expected, Places(node));
    }

    [Fact]
    public void Boxes_fit_their_stacks_and_outer_stacks_follow()
    {
        var outer = MakeBox(0, 0, 100, 500);
        outer.Add<Stack>();
        var inner = MakeBox(0, 0, 80, 10, outer);
        var stack = inner.Add<Stack>();
        stack.Spacing = 5;
        stack.Padding = new Vector4(0, 10, 0, 10);
        inner.Add<FitContent>().Width = false;
        var last = MakeBox(0, 0, 80, 50, outer);
        MakeBox(0, 0, 20, 30, inner);
        var changing = MakeBox(0, 0, 20, 30, inner);
        Step();
        // The last box lies below the inner one, which begins at the outer one's upper edge, at 250.
        Assert.Equal((85, 250 - 85 - 25), (inner.Box!.Height, last.LocalPosition.Y));
        changing.Box!.Size = new Vector2(20, 60);
        Step();
        Assert.Equal((115, 250 - 115 - 25), (inner.Box!.Height, last.LocalPosition.Y));
        changing.DestroyNow();
        Step();
        Assert.Equal(50, inner.Box!.Height);
    }

    [Fact]
    public void Anchored_nodes_keep_to_the_screen_when_its_shape_changes()
    {
        var anchor = new Node().Add<ScreenAnchor>();
        const int UpperRight = 8;
        anchor.Point = UpperRight;
        anchor.Offset = new Vector2(-10, -20);
        anchor.Place();
        Assert.Equal(new Vector3(512 + 768 * 16 / 9f / 2 - 10, 748, 0), anchor.Node.Position);
        Stage.Aspect = 2;
        Stage.Resize(1000, 500);
        Assert.Equal(new Vector3(512 + 768 - 10, 748, 0), anchor.Node.Position);
    }
}
