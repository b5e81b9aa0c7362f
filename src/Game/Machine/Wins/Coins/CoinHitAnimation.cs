using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sparks where coins start or land; they go on while coins keep coming.</summary>
public class CoinHitAnimation : Component
{
    public const float _CD_TIMER_DELTA = 0.8f;

    public Particles[] _particles = [];

    /// <summary>Seconds from the last hit to the end.</summary>
    public float _cooldownTimerDelta;

    // When the last coin came.
    private double _cdTimer;
    private bool _isPlaying;

    protected override void OnCreated()
    {
        if (_cooldownTimerDelta <= 0)
            _cooldownTimerDelta = _CD_TIMER_DELTA;
    }

    /// <summary>A coin has come; starts the sparks or keeps them going.</summary>
    public void Play()
    {
        _cdTimer = Time.Now;
        if (_isPlaying)
            return;
        _isPlaying = true;
        foreach (var particles in _particles)
            particles.Play();
    }

    /// <summary>Makes no more sparks, and may clear those in the air.</summary>
    public void Stop(bool immidately)
    {
        _isPlaying = false;
        foreach (var particles in _particles)
        {
            particles.Stop();
            if (immidately)
                particles.Clear();
        }
    }

    protected override void OnUpdate()
    {
        if (_isPlaying && Time.Now - _cdTimer >= _cooldownTimerDelta)
            Stop(immidately: false);
    }
}
