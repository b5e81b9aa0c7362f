using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Dresses a symbol in the skin that <see cref="SymbolAnimationSkinOverrides"/> names for it.</summary>
public sealed class SymbolAnimationSkin : SymbolBehaviour
{
    public SymbolValue _symbol;

    /// <summary>Figures whose children are their skins, each called by its name.</summary>
    public Node[] _skeletonAnimations = [];
    public NamedColoredPart[] _parts = [];

    public void ApplySkin()
    {
        var skin = SymbolAnimationSkinOverrides.instance.OrNull()?.GetSkin(_symbol)?._name;
        if (skin == null)
            return;
        foreach (var figure in _skeletonAnimations)
            foreach (var look in figure.Children)
                look.Active = look.Name == skin;
        foreach (var part in _parts)
            part._part?.Active = part._color == skin;
        if (NamedColoredPart.SpriteOf(_parts, _symbol) is { } sprite)
            _symbolAnimation?.StillSprite = sprite;
    }

    protected override void Attached() => ApplySkin();

    protected override void Played() => ApplySkin();
}
