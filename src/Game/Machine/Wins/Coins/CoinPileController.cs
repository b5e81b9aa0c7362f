using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Throws a burst of coins that the balance draws in.</summary>
public class CoinPileController : Component
{
    public Particles? _explosionEmitter;
    public Renderer[] _explosionRenderers = [];
    public Range _explosionPower = new() { _min = 12, _max = 30 };

    /// <summary>Where bursts begin that name no place.</summary>
    public Node? _defaultExplosionPos;

    /// <summary>Draws the coins in.</summary>
    public Node? _target;

    /// <summary>The pause between the reels' last stop and the burst.</summary>
    public float _delayTime = 0.6f;

    private bool _isRegistered;

    /// <summary>How many coins fly at power 0 and 1.</summary>
    public class Range
    {
        public int _min;
        public int _max;
    }

    /// <summary>A burst somewhere on the screen, on a sorting layer; power 0 to 1.</summary>
    public void Explode(float power, Vector3 position, string layer)
    {
        AudioPlayer.instance?._globalAudio?._coinBurstSound.Play();
        foreach (var renderer in _explosionRenderers)
            renderer.SortingLayer = layer;
        if (!_explosionEmitter.Exists())
            return;
        _explosionEmitter.Node.Position = position;
        var coins = float.Lerp(_explosionPower._min, _explosionPower._max, Math.Clamp(power, 0, 1));
        _explosionEmitter.Burst((int)coins);
    }

    /// <summary>A burst at the machine's own place, or else in the middle of the screen.</summary>
    public void Explode(float power, string layer)
    {
        var middle = new Vector3(512, 386, 0);
        Explode(power, _defaultExplosionPos.OrNull()?.Position ?? middle, layer);
    }

    /// <summary>Where the coins fly.</summary>
    public void SetTarget(Vector3 position) => _target.OrNull()?.Position = position;

    protected override void OnUpdate()
    {
        if (_isRegistered || !SpewManager.instance.Exists())
            return;
        SpewManager.instance._pile = this;
        _isRegistered = true;
    }
}
