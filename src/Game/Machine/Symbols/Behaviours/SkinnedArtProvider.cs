using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives a drum's cell the picture of the skin that its symbol wears.</summary>
public sealed class SkinnedArtProvider : SymbolArtProvider
{
    public SymbolValue _symbol;
    public NamedColoredPart[] _parts = [];

    public override Sprite? GetNormalSprite() => NamedColoredPart.SpriteOf(_parts, _symbol);
}
