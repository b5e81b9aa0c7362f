namespace Quillmarsh.Engine;

/// <summary>Many small moving pictures: a steady stream, bursts, or both.</summary>
public partial class Particles : Renderer
{
    private Particle[] _living = [];
    private float _time;
    private float _particlesDue;

    public ParticleLook Look { get; set; } = new();

    /// <summary>New particles appear while true; living ones and the look's clock go on either way.</summary>
    public bool Emitting { get; set; } = true;

    /// <summary>Plays by itself whenever its node becomes active.</summary>
    public bool PlayOnStart { get; set; } = true;

    /// <summary>Begins again when the look's duration is over.</summary>
    public bool Loop { get; set; }

    /// <summary>When set, living particles are drawn to this place, and end there.</summary>
    public Node? Attractor { get; set; }

    /// <summary>How much faster a particle moves to the attractor with each second, in units a second.</summary>
    public float AttractorStrength { get; set; }

    /// <summary>Multiplies the start colour of new particles.</summary>
    public Color StartColor { get; set; } = Color.White;

    public int Count { get; private set; }
    public bool IsPlaying { get; private set; }

    [Bindable]
    public void Play()
    {
        IsPlaying = true;
        _time = 0;
        _particlesDue = 0;
    }

    /// <summary>Emits no more; living ones finish.</summary>
    [Bindable]
    public void Stop() => IsPlaying = false;

    [Bindable]
    public void Clear() => Count = 0;

    /// <summary>Emits that many at once.</summary>
    public void Burst(int count)
    {
        for (var i = 0; i < count; i++)
            Emit();
    }

    protected internal override void OnEnabled()
    {
        if (PlayOnStart)
            Play();
    }

    protected internal override void OnDisabled()
    {
        IsPlaying = false;
        Clear();
    }

    protected internal override void OnUpdate()
    {
        Move(Time.Delta);
        if (IsPlaying)
            EmitDue(Time.Delta);
    }

    private void EmitDue(float seconds)
    {
        var before = _time;
        _time += seconds;
        if (Emitting)
        {
            foreach (var burst in Look.Bursts)
                if (burst.Time >= before && burst.Time < _time)
                    Burst(burst.Count);
            _particlesDue += Look.Rate * seconds;
            while (_particlesDue >= 1)
            {
                Emit();
                _particlesDue--;
            }
        }
        if (Look.Duration > 0 && _time >= Look.Duration)
        {
            IsPlaying = Loop;
            _time = 0;
        }
    }
}
