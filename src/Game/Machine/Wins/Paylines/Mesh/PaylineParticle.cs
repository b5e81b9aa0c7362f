using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Runs along a win's line and leaves sparks behind.</summary>
public sealed class PaylineParticle : Component
{
    // Units a second, all the way.
    private const float MAX_SPEED = 2000;

    public Particles[] _p = [];

    /// <summary>The way between two sparks, which keeps the trail whole at any rate of frames.</summary>
    public float _sparkSpacing = 14;

    private Vector3[] _points = [];
    private int _currentTarget;
    private int _runsLeft;
    private Action<PaylineParticle>? _done;
    private Action<PaylineParticle>? _totallyDone;

    /// <summary>
    /// Starts the runs. One callback comes at the end of the last, the other when the sparks have died.
    /// </summary>
    public void PlayParticle(PaylineSymbolPositions payline, Action<PaylineParticle>? done,
        Action<PaylineParticle>? totallyDone, int runs, Color colour)
    {
        StopAllRoutines();
        _points = payline._positions;
        _done = done;
        _totallyDone = totallyDone;
        _runsLeft = runs;
        BeginRun();
        foreach (var sparks in _p)
        {
            sparks.StartColor = colour;
            sparks.Play();
        }
    }

    protected override void OnUpdate()
    {
        for (var way = MAX_SPEED * Time.Delta; way > 0 && _runsLeft > 0; way -= _sparkSpacing)
        {
            foreach (var sparks in _p)
                sparks.Burst(1);
            Advance(Math.Min(way, _sparkSpacing));
        }
    }

    // Hidden halfway, it must not go on over the next spin's symbols.
    protected override void OnDisabled()
    {
        _runsLeft = 0;
        foreach (var sparks in _p)
            sparks.Clear();
        Finish();
    }

    private void BeginRun()
    {
        Node.Position = _points[0];
        _currentTarget = 1;
    }

    private void Advance(float way)
    {
        var toTarget = _points[_currentTarget] - Node.Position;
        if (toTarget.Length() > way)
        {
            Node.Position += Vector3.Normalize(toTarget) * way;
            return;
        }
        Node.Position = _points[_currentTarget];
        _currentTarget++;
        if (_currentTarget < _points.Length)
            return;
        _runsLeft--;
        if (_runsLeft > 0)
            BeginRun();
        else
        {
            StartRoutine(StopParticle());
            _done.Raise(this);
        }
    }

    private IEnumerator StopParticle()
    {
        yield return Wait.Seconds(_p[0].Look.Life.Y);
        Finish();
    }

    private void Finish()
    {
        foreach (var sparks in _p)
            sparks.Stop();
        var tell = _totallyDone;
        _totallyDone = null;
        tell.Raise(this);
    }
}
