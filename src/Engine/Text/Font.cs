namespace Quillmarsh.Engine;

/// <summary>The letters of a font and the texture of their distances.</summary>
public sealed class Font(FontFile letters, Texture texture)
{
    public FontFile Letters { get; } = letters;
    public Texture Texture { get; } = texture;
}
