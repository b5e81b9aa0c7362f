using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bar that fills in whole steps.</summary>
public class ProgressBarControlStepped : ProgressBarControlBase
{
    // Leaves the gap behind the last full step open.
    private const float GAP = 0.02f;

    public int _barsCount = 10;
    public Picture? _barImage;

    private float _rangeMin;
    private float _rangeMax;

    public override void SetValueRange(float minVal, float maxVal)
    {
        _rangeMin = minVal;
        _rangeMax = maxVal;
    }

    public override void SetValue(float newValue, bool immediate)
    {
        var range = _rangeMax - _rangeMin;
        var share = Math.Abs(range) < 1e-6f ? 0 : Math.Clamp((newValue - _rangeMin) / range, 0, 1);
        var fullSteps = (int)(share * _barsCount + 1e-4f);
        _barImage?.Fill = fullSteps / (float)_barsCount - GAP;
    }
}
