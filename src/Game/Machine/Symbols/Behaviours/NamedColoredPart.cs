using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What a symbol shows in the skin of that name.</summary>
public sealed class NamedColoredPart
{
    /// <summary>The skin's name.</summary>
    public string _color = "";
    public Node? _part;
    public Sprite? _sprite;

    /// <summary>The first picture among the parts of the skin that a symbol wears at present.</summary>
    public static Sprite? SpriteOf(NamedColoredPart[] parts, SymbolValue symbol)
    {
        var skin = SymbolAnimationSkinOverrides.instance.OrNull()?.GetSkin(symbol)?._name;
        foreach (var part in parts)
            if (part._color == skin && part._sprite != null)
                return part._sprite;
        return null;
    }
}
