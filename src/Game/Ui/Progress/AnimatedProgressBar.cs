using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bar with round ends that takes the same time for every change, and says when it moves.</summary>
public class AnimatedProgressBar : Component
{
    private const float EFFECT_DELAY = 3;

    /// <summary>
    /// The filled part, whose box fills the bar. Sliced, its ends keep their shape, and shrink only where it is shorter
    /// than they are.
    /// </summary>
    public Picture? _fill;

    /// <summary>Follows the end of the filled part, with whatever shall sparkle there.</summary>
    public Node? _barEndT;

    /// <summary>Rides on the end, from a few seconds after the start on.</summary>
    public Template? _rightSideFXPrefab;

    public float _barScaleTimeTuningValue = 0.25f;

    private double _minValue;
    private double _maxValue;
    private float _share;
    private Tween? _move;
    private bool _setup;
    private Action<Node>? _onTransformCreateCallback;
    private event Action? _onStartMoving;
    private event Action? _onStopMoving;

    /// <summary>Sets the range and empties the bar.</summary>
    public void SetMaxAndMinValues(double minValue, double maxValue)
    {
        _minValue = minValue;
        _maxValue = maxValue;
        SetCurrentValue(minValue, immediately: false);
    }

    /// <summary>Moves or jumps to a value; an empty range counts as nothing.</summary>
    public void SetCurrentValue(double currentValue, bool immediately)
    {
        var target = _maxValue > _minValue
            ? (float)Math.Clamp((currentValue - _minValue) / (_maxValue - _minValue), 0, 1)
            : 0;
        _move?.Kill();
        _onStartMoving.Raise();
        _move = Tweens.Number(this, _share, target, _barScaleTimeTuningValue, Show).Ease(Ease.Linear);
        // What follows a full bar is its owner's matter.
        if (target < 1)
            _move.OnDone(() => _onStopMoving.Raise());
        if (immediately)
            _move.Complete();
    }

    /// <summary>Tells when the bar sets out and when it stands, unless it stands full.</summary>
    public void AddOnMovingCallbacks(Action startCb, Action stopCb)
    {
        _onStartMoving += startCb;
        _onStopMoving += stopCb;
    }

    /// <summary>No longer tells when the bar moves.</summary>
    public void RemoveOnMovingCallbacks(Action startCb, Action stopCb)
    {
        _onStartMoving -= startCb;
        _onStopMoving -= stopCb;
    }

    /// <summary>Hands over the node that follows the end, as soon as there is one.</summary>
    public void AddOnTransformCreateCallback(Action<Node> cb)
    {
        if (_setup)
            cb(_barEndT!);
        else
            _onTransformCreateCallback = cb;
    }

    /// <summary>Puts a band of light on the bar: 0 is its left end, 1 its right one.</summary>
    public void SetBarAnimation(float t)
    {
        if (!_fill.Exists())
            return;
        _fill.Material ??= new Material
        {
            Shader = Shader.Band,
            ColorA = Color.White.WithAlpha(0.45f),
            // place, width and slant
            Values = new(0, 0.2f, 0.05f, 0),
        };
        _fill.Material.Values = _fill.Material.Values with { X = t };
    }

    protected override void OnStart()
    {
        _barEndT ??= new Node("bar end", Node) { Layer = Node.Layer };
        _setup = true;
        Show(_share);
        _onTransformCreateCallback.Raise(_barEndT);
        StartRoutine(AddEffect());
    }

    private IEnumerator AddEffect()
    {
        yield return Wait.Seconds(EFFECT_DELAY);
        _rightSideFXPrefab?.Spawn(_barEndT).GetBelow<Particles>()?.Play();
    }

    private void Show(float share)
    {
        _share = share;
        if (_fill.OrNull()?.Node.Box is not { } box)
            return;
        box.AnchorMax = box.AnchorMax with { X = share };
        _barEndT?.Position = _barEndT.Position with { X = _fill!.WorldBounds.Max.X };
    }
}
