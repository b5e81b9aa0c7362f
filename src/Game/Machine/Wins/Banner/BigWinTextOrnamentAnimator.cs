using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A decoration of a label: it grows a moment after the label is placed, and leaves with the title.</summary>
public class BigWinTextOrnamentAnimator : Component
{
    public float _delay = 1;

    /// <summary>Lets one of several come later than the others.</summary>
    public float _delayDelta;
    public float _animationTime = 0.2f;

    public void Hide() => Node.ScaleTo(0, 0.4f).Delay(0.1f).Ease(Ease.InQuad);

    protected override void OnCreated()
    {
        var size = Node.LocalScale;
        Node.LocalScale = Vector3.Zero;
        Node.ScaleTo(size, _animationTime).Delay(_delay + _delayDelta).Ease(Ease.OutBack);
    }
}
