namespace Quillmarsh.Game;

/// <summary>One cell of a board: the reel from the left and the visible row from the top, both from 0.</summary>
public readonly record struct SymbolPosition(int _reel, int _position)
{
    public override string ToString() => $"{{{_reel}, {_position}}}";
}
