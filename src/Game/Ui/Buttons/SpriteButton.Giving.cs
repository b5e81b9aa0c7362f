using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// How a button gives under the finger when it has no drawing for that.
public partial class SpriteButton
{
    /// <summary>How small the button becomes; 1 keeps its size.</summary>
    public float targetScale = 0.95f;

    /// <summary>The button also moves, by <see cref="targetMovement"/>.</summary>
    public bool doTargetPos;
    public Vector3 targetMovement;

    public float scaleTime = 0.05f;

    private Tween? _scaling;
    private Tween? _sliding;
    private Vector3? _restingScale;
    private Vector3? _restingPlace;

    protected override void GiveWay(bool down)
    {
        if (targetScale != 1)
        {
            _scaling?.Kill();
            _restingScale ??= Node.LocalScale;
            _scaling = Node.ScaleTo(_restingScale.Value * (down ? targetScale : 1), scaleTime)
                .Ease(Ease.Linear).Unscaled();
            if (!down)
                _scaling.OnDone(() => _restingScale = null);
        }
        if (doTargetPos)
        {
            _sliding?.Kill();
            _restingPlace ??= Node.LocalPosition;
            var place = _restingPlace.Value + (down ? targetMovement : Vector3.Zero);
            _sliding = Node.MoveLocalTo(place, scaleTime).Ease(Ease.Linear);
            if (!down)
                _sliding.OnDone(() => _restingPlace = null);
        }
    }

    // What is switched off under the finger shall not come back small.
    private void EndGiving()
    {
        _scaling?.Kill();
        _sliding?.Kill();
        if (_restingScale is { } scale)
            Node.LocalScale = scale;
        if (_restingPlace is { } place)
            Node.LocalPosition = place;
        _restingScale = null;
        _restingPlace = null;
    }
}
