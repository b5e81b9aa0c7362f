using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Widens a background to the screen, once.</summary>
public class SpriteExpander : Component
{
    private const float MARGIN = 40;

    public Picture? _sprite;
    public bool _centered;

    protected override void OnStart()
    {
        if (!_sprite.Exists() || FlexibleUICamera._camera is not { } camera)
            return;
        var width = MathF.Round(camera.WorldRect.Width) + MARGIN;
        if (_sprite.Node.Box is { } box)
            box.Size = box.Size with { X = width };
        else
            _sprite.Size = new Vector2(width, _sprite.LocalBounds.Height);
        if (width >= FlexibleUICamera.DESIGN_SIZE.X && !_centered)
            _sprite.Node.LocalPosition = _sprite.Node.LocalPosition with { X = MathF.Round((FlexibleUICamera.DESIGN_SIZE.X - width) / 2) };
    }
}
