using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class DownloadRequest
{
    // A picture no larger than this only stands in for a missing one.
    private const int STAND_IN_SIDE = 8;

    public Texture? _texture;

    private int _textureUsageCount;

    internal bool IsPicture => (_flags & (DownloadFlags.Texture | DownloadFlags.SpritePacking)) != 0;

    /// <summary>Counts one more sprite that shows the picture.</summary>
    public void TextureUseStart() => _textureUsageCount++;

    /// <summary>Counts one sprite less; the last one takes the picture out of memory.</summary>
    public void TextureUseEnd()
    {
        _textureUsageCount--;
        if (_textureUsageCount <= 0) DestroyTex();
    }

    /// <summary>Makes the picture; false for none, or for the tiny stand-in of a missing one.</summary>
    internal bool ReadTexture(byte[]? png)
    {
        DestroyTex();
        _texture = PngReader.Read(png);
        var isStandIn = _texture is { Width: <= STAND_IN_SIDE, Height: <= STAND_IN_SIDE };
        if (isStandIn) DestroyTex();
        _complete = _texture != null;
        return _complete;
    }

    internal void DestroyTex()
    {
        _texture?.Dispose();
        _texture = null;
        _complete = false;
    }
}
