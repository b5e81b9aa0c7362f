using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadRequest
{
    public Texture? _texture;

    private int _textureUsageCount;

    /// <summary>Counts one more sprite that shows the picture.</summary>
    public void TextureUseStart() => _textureUsageCount++;

    /// <summary>Counts one less; the last one takes the picture out of memory.</summary>
    public void TextureUseEnd()
    {
        if (--_textureUsageCount <= 0) DestroyTexture();
    }

    internal void DestroyTexture()
    {
        _texture?.Dispose();
        _texture = null;
        _complete = false;
    }
}
