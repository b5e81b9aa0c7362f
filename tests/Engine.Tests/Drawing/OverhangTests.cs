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
        int width, int height, float across, float up, float scale, bool sides, bool top)
    {
        Stage.Aspect = Stage.AspectFor(width, height);
        Stage.Resize(width, height);
        var picture = Square(Red, texture: Picture());
        picture.Size = new Vector2(across, up);
        picture.Node.LocalScale = new Vector3(scale);

        World.Step(0.1f);

        var drawn = Gpu.Around("red");
        Assert.Equal((sides, top), (drawn.X <= 0 && drawn.Max.X >= width, drawn.Y <= 0 && drawn.Max.Y >= height));
    }
}
