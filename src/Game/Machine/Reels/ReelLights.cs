using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The light on a flat reel: streaks while it races,
/// a flash when it lands, a frame while it could bring the feature.
/// </summary>
public sealed class ReelLights : Component
{
    private const float FLASH_SECONDS = 0.4f;
    private const float FRAME_SECONDS = 0.2f;

    public Particles? _streaks;

    /// <summary>The flash, which stands on the window's lower edge.</summary>
    public Picture? _flash;

    /// <summary>Everything that shows the hope for a feature.</summary>
    public Group? _hope;

    /// <summary>
    /// The parts of <see cref="_hope"/> that take the window's size
    /// with <see cref="_frameMargin"/> on top.
    /// </summary>
    public Picture[] _frames = [];
    public Vector2 _frameMargin;
    public Particles? _sparks;

    private float _flashLeft;
    private bool _hopes;

    /// <summary>Lays the lights around a window of that size.</summary>
    public void Fit(Vector2 window, Color color)
    {
        _streaks!.Look.Area = window * 0.9f;
        _sparks!.Look.Area = window;
        _flash!.Size = new Vector2(window.X, window.Y * 0.6f);
        _flash.Node.LocalPosition = new Vector3(0, -window.Y * 0.2f, 0);
        _flash.Color = color;
        foreach (var frame in _frames)
            frame.Size = window + _frameMargin;
    }

    /// <summary>Shows the reel's speed, from 0 at rest to 1 at full speed.</summary>
    public void ShowSpeed(float share)
    {
        _streaks!.Emitting = share > 0.5f;
        _streaks.Tint = Color.White.WithAlpha(share);
    }

    /// <summary>Lights the window up from below, once.</summary>
    public void Flash() => _flashLeft = 1;

    /// <summary>Fades the frame in or out.</summary>
    public void ShowHope(bool on) => _hopes = on;

    protected override void OnUpdate()
    {
        _flashLeft = Math.Max(0, _flashLeft - Time.Delta / FLASH_SECONDS);
        _flash!.Tint = Color.White.WithAlpha(_flashLeft * _flashLeft);
        var change = (_hopes ? Time.Delta : -Time.Delta) / FRAME_SECONDS;
        _hope!.Alpha = Math.Clamp(_hope.Alpha + change, 0, 1);
        _hope.Node.Active = _hope.Alpha > 0;
    }
}
