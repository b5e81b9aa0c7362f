/*
 * Turns the hue of its node's picture by whole rounds through a material of its own; Animate
 * switches the updates on, and the last round switches them off.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sends a picture's colours round the rainbow.</summary>
public sealed class SpriteHueShift : Component
{
    private readonly Material _material = new() { Shader = Shader.HueShift };
    private int _loops;
    private float _time;
    private float _loopTime;
    private Curve? _curve;

    /// <summary>Adds rounds to those still to come.</summary>
    public void Animate(float timePerLoop, int loops, Curve? curve)
    {
        _loopTime = timePerLoop;
        _curve = curve;
        _loops += loops;
        Enabled = true;
    }

    protected override void OnStart()
    {
        Get<Renderer>()?.Material = _material;
        // Rounds asked for before the start must not be lost here.
        Enabled = _loops > 0;
    }

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        var share = _loopTime > 0 ? _time / _loopTime : 1;
        _material.Values = new Vector4(Math.Clamp(_curve?.At(share) ?? share, 0, 1), 0, 0, 0);
        if (_time < _loopTime)
            return;
        // Carries the overshoot into the next round: 2.1 seconds of a 2-second round leave 0.1.
        _time -= _loopTime;
        _loops--;
        if (_loops > 0)
            return;
        _loops = 0;
        _time = 0;
        Enabled = false;
    }
}
