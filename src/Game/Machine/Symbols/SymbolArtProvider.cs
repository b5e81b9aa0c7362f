using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Gives a drum's cell other pictures than those of the symbol's template; null keeps the template's.
/// </summary>
public class SymbolArtProvider : Component
{
    public virtual Sprite? GetNormalSprite() => null;

    public virtual Sprite? GetHighlightSprite() => null;

    public virtual Sprite? GetBlurredSprite() => null;
}
