/*
 * Sizes a fill bar between a minimum and the measured size of its track. Values are clamped to the
 * range, turned into a share, and drawn by Redraw, which first completes a running tween so that
 * two never compete for the size. The track is measured on creation and again after a move to
 * another parent.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bar that grows inside its track.</summary>
public class ProgressBarControl : ProgressBarControlBase
{
    public enum Orientation
    {
        Horizontal = 0,
        Vertical = 1,
    }

    public Node? _fillBar;
    public Node? _track;

    /// <summary>The bar's size at the lowest value.</summary>
    public float _minWidth;
    public float _minHeight;
    public Orientation _orientation;
    public Ease _easeType = Ease.Linear;
    public float _easeTime;

    private float _valueMin;
    private float _valueMax = 1;
    private float _valueCur;
    private Vector2 _maxSize;
    private Tween? _tween;
    private bool _pendingReparent;

    /// <summary>The share that is filled, from 0 to 1.</summary>
    public float _percent => (_valueCur - _valueMin) / (_valueMax - _valueMin);

    public override void SetValueRange(float minVal, float maxVal)
    {
        _valueMin = minVal;
        // Equal ends would make _percent divide by zero, so 5 to 5 becomes 5 to 6 and shows empty.
        // The present value is then clamped for good: 80 under a new maximum of 50 stays 50 even
        // if the range grows later.
        _valueMax = maxVal == minVal ? maxVal + 1 : maxVal;
        SetValue(_valueCur, immediate: false);
    }

    public override void SetValue(float newValue, bool immediate)
    {
        // Math.Clamp throws when its bounds are reversed, hence Min and Max. A range from 10 down
        // to 0 works: 8 gives a share of 0.2.
        _valueCur = Math.Clamp(newValue, Math.Min(_valueMin, _valueMax), Math.Max(_valueMin, _valueMax));
        Redraw(immediate);
    }

    /// <summary>Grows along the given axis from now on.</summary>
    public void UpdateOrientation(Orientation orientation)
    {
        if (_orientation == orientation)
            return;
        _orientation = orientation;
        Redraw(immediate: true);
    }

    /// <summary>Jumps to where it is going.</summary>
    public void StopTween()
    {
        _tween?.Complete();
        _tween = null;
    }

    public override void OnReParent()
    {
        // While inactive, the move is only remembered; OnEnabled calls here again, which clears
        // the flag and measures.
        _pendingReparent = !Node.ActiveInTree;
        if (!_pendingReparent)
            StartRoutine(MeasureAgain());
    }

    protected override void OnCreated() => Measure();

    protected override void OnEnabled()
    {
        if (_pendingReparent)
            OnReParent();
    }

    private void Measure() => _maxSize = _track?.Box?.Size ?? _maxSize;

    // The layouts around the new place need a moment.
    private IEnumerator MeasureAgain()
    {
        yield return Wait.Frames(3);
        Measure();
        Redraw(immediate: true);
    }

    private void Redraw(bool immediate)
    {
        StopTween();
        if (_fillBar?.Box is not { } bar)
            return;
        // Only the chosen axis follows the share; the other takes the track's full size. Minimum
        // 20, track 220 and share 0.25 give 70.
        var size = _orientation == Orientation.Horizontal
            ? _maxSize with { X = _minWidth + (_maxSize.X - _minWidth) * _percent }
            : _maxSize with { Y = _minHeight + (_maxSize.Y - _minHeight) * _percent };
        if (immediate || _easeTime <= 0)
            bar.Size = size;
        else
            _tween = _fillBar.SizeTo(size, _easeTime).Ease(_easeType);
    }
}
