/*
 * Draws squares through masks and checks what is left by its outer rectangle or by summed triangle
 * area. The expected numbers are window pixels: the design's middle at 512, 384 appears at 683,
 * 384.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class MaskTests : DrawingTest
{
    private static Mask Window(Vector2 size, Node? parent = null)
    {
        var node = new Node("window", parent);
        node.AddBox().SizeDelta = size;
        if (parent == null)
            node.LocalPosition = new Vector3(512, 384, 0);
        return node.Add<Mask>();
    }

    private float AreaOf(string color) => Gpu.Shapes.Where(shape => shape.Name == color).Sum(shape => shape.Area);

    [Fact]
    public void Masks_inside_masks_cut_both()
    {
        var outer = Window(new Vector2(60, 400));
        var inner = Window(new Vector2(400, 40), outer.Node);
        Square(Red, inner.Node);
        Square(Blue, outer.Node);
        Step();

        // Red keeps 60 of width from the outer mask and 40 of height from the inner one; blue
        // meets only the outer mask and stays 100 high.
        Assert.Equal(new Rect(653, 364, 60, 40), Gpu.Around("red"));
        Assert.Equal(new Rect(653, 334, 60, 100), Gpu.Around("blue"));
    }

    [Fact]
    public void Turned_masks_and_shapes_cut_along_their_edges()
    {
        var turned = Window(new Vector2(50, 50));
        turned.Node.LocalAngle = 45;
        Square(Red, turned.Node);
        var triangle = new Node { LocalPosition = new Vector3(300, 384, 0) }.Add<Mask>();
        triangle.Shape = [new(-50, -50), new(50, -50), new(-50, 50)];
        Square(Blue, triangle.Node);
        Step();

        // The turned mask of 50 by 50 keeps 2500, where the upright rectangle around it would
        // leave 5000. The triangle has two legs of 100, hence its 5000.
        Assert.Equal(2500, AreaOf("red"), 5f);
        Assert.Equal(5000, AreaOf("blue"), 5f);
    }

    [Fact]
    public void Each_camera_cuts_one_tree_where_it_shows_it()
    {
        Square(Red, Window(new Vector2(20, 40)).Node);
        foreach (var x in (float[])[412, 612])
            new Node { LocalPosition = new Vector3(x, 384, -10) }.Add<Camera>();
        Step();

        // The cameras stand 100 to either side of the mask and show it at 783 and 583, so two
        // strips of 20 span 573 to 793 and add up to 2 × 20 × 40 = 1600.
        Assert.Equal(new Rect(573, 364, 220, 40), Gpu.Around("red"));
        Assert.Equal(1600, AreaOf("red"), 1f);
    }

    [Fact]
    public void A_mask_serves_those_elsewhere_that_name_it_too()
    {
        var mask = Window(new Vector2(20, 20));
        Square(Red, mask.Node);
        Square(Blue).MaskProvider = mask;
        Step();

        Assert.Equal((400f, 400f), (MathF.Round(AreaOf("red")), MathF.Round(AreaOf("blue"))));
    }
}
