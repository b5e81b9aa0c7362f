using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Makes its node's picture a stencil: what hangs below shows only between its four corners.</summary>
public sealed class SpriteStencilMask : Component
{
    private Rect _cut;

    /// <summary>Lays the mask's corners on the picture's.</summary>
    public void SetUv2s()
    {
        if (Get<Picture>() is not { } picture)
            return;
        _cut = picture.LocalBounds;
        // These are drawn in several pieces, each with four corners of its own.
        if (picture.Mode is PictureMode.Sliced or PictureMode.Hollow or PictureMode.Tiled)
        {
            Logger.LogError("SpriteStencilMask: tried to set uv2, but mesh.uv.Length is not 4! " + picture.Mode);
            return;
        }
        var left = _cut.X;
        var bottom = _cut.Y;
        var right = _cut.X + _cut.Width;
        var top = _cut.Y + _cut.Height;
        Node.Require<Mask>().Shape = [new(left, bottom), new(right, bottom), new(right, top), new(left, top)];
    }

    protected override void OnLateUpdate()
    {
        if (Get<Picture>() is { } picture && picture.LocalBounds != _cut)
            SetUv2s();
    }
}
