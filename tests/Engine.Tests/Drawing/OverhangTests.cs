/*
 * Checks in windows of two shapes that a picture of 1366 by 768 reaches all edges, and that one
 * too small in a direction does not reach the edges there.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public class OverhangTests : DrawingTest
{
    [Theory]
    [InlineData(1024, 768, 1366, 768, 1, true, true)]
    [InlineData(1600, 720, 1366, 768, 1, true, true)]
    [InlineData(1600, 720, 1366, 96, 1, true, false)]
    [InlineData(1600, 720, 1300, 96, 1, false, false)]
    [InlineData(1024, 768, 1366, 768, 0.8f, false, false)]
    public void Only_what_spans_the_design_screen_reaches_the_edges_of_another(
        int windowWidth, int windowHeight, float width, float height, float scale, bool fillsWidth, bool fillsHeight)
    {
        Stage.Aspect = Stage.AspectFor(windowWidth, windowHeight);
        Stage.Resize(windowWidth, windowHeight);
        var picture = Square(Red, texture: WhiteTexture());
        picture.Size = new Vector2(width, height);
        // Scale counts towards the size: at 0.8 the picture measures about 1093 by 614 and is
        // expected to fill neither direction.
        picture.Node.LocalScale = new Vector3(scale);

        World.Step(0.1f);

        var drawn = Gpu.Around("red");
        Assert.Equal(fillsWidth, drawn.X <= 0 && drawn.Max.X >= windowWidth);
        Assert.Equal(fillsHeight, drawn.Y <= 0 && drawn.Max.Y >= windowHeight);
    }
}
