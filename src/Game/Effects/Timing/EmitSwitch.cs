using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the emitter on its node sputter: on and off in short turns.</summary>
public sealed class EmitSwitch : Component
{
    public float _emitTime = 0.2f;
    public float _pauseTime = 0.2f;
    public bool _startFromRandomTime;

    private bool _emitting = true;
    private float _elapsedTime;
    private Particles? _ps;

    protected override void OnStart()
    {
        _ps = Get<Particles>();
        if (_startFromRandomTime)
            _elapsedTime = Dice.Between(0, _emitTime);
    }

    protected override void OnUpdate()
    {
        if (_ps == null)
            return;
        _elapsedTime += Time.Delta;
        var turn = _emitting ? _emitTime : _pauseTime;
        if (_elapsedTime <= turn)
            return;
        _emitting = !_emitting;
        if (_emitting)
            _ps.Play();
        else
            _ps.Stop();
        // Each turn is cut short by another bit, so that no rhythm shows.
        _elapsedTime = Dice.Between(0, 0.2f * _emitTime);
    }
}
