using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// A tall symbol covers several cells. One of them carries the art; when it leaves the reel, the next one takes it over.
public sealed partial class ReelSymbol2D
{
    private readonly List<ReelSymbol2D> _TallSymbolRefs = [];

    /// <summary>Joins the tall symbol of the cell next to it; false when they aren't pieces of the same one.</summary>
    internal bool JoinTallSymbol(ReelSymbol2D neighbour, bool neighbourIsBelow)
    {
        if (neighbour._TallPos < 0 || _TallPos < 0)
            return false;
        if (neighbour._SymbolValue != _SymbolValue || neighbour._TallSymbolHeight != _TallSymbolHeight)
            return false;
        // Pieces are counted from the bottom, so a neighbour below has the lower number.
        var expectedPos = neighbour._TallPos + (neighbourIsBelow ? 1 : -1);
        if (_TallPos != expectedPos)
            return false;
        var owner = neighbour._AttachedTallSymbolOwner.OrNull() ?? neighbour;
        Release(ref _symbolAnimation);
        owner._TallSymbolRefs.Add(this);
        SetTallSymbolOwner(owner);
        return true;
    }

    /// <summary>Names the cell that carries the art.</summary>
    public void SetTallSymbolOwner(ReelSymbol2D owner)
    {
        _AttachedTallSymbolOwner = owner;
        _AttachedTallSymbol = null;
    }

    /// <summary>Takes over the art and the other pieces.</summary>
    public void SetTallSymbol(List<ReelSymbol2D> refs, SymbolAnimation? art)
    {
        if (!art.Exists())
            return;
        _AttachedTallSymbolOwner = null;
        _AttachedTallSymbol = art;
        _symbolAnimation = art;
        art.Node.SetParent(_symbolRoot);
        art.Node.LocalPosition = LocalPositionForTallPosition();
        _TallSymbolRefs.AddRange(refs);
        foreach (var piece in refs)
            piece.SetTallSymbolOwner(this);
    }

    /// <summary>From the cell's middle to that of the whole tall symbol (2 to 4 cells), a little nearer.</summary>
    public Vector3 LocalPositionForTallPosition() =>
        _TallSymbolHeight is >= 2 and <= 4 && _TallPos >= 0
            ? new Vector3(0, ((_TallSymbolHeight - 1) / 2f - _TallPos) * _SymbolHeight, -5)
            : Vector3.Zero;

    private void LeaveTallSymbol()
    {
        _AttachedTallSymbolOwner.OrNull()?._TallSymbolRefs.Remove(this);
        if (_AttachedTallSymbol.Exists() && _TallSymbolRefs.Count > 0)
        {
            var heir = _TallSymbolRefs[^1];
            _TallSymbolRefs.RemoveAt(_TallSymbolRefs.Count - 1);
            heir.SetTallSymbol(_TallSymbolRefs, _AttachedTallSymbol);
            _symbolAnimation = null;
        }
        _AttachedTallSymbolOwner = null;
        _AttachedTallSymbol = null;
        _TallSymbolRefs.Clear();
    }
}
