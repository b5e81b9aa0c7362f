using System.Numerics;

namespace Quillmarsh.Engine.Tests;

/// <summary>Gives each test plain coloured areas and a device that writes down how they are drawn.</summary>
public abstract class DrawingTest : EngineTest
{
    protected static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    internal PaperGpu Gpu { get; } = new();

    protected DrawingTest() => Stage.Gpu = Gpu;

    /// <summary>A square of 100 in the middle of the screen, or as told.</summary>
    protected static Picture Square(Color color, Node? parent = null, Vector3? at = null, Texture? texture = null)
    {
        var middle = parent == null ? new Vector3(512, 384, 0) : Vector3.Zero;
        var node = new Node("square", parent) { LocalPosition = at ?? middle };
        var picture = node.Add<Picture>();
        picture.Color = color;
        picture.Size = new Vector2(100);
        if (texture != null)
        {
            picture.Sprite = new Sprite
            {
                Name = "test",
                Texture = texture,
                Uv = new Rect(0, 0, 1, 1),
                Size = new Vector2(100),
            };
        }
        return picture;
    }

    /// <summary>A texture of one white pixel, half transparent or as told.</summary>
    protected static Texture WhiteTexture(byte alpha = 128) => Texture.From(1, 1, [alpha, alpha, alpha, alpha]);
}
