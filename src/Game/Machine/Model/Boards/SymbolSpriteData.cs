namespace Quillmarsh.Game;

/// <summary>One cell of a board: its symbol, its place in a tall symbol, and what the reels show for it.</summary>
public sealed partial class SymbolSpriteData
{
    public SymbolValue _symbolValue;

    /// <summary>The place in a tall symbol, 0 for its lowest cell; -1 for a symbol of one cell.</summary>
    public int _tallSymbolPosition = -1;

    /// <summary>
    /// The tall symbol's height in cells. On a board only its lowest cell knows it, where heights vary.
    /// </summary>
    public int _tallSymbolHeight = -1;

    /// <summary>The position on the reel's strip that the cell came from.</summary>
    public int _reelStripPosition;

    /// <summary>A bare cell that only knows its symbol.</summary>
    public SymbolSpriteData(SymbolValue value) => _symbolValue = value;

    internal SymbolSpriteData Copy() => (SymbolSpriteData)MemberwiseClone();

    internal void PlaceOnStrip(OrderedReels.SymbolData data)
    {
        _tallSymbolPosition = data._tallPosition;
        _tallSymbolHeight = data._tallHeight;
        _reelStripPosition = data._reelStripPosition;
    }
}
