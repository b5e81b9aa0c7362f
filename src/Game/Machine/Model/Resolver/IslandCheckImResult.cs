namespace Quillmarsh.Game;

/// <summary>What the island search knows about a cell.</summary>
public struct IslandCheckImResult
{
    /// <summary>It belongs to an island that is large enough to pay.</summary>
    public bool _used;
    public bool _checked;

    /// <summary>It holds a substitute that has already stood in for another symbol.</summary>
    public bool _wasSubstituted;
}
