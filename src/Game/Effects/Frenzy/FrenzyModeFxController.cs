/*
 * Starts all its tweens once in OnStart, the rectangle's and the label's side by side; either may
 * be missing without stopping the other.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A flash that bursts open, and a word that pops out of it and is gone.</summary>
public sealed class FrenzyModeFxController : Component
{
    private const float TARGET_Y_SCALE = 15.56f;

    public Picture? _expandableRectangle;
    public Label? _frenzyLabel;
    public float _targetXScale = 25;
    public float _animationTime = 0.1f;

    protected override void OnStart()
    {
        _expandableRectangle?.Node.ScaleTo(new Vector3(_targetXScale, TARGET_Y_SCALE, 1), _animationTime)
            .Ease(Ease.InCubic);
        // The delay equals the scaling time, so the flash fades only once fully open.
        _expandableRectangle?.FadeTo(0, 0.1f).Ease(Ease.InCubic).Delay(_animationTime);
        if (_frenzyLabel is not { } label)
            return;
        // Grows for half a second, then stays half a second more before it is destroyed.
        label.Node.ScaleTo(new Vector3(2.5f, 2.5f, 1), 0.5f).Ease(Ease.OutBack).OnDone(() => label.Node.Destroy(0.5f));
        label.FadeTo(1, 0.45f);
    }
}
