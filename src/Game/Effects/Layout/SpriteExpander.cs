using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Widens a background to the screen, once.</summary>
public class SpriteExpander : Component
{
    private const float MARGIN = 40;

    public Picture? _slicedSprite;
    public Picture? _tiledSprite;

    /// <summary>A plain picture, which is scaled where it stands, and only if it is too narrow.</summary>
    public Picture? _regularSprite;
    public bool _preserveAspectRatio = true;

    /// <summary>The node is the background's middle and stays; otherwise it is the left edge and moves out.</summary>
    public bool _centered;

    protected override void OnStart()
    {
        if (FlexibleUICamera._camera is not { } camera)
            return;
        var width = MathF.Round(camera.WorldRect.Width) + MARGIN;
        Stretch(_slicedSprite, width);
        Stretch(_tiledSprite, width);
        if (_regularSprite.Exists())
            ThemeBackgroundExpander.Expand(_regularSprite, _preserveAspectRatio);
    }

    private void Stretch(Picture? sprite, float width)
    {
        if (!sprite.Exists())
            return;
        if (sprite.Node.Box is { } box)
            box.Size = box.Size with { X = width };
        else
            sprite.Size = new Vector2(width, sprite.LocalBounds.Height);
        if (width < FlexibleUICamera.DESIGN_SIZE.X || _centered)
            return;
        var left = MathF.Round((FlexibleUICamera.DESIGN_SIZE.X - width) / 2);
        sprite.Node.LocalPosition = sprite.Node.LocalPosition with { X = left };
    }
}
