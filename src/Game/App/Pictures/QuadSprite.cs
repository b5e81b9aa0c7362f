using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows a texture of any size, as high as its box and as wide as the picture wants.</summary>
public class QuadSprite : Component
{
    public Picture? _image;

    public void LoadTexture(Texture? tex)
    {
        if (tex == null)
        {
            Logger.LogError("QuadSprite: LoadTexture: texture is null! " + Name);
            return;
        }
        if (!_image.Exists()) return;
        _image.Sprite = new Sprite
        {
            Name = Name,
            Texture = tex,
            Uv = new Rect(0, 0, 1, 1),
            Size = new Vector2(tex.Width, tex.Height),
        };
        if (_image.Node.Box is { } box) box.Size = new Vector2(box.Height * tex.Width / tex.Height, box.Height);
    }
}
