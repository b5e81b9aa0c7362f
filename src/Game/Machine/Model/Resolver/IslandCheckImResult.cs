namespace Quillmarsh.Game;

/// <summary>What the island search knows about a cell.</summary>
public struct IslandCheckImResult
{
    /// <summary>The cell belongs to an island that is large enough to pay.</summary>
    public bool _used;

    /// <summary>Set together with <see cref="_used"/>; a cell that was only looked at stays unmarked.</summary>
    public bool _checked;

    /// <summary>The cell holds a substitute that has already stood in for another symbol.</summary>
    public bool _wasSubstituted;

    /// <summary>No search has to start from the cell any more.</summary>
    internal readonly bool IsDone => _checked || _used || _wasSubstituted;
}
