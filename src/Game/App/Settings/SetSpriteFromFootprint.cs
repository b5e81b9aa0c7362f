/*
 * Copies a sprite from the edition's footprint onto an image when the component is created;
 * GameSettings.OnCreated must have set the instance by then.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Puts one of the edition's own pictures on an image.</summary>
public class SetSpriteFromFootprint : Component
{
    public enum FootprintSprite
    {
        bonusGameSkip = 0,
    }

    public Picture? _targetUiImage;
    public FootprintSprite _sprite;

    protected override void OnCreated() => SetSprite();

    public void SetSprite()
    {
        // Without a footprint the image's sprite becomes null.
        if (_sprite == FootprintSprite.bonusGameSkip && _targetUiImage.Exists())
            _targetUiImage.Sprite = GameSettings.instance._footprint?.bonusGameSkipButton;
    }
}
