using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Rays of light that turn and breathe.</summary>
public sealed class RaysScript : Component
{
    private const float StepsPerSecond = 50;

    /// <summary>How many degrees the rays turn in a fiftieth of a second.</summary>
    public float rotateSpeed = 0.5f;

    /// <summary>The angle now, in degrees.</summary>
    public float rotator;

    /// <summary>How visible the rays are now.</summary>
    public float alpha = 1;

    /// <summary>The scale at which the rays are smallest.</summary>
    public float size = 1;

    private Renderer? _rays;
    private float _scale;

    // Scale and alpha each go to their next value at a speed, for so many seconds more.
    private float _scaleSpeed, _scaleSecondsLeft;
    private float _alphaSpeed, _alphaSecondsLeft;

    protected override void OnCreated()
    {
        _rays = Get<Renderer>();
        _scale = Node.LocalScale.X;
    }

    protected override void OnUpdate()
    {
        if (_scaleSecondsLeft <= 0)
            goAgain();
        _scale += _scaleSpeed * Math.Min(Time.Delta, _scaleSecondsLeft);
        // The light may have come to its value before the size does, and then it waits.
        alpha += _alphaSpeed * Math.Clamp(_alphaSecondsLeft, 0, Time.Delta);
        _scaleSecondsLeft -= Time.Delta;
        _alphaSecondsLeft -= Time.Delta;
        rotator = (rotator + rotateSpeed * StepsPerSecond * Time.Delta) % 360;
        Node.LocalAngle = rotator;
        Node.LocalScale = new Vector3(_scale, _scale, 1);
        _rays?.Tint = new Color(1, 1, 1, alpha);
    }

    private void goAgain()
    {
        _alphaSecondsLeft = Dice.Between(0.6f, 1.2f);
        _scaleSecondsLeft = Dice.Between(0.7f, 0.8f);
        _alphaSpeed = (Dice.Between(0.5f, 0.8f) - alpha) / _alphaSecondsLeft;
        _scaleSpeed = (Dice.Between(size, size + 0.3f) - _scale) / _scaleSecondsLeft;
    }
}
