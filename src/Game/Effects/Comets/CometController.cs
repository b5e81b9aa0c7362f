using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tail of light behind a symbol that flies by. It serves one flight after the other.</summary>
public sealed class CometController : IdleGlow
{
    public Particles[] _tails = [];
    public Template? _trailPrefab;
    public Template? _explosionPrefab;

    /// <summary>How many trails there are, spread over the <see cref="_trailXWidth"/>.</summary>
    public int _trailNumber = 10;
    public float _trailXWidth = 100;

    /// <summary>The width of a single trail, at least and at most.</summary>
    public float _trailMinXWidth = 35;
    public float _trailMaxXWidth = 65;
    public float _trailMinTime = 0.2f;
    public float _trailMaxTime = 0.4f;

    private readonly List<Node> _trails = [];
    private float _timeLeft;

    /// <summary>Starts the tails, and draws trails for so long.</summary>
    [Bindable]
    public void Animate(float animationTime)
    {
        StopAnimateIdle(immediate: true);
        _timeLeft = animationTime;
        foreach (var tail in _tails)
        {
            tail.Emitting = true;
            tail.Play();
        }
        var gap = _trailXWidth / _trailNumber;
        for (var i = 0; i < _trails.Count; i++)
        {
            var x = gap * i - _trailXWidth / 2 + Dice.Between(-gap, gap);
            // Below the symbol, and behind it.
            _trails[i].LocalPosition = new Vector3(x, -130, 74);
            _trails[i].Active = true;
            if (_trails[i].GetBelow<Trail>() is not { } trail)
                continue;
            trail.Clear();
            trail.Width = Dice.Between(_trailMinXWidth, _trailMaxXWidth);
            trail.Seconds = NormalizedRandom(_trailMinTime, _trailMaxTime);
        }
    }

    /// <summary>The symbol has landed and bursts; without an explosion, the tails go on.</summary>
    [Bindable]
    public void Explode()
    {
        if (_explosionPrefab == null)
            return;
        // Behind the symbol, but before its tails.
        _explosionPrefab.Spawn().Position = Node.Position with { Z = 33 };
        StopTails();
    }

    /// <summary>Takes the whole comet away at once.</summary>
    public void StopAnimation()
    {
        StopAnimateIdle(immediate: true);
        StopTails();
        foreach (var tail in _tails)
            tail.Clear();
        HideTrails();
    }

    protected override void OnCreated()
    {
        if (_trailPrefab != null)
            for (var i = 0; i < _trailNumber; i++)
            {
                _trails.Add(_trailPrefab.Spawn(Node));
                _trails[i].SetLayerInTree(Node.Layer);
            }
        HideTrails();
    }

    protected override void OnUpdate()
    {
        if (_timeLeft <= 0)
            return;
        _timeLeft -= Time.Delta;
        if (_timeLeft <= 0)
            HideTrails();
    }

    // Often far below `min`, which frays the tail.
    private static float NormalizedRandom(float min, float max)
    {
        var longest = (min + max) / 2;
        var shortest = (max - longest) / 3;
        return Dice.Between(longest, shortest);
    }

    private void HideTrails()
    {
        _timeLeft = 0;
        foreach (var trail in _trails)
            trail.Active = false;
    }

    private void StopTails()
    {
        foreach (var tail in _tails)
        {
            tail.Emitting = false;
            tail.Stop();
        }
    }
}
