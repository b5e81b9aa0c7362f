using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A glint that now and then grows at one of some places, turns and shrinks.</summary>
public sealed class GlintEffect : Component
{
    /// <summary>Degrees a second, times the curve over growing and standing.</summary>
    public float _rotationSpeed;
    public Curve _rotationCurve = Curve.Linear(1, 1);
    public float _growTime;
    public float _rotationTime;
    public float _shrinkTime;
    public float _minGlintInterval;
    public float _maxGlintInterval;
    public Node[] _locations = [];
    public float _scale = 1;

    // The place of the present glint, or of the last one.
    private int _previousLocation;
    private bool _updating;
    private float _elapsedTime;
    private float _currentGlintInterval;

    /// <summary>Glints at once; null and 0 keep the places and the size it has.</summary>
    public void Glint(Node[]? locations, float scale)
    {
        Node.Active = true;
        _scale = scale > 0 ? scale : _scale;
        _locations = locations ?? _locations;
        if (_locations.Length == 0)
            return;
        // any place but the one before
        _previousLocation = (_previousLocation + 1 + Dice.Shared.Next(_locations.Length - 1)) % _locations.Length;
        _updating = true;
        _elapsedTime = 0;
        Show(0);
    }

    /// <summary>Hides the glint until it is asked for again.</summary>
    public void Stop()
    {
        _updating = false;
        _elapsedTime = 0;
        Node.Active = false;
    }

    // It runs while the reels turn, when nothing may allocate; a tween would.
    protected override void OnUpdate()
    {
        _elapsedTime += Time.Delta;
        if (!_updating)
        {
            if (_elapsedTime > _currentGlintInterval)
                Glint(locations: null, scale: 0);
            return;
        }
        var standsUntil = _growTime + _rotationTime;
        if (_elapsedTime >= standsUntil + _shrinkTime)
        {
            Show(0);
            _updating = false;
            _elapsedTime = 0;
            _currentGlintInterval = Flicker.Between(_minGlintInterval, _maxGlintInterval);
            return;
        }
        if (_elapsedTime < _growTime)
            Show(_elapsedTime / _growTime);
        else if (_elapsedTime <= standsUntil)
            Show(1);
        else
            Show(1 - (_elapsedTime - standsUntil) / _shrinkTime);
        Node.LocalAngle += _rotationSpeed * Time.Delta * _rotationCurve.At(_elapsedTime / standsUntil);
    }

    private void Show(float share)
    {
        Node.Position = _locations[_previousLocation].Position;
        Node.LocalScale = new Vector3(new Vector2(_scale * share), 1);
    }
}
