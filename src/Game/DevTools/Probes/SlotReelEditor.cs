using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Runs a column of symbols downwards without end, to see how a strip looks in motion.</summary>
public sealed class SlotReelEditor : Component
{
    private const float STEP = 5;

    /// <summary>The top one first; at least two, evenly spaced.</summary>
    public List<SymbolAnimation> _symbols = [];

    private float _symbolDistance;
    private Vector3 _cycleSymbolPosTop;
    private Vector3 _cycleSymbolPosBottom;

    protected override void OnStart()
    {
        Enabled = _symbols.Count >= 2;
        if (!Enabled)
            return;
        _symbolDistance = _symbols[0].Node.Position.Y - _symbols[1].Node.Position.Y;
        _cycleSymbolPosTop = _symbols[0].Node.Position + Vector3.UnitY * _symbolDistance;
        _cycleSymbolPosBottom = _symbols[^1].Node.Position - Vector3.UnitY * _symbolDistance;
    }

    protected override void OnUpdate()
    {
        var round = Vector3.UnitY * _symbolDistance * _symbols.Count;
        foreach (var symbol in _symbols)
        {
            var node = symbol.Node;
            node.LocalPosition -= Vector3.UnitY * STEP;
            if (node.Position.Y < _cycleSymbolPosBottom.Y)
                node.Position += round;
            else if (node.Position.Y > _cycleSymbolPosTop.Y)
                node.Position -= round;
        }
    }
}
