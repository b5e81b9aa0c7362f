/*
 * Compares the bounds that a line, a mesh and a trail report with the area that the recording
 * device saw drawn. The node moves in each of four frames, which gives the trail a length and
 * shows that bounds follow the node.
 */
namespace Quillmarsh.Engine.Tests;

public sealed class BoundsTests : DrawingTest
{
    [Theory]
    [InlineData(""" "Line": { "Points": [[0, 0], [80, 0], [80, 60]], "Width": 10 } """)]
    [InlineData(""" "MeshView": { "Triangles": [0, 1, 2] } """)]
    [InlineData(""" "Trail": { "Seconds": 1, "Width": 6, "EndColor": "#FFFFFF" } """)]
    public void What_has_no_box_knows_where_it_draws(string renderer)
    {
        var node = Parse($$"""{ "position": [400, 300], {{renderer}} }""").Spawn();
        // Only the mesh case has a MeshView; for the others the null check skips the points.
        node.Get<MeshView>()?.Points.AddRange([
            new(new(0, 0, 0), default, Color.White),
            new(new(90, 0, 0), default, Color.White),
            new(new(0, 40, 0), default, Color.White)]);
        for (var frame = 0; frame < 4; frame++)
        {
            node.LocalPosition += new System.Numerics.Vector3(20, 10, 0);
            Step();
        }

        var drawn = Gpu.Around("white");
        var bounds = node.Get<Renderer>()!.WorldBounds;
        // the window's left edge lies 171 before the design's
        Assert.Equal(drawn.X - 171, bounds.X, 4f);
        Assert.Equal(drawn.Y, bounds.Y, 4f);
        Assert.Equal(drawn.Width, bounds.Width, 6f);
        Assert.Equal(drawn.Height, bounds.Height, 6f);
    }
}
