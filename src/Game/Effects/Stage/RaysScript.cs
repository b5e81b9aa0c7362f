using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Rays of light that turn and breathe.</summary>
public sealed class RaysScript : Component
{
    private const float StepsPerSecond = 50;

    /// <summary>How many degrees the rays turn in a fiftieth of a second.</summary>
    public float rotateSpeed = 0.5f;
    public float rotator;
    public float alpha = 1;
    public float size = 1;

    private Renderer? _rays;
    private float _scale, _scaleSpeed, _scaleLeft, _alphaSpeed, _alphaLeft;

    protected override void OnCreated()
    {
        _rays = Get<Renderer>();
        _scale = Node.LocalScale.X;
    }

    protected override void OnUpdate()
    {
        if (_scaleLeft <= 0)
            goAgain();
        _scale += _scaleSpeed * Math.Min(Time.Delta, _scaleLeft);
        alpha += _alphaSpeed * Math.Clamp(_alphaLeft, 0, Time.Delta);
        _scaleLeft -= Time.Delta;
        _alphaLeft -= Time.Delta;
        rotator = (rotator + rotateSpeed * StepsPerSecond * Time.Delta) % 360;
        Node.LocalAngle = rotator;
        Node.LocalScale = new Vector3(_scale, _scale, 1);
        _rays?.Tint = new Color(1, 1, 1, alpha);
    }

    private void goAgain()
    {
        _alphaLeft = Dice.Between(0.6f, 1.2f);
        _scaleLeft = Dice.Between(0.7f, 0.8f);
        _alphaSpeed = (Dice.Between(0.5f, 0.8f) - alpha) / _alphaLeft;
        _scaleSpeed = (Dice.Between(size, size + 0.3f) - _scale) / _scaleLeft;
    }
}
