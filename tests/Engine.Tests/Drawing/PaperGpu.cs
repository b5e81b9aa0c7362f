using System.Numerics;

namespace Quillmarsh.Engine.Tests;

/// <summary>A device that writes down what it would draw, in window pixels from the lower left.</summary>
internal sealed class PaperGpu : IGpu
{
    private int _textures;

    public bool Draws => true;

    public List<Shape> Shapes { get; } = [];

    public bool KeepsShapes { get; set; } = true;

    /// <summary>The colours of all triangles from back to front, each run of one colour once.</summary>
    public string Colors =>
        string.Join(' ', Shapes.Select(shape => shape.Name).Where((name, i) => i == 0 || name != Shapes[i - 1].Name));

    public int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba) => ++_textures;

    public void DestroyTexture(int handle)
    {
    }

    public void Draw(in DrawList list)
    {
        Shapes.Clear();
        if (!KeepsShapes)
            return;
        foreach (var call in list.Calls)
        {
            for (var i = call.FirstIndex; i < call.FirstIndex + call.Count; i += 3)
            {
                var a = list.Vertices[list.Indices[i]];
                var b = list.Vertices[list.Indices[i + 1]];
                var c = list.Vertices[list.Indices[i + 2]];
                Shapes.Add(new Shape(At(a), At(b), At(c), a.Color));
            }
        }
    }

    /// <summary>The rectangle around everything of a colour, in window pixels.</summary>
    public Rect Around(string color)
    {
        var corners = Shapes.Where(shape => shape.Name == color)
            .SelectMany(shape => new[] { shape.A, shape.B, shape.C }).ToArray();
        var around = Rect.FromMinMax(corners.Aggregate(Vector2.Min), corners.Aggregate(Vector2.Max));
        return new Rect(
            MathF.Round(around.X, 1), MathF.Round(around.Y, 1),
            MathF.Round(around.Width, 1), MathF.Round(around.Height, 1));
    }

    private static Vector2 At(in Vertex vertex) =>
        (new Vector2(vertex.X, vertex.Y) / vertex.W + Vector2.One) / 2 * Stage.Size;

    internal sealed record Shape(Vector2 A, Vector2 B, Vector2 C, uint Color)
    {
        // The lowest byte is red.
        public string Name => (Color & 0xFFFFFF) switch
        {
            0x0000FF => "red",
            0x00FF00 => "green",
            0xFF0000 => "blue",
            0xFFFFFF => "white",
            _ => $"{Color:x8}",
        };

        public float Area => Math.Abs((B.X - A.X) * (C.Y - A.Y) - (C.X - A.X) * (B.Y - A.Y)) / 2;
    }
}
