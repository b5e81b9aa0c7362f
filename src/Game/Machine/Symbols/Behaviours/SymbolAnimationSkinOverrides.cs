using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Says which skin each symbol of the machine wears.</summary>
public sealed class SymbolAnimationSkinOverrides : Component
{
    public static SymbolAnimationSkinOverrides? instance;

    public List<SkinSettings> _animations = [];

    public SkinSettings? GetSkin(SymbolValue sv)
    {
        foreach (var entry in _animations)
            if (entry._symbol == sv)
                return entry;
        return null;
    }

    /// <summary>Gives a symbol a skin, which shows when the symbol next enters a reel or wins.</summary>
    public SkinSettings SetSkin(SymbolValue sv, string skin)
    {
        var entry = GetSkin(sv);
        if (entry == null)
        {
            entry = new SkinSettings { _symbol = sv };
            _animations.Add(entry);
        }
        entry._name = skin;
        return entry;
    }

    protected override void OnCreated() => instance = this;

    /// <summary>One symbol's skin.</summary>
    public sealed class SkinSettings
    {
        public SymbolValue _symbol;
        public string _name = "";
    }
}
