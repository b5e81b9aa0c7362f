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

    /// <summary>Gives the masks the next id of a reel.</summary>
    public void SetMaskIdToReel(int reelId) => SetMaskId(SymbolMask.GetMaskIdForReel(reelId));
}
