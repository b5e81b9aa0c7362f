namespace Quillmarsh.Game;

/// <summary>What one substitute may stand for, and on which reels.</summary>
public sealed class SubstitutionInfo : SymbolRule
{
    public HashSet<SymbolValue> _except = [];

    /// <summary>The reels, from 0; every reel when empty.</summary>
    public List<int> _reels = [];


    public bool AppliesTo(int reelId) => _reels.Count == 0 || _reels.Contains(reelId);
}
