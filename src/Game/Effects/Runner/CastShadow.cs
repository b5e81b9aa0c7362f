using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A shadow that stays on the ground under somebody, and pales as he rises.</summary>
public sealed class CastShadow : Component
{
    public Node? _caster;

    /// <summary>The height from which on there is no shadow.</summary>
    public float _fadeHeight = 1;

    private float _restY;

    protected override void OnCreated() => _restY = _caster!.Position.Y;

    protected override void OnLateUpdate()
    {
        Node.Position = Node.Position with { X = _caster!.Position.X };
        var height = _caster.Position.Y - _restY;
        var alpha = Math.Clamp(1 - height / _fadeHeight, 0, 1);
        Get<Renderer>()!.Tint = Color.White.WithAlpha(alpha);
    }
}
