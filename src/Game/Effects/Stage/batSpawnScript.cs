using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A place that flyers keep fluttering out of.</summary>
public sealed class batSpawnScript : Component
{
    private const float PushTime = 0.02f, ShortestWait = 0.2f, LongestWait = 0.5f;

    /// <summary>What flutters out: a <see cref="batScript"/>.</summary>
    public Template? bats;

    /// <summary>The strongest push, which lasts a fiftieth of a second.</summary>
    public float batForce = 100;

    private readonly List<batScript> _flock = [];
    private float _wait;
    private int _next;

    // So many that the oldest has always landed when its turn comes again.
    protected override void OnCreated()
    {
        _wait = Dice.Between(ShortestWait, LongestWait);
        while (bats != null && (_flock.Count == 0 || _flock.Count * ShortestWait < _flock[0].lifetime))
        {
            _flock.Add(bats.Spawn(Node).Get<batScript>()!);
            _flock[^1].Node.Active = false;
        }
    }

    protected override void OnUpdate()
    {
        _wait -= Time.Delta;
        if (_wait <= 0 && _flock.Count > 0)
            SpawnBat();
    }

    private void SpawnBat()
    {
        _next = (_next + 1) % _flock.Count;
        var bat = _flock[_next];
        bat.Node.LocalPosition = new Vector3(Dice.Between(-50, 50), Dice.Between(-30, 30), 0);
        bat.Node.LocalAngle = Dice.Between(-12, 12);
        bat.Fly(new Vector2(Dice.Between(-1, 1), Dice.Between(-1, 1)) * batForce * PushTime);
        _wait = Dice.Between(ShortestWait, LongestWait);
    }
}
