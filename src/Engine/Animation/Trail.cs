namespace Quillmarsh.Engine;

/// <summary>A ribbon that follows its node and thins out behind it.</summary>
public class Trail : Renderer
{
    public float Seconds { get; set; } = 0.4f;
    public float Width { get; set; } = 16;
    public Color EndColor { get; set; } = Color.White.WithAlpha(0);

    public void Clear()
    {
    }

    public override Rect LocalBounds => default;

    protected internal override void Draw(Painter painter)
    {
    }
}
