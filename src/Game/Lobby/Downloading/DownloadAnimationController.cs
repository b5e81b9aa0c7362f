using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A keyhole that fills with water: first its stem, then its round head.</summary>
public sealed class DownloadAnimationController : DownloadAnimationControllerBase
{
    // The percentages at which the stem is full, and at which the water's edge is widest.
    private const float STEM = 70, WIDEST = 85;

    private const float UNLOCK_TIME = 0.7f;

    public Node _keyHole = null!;
    public Node _edge = null!;
    public Node _water1 = null!;
    public Node _water2 = null!;

    /// <summary>How far the water's edge rises with each percent.</summary>
    public float edgeShiftMultiplier = 1.68f;

    /// <summary>Hidden until there is a download to tell of.</summary>
    public Node? _share;
    public Label? _shareText;

    private float _startEdgeY;
    private float _maxWater1ScaleY;
    private Vector3 _water2Scale;

    public override void AnimateOnUnlock()
    {
        GlobalSounds.Play(sounds => sounds._unlockLockSpin);
        var rest = _keyHole.LocalPosition;
        _keyHole.Position = new Vector3(512, 384, _keyHole.Position.Z);
        _keyHole.LocalScale = new Vector3(2);
        _keyHole.LocalAngle = 90;
        _keyHole.MoveLocalTo(rest, UNLOCK_TIME);
        _keyHole.ScaleTo(1, UNLOCK_TIME);
        _keyHole.TurnTo(0, UNLOCK_TIME);
    }

    protected override void OnCreated()
    {
        _startEdgeY = _edge.LocalPosition.Y;
        _maxWater1ScaleY = _water1.LocalScale.Y;
        _water2Scale = _water2.LocalScale;
        SyncView();
        _share?.Active = false;
    }

    protected override void SyncView()
    {
        var oneWater = GameSettings.instance.OrNull()?._isMoonbrook == true;
        var stemShare = Math.Min(1, progress / (oneWater ? 100 : STEM));
        _water1.LocalScale = new Vector3(1, stemShare * _maxWater1ScaleY, 1);
        if (!oneWater)
            _water2.LocalScale = new Vector3(_water2Scale.X,
                _water2Scale.Y * Math.Max(0, progress - STEM) / (100 - STEM), 1);
        _edge.LocalPosition = _edge.LocalPosition with { Y = _startEdgeY + progress * edgeShiftMultiplier };
        if (progress < 100)
        {
            var width = Math.Max(1, 1.5f - Math.Abs(progress - WIDEST) / (100 - STEM));
            _edge.LocalScale = new Vector3(width, 1, 1);
        }
        _share?.Active = true;
        _shareText?.SetNumber(progress, "", "%");
    }
}
