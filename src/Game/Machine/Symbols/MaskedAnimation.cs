using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An effect on a symbol whose masks all take one id.</summary>
public sealed class MaskedAnimation : Component
{
    public SymbolMask[] _masks = [];

    public void SetMaskId(int uniqueMaskId)
    {
        foreach (var mask in _masks)
            mask.SetUniqueId(uniqueMaskId);
    }
}
