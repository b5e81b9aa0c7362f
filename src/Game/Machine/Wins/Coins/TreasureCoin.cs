using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A coin, star or tournament symbol that spins while it flies, and waits in its pool otherwise.</summary>
public partial class TreasureCoin : Component
{
    private const float GROW_SECONDS = 0.14f;

    /// <summary>The frames of one turn.</summary>
    public Sprite[] _sprites = [];
    public Picture? _art;

    /// <summary>Seconds that each frame is shown.</summary>
    public float _timeForSprite = 0.125f;

    /// <summary>Degrees a second; each flight spins at a speed up to this, one way or the other.</summary>
    public float _maxRotationSpeed = 5000;

    private float _secondsFlown;
    private float _size = 1;
    private float _rotationSpeed;
    private float _timeSinceSpriteChange;
    private int _spriteFrame;

    /// <summary>What the flying thing is, which decides where it counts.</summary>
    public enum Type
    {
        Star = 0,
        Coin = 1,
        Tournament = 2,
    }

    /// <summary>The part that flies.</summary>
    public Node _topT => Node;

    protected override void OnCreated()
    {
        _art ??= Node.GetBelow<Picture>(includeHidden: true);
        _bottomRot = _bottomT.OrNull()?.Rotation ?? Quaternion.Identity;
        Node.Active = false;
    }

    /// <summary>Leaves the pool with a spin of its own.</summary>
    [Bindable]
    public void StartMoving()
    {
        Node.Active = true;
        Node.LocalScale = Vector3.Zero;
        _secondsFlown = 0;
        _rotationSpeed = Dice.Between(-_maxRotationSpeed, _maxRotationSpeed);
        _timeSinceSpriteChange = 0;
        if (_visualStyle == VisualStyle.ThreeD)
            StartTumbling();
        else if (_sprites.Length > 0)
            ShowFrame(Dice.Shared.Next(_sprites.Length));
    }

    public void Hide() => Node.Active = false;

    protected override void OnUpdate()
    {
        _secondsFlown += Time.Delta;
        Node.LocalScale = new Vector3(Math.Min(1, _secondsFlown / GROW_SECONDS) * _size);
        if (_visualStyle == VisualStyle.ThreeD)
            Tumble();
        else if (_art.Exists())
            Spin(_art);
    }

    private void Spin(Picture art)
    {
        art.Node.LocalAngle += _rotationSpeed * Time.Delta;
        _timeSinceSpriteChange += Time.Delta;
        if (_timeSinceSpriteChange <= _timeForSprite || _sprites.Length == 0)
            return;
        _timeSinceSpriteChange %= _timeForSprite;
        ShowFrame((_spriteFrame + 1) % _sprites.Length);
    }

    private void ShowFrame(int frame)
    {
        _spriteFrame = frame;
        _art.OrNull()?.Sprite = _sprites[frame];
    }
}
