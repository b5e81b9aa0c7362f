using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Steps an emitter along its parent's depth, and leaves one particle at each step.</summary>
public sealed class FrenzyModeLightController : Component
{
    /// <summary>Steps towards smaller depths instead of larger ones.</summary>
    public bool _up;
    public float _timeDelta = 0.1f;
    public int _numEmissions = 5;
    public int _distance = 240;

    private Particles? _particles;
    private float _timeSinceLastEmit;
    private int _currentEmission;

    protected override void OnCreated() => _particles = Get<Particles>();

    protected override void OnUpdate()
    {
        if (_particles == null)
            return;
        _timeSinceLastEmit += Time.Delta;
        if (_timeSinceLastEmit <= _timeDelta)
            return;
        _timeSinceLastEmit = 0;
        _currentEmission = (_currentEmission + 1) % (_numEmissions + 1);
        var direction = _up ? -1f : 1f;
        var depth = direction * _currentEmission / _numEmissions * _distance;
        Node.LocalPosition = Node.LocalPosition with { Z = depth };
        _particles.Burst(1);
    }
}
