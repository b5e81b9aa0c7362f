using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bar that stretches a sliced picture, or a node, to a share of its length.</summary>
public class ProgressBar : ProgressBarControlBase
{
    public Node? _barT;
    public Picture? _bar;
    public float _minSize;
    public float _maxSize;

    /// <summary>Takes its present length for the full one.</summary>
    public void Init()
    {
        if (_bar.Exists())
            _maxSize = _bar.LocalBounds.Width;
        if (_barT.Exists())
            _maxSize = _barT.LocalScale.X;
    }

    public override void SetValue(float percent, bool immediate)
    {
        if (_maxSize == 0)
            Init();
        var length = _minSize + (_maxSize - _minSize) * Math.Clamp(percent, 0, 1);
        if (_bar.Exists())
        {
            if (_bar.Node.Box is { } box)
                box.Size = box.Size with { X = length };
            else
                _bar.Size = new Vector2(length, _bar.LocalBounds.Height);
            _bar.Node.LocalScale = Vector3.One;
        }
        if (_barT.Exists())
            _barT.LocalScale = _barT.LocalScale with { X = length };
    }
}
