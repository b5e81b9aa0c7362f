using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A little flyer that grows out of nothing and shrinks back into it. Then it rests until it is sent out again.
/// </summary>
public sealed class batScript : Component
{
    public float lifetime = 1;

    private Vector2 _velocity;
    private float _age, _fullSize = 1;

    /// <summary>Begins a flight, in units a second.</summary>
    public void Fly(Vector2 velocity)
    {
        _velocity = velocity;
        _age = 0;
        _fullSize = Dice.Between(0.8f, 1);
        Node.LocalScale = new Vector3(0, 0, 1);
        Node.Active = true;
    }

    protected override void OnUpdate()
    {
        _age += Time.Delta;
        var size = _fullSize * Math.Max(1 - Math.Abs(2 * _age / lifetime - 1), 0);
        Node.LocalScale = new Vector3(size, size, 1);
        Node.LocalPosition += new Vector3(_velocity * Time.Delta, 0);
        Node.Active = _age < lifetime;
    }
}
