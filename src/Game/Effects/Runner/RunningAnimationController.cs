using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The scene around Vesko's reels: he runs after Grumvex on an endless lane, in a world with its own cameras and scale.
/// </summary>
public sealed partial class RunningAnimationController : Component
{
    public static RunningAnimationController? instance;

    /// <summary>
    /// The runner's animator, with the number "Speed", the triggers "SpinJump", "HighJump", "Fall", "Grounded" and
    /// "Cheer", and the clip "Base.idle".
    /// </summary>
    public Animator _runner = null!;

    /// <summary>What jumps and speed levels move.</summary>
    public Node _runnerRoot = null!;

    public TileableGround[] _groundTilesNormal = [];
    public TileableGround[] _groundTilesBonusGame = [];

    /// <summary>A tile that has passed this place comes again at the other end.</summary>
    public Node _loopingBarrier = null!;

    private SlotMachine _slotMachine = null!;
    private GroundLoop _normalGround = null!;
    private GroundLoop _bonusGround = null!;
    private GroundLoop _ground = null!;

    /// <summary>Raised with how far the ground has moved in this frame; to the left is negative.</summary>
    public event Action<float>? _onGroundMoved;

    /// <summary>Units a second at which the ground passes.</summary>
    public float GroundSpeed => _runner.Current == "Base.idle" ? 0 : _runnerCurrentSpeed * _groundSpeedMod;

    private static CameraLocator Cameras => CameraLocator.instance!;

    protected override void OnCreated()
    {
        instance = this;
        _slotMachine = SlotMachine.instance!;
        _normalGround = new GroundLoop(_groundTilesNormal);
        _bonusGround = new GroundLoop(_groundTilesBonusGame);
        _ground = _normalGround;
        _lane = _runnerRoot.LocalPosition;
        _grumvexStartPos = _grumvexRoot.Position;
        _grumvexRot = new Vector3(0, 0, _grumvexRoot.LocalAngle);
        _grumvexStartRot = _grumvexRot;
        ChangeSpeed(_runnerWalkConfig, delayTweens: 0);
        ShowDebugUi(true);
        // The run grows with what the machine does: a walk, a run, and in free spins a rocket.
        _slotMachine.OnPaylineAnimate += BurstRings;
        _slotMachine.OnSpinStart += BreakIntoRun;
        _slotMachine.OnStartFreeSpins += OnStartFreeSpins;
        _slotMachine.OnEndFreeSpins += OnEndFreeSpins;
        _slotMachine.OnEndOfSpinSequenceDone += NoteEndOfSpin;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnPaylineAnimate -= BurstRings;
        _slotMachine.OnSpinStart -= BreakIntoRun;
        _slotMachine.OnStartFreeSpins -= OnStartFreeSpins;
        _slotMachine.OnEndFreeSpins -= OnEndFreeSpins;
        _slotMachine.OnEndOfSpinSequenceDone -= NoteEndOfSpin;
        _machineTween?.Kill();
        if (instance == this)
            instance = null;
    }

    protected override void OnUpdate()
    {
        UpdateSpeed();
        var distance = GroundSpeed * Time.Delta;
        PaceGrumvex(distance);
        if (distance <= 0)
            return;
        _ground.MoveLeft(distance, _loopingBarrier.Position.X);
        _onGroundMoved.Raise(-distance);
    }

    /// <summary>Lays the bonus game's ground, or the usual one again.</summary>
    public void SwitchGroundTiles(bool toBonus)
    {
        _normalGround.Show(!toBonus);
        _bonusGround.Show(toBonus);
        _ground = toBonus ? _bonusGround : _normalGround;
    }

    /// <summary>The tile that comes last.</summary>
    public Node GetEndTile() => _ground.EndTile._t;

    /// <summary>Lets a thing ride along with the last tile, from where it is now.</summary>
    public void AttachToEndTile(Node t) => t.SetParent(GetEndTile());

    /// <summary>The place at the runner's depth that covers a place of the reels on the screen.</summary>
    public Vector3 FromReels(Vector3 place)
    {
        var scene = Cameras._3DSceneAbove!;
        var onScreen = Cameras._symbols!.WorldToScreen(place);
        var depth = _runnerRoot.Position.Z - scene.Node.Position.Z;
        return scene.ScreenToWorld(onScreen with { Z = depth });
    }

    /// <summary>The place among the reels that covers a place of this scene on the screen.</summary>
    public static Vector3 ToReels(Vector3 place) =>
        Cameras._symbols!.ScreenToWorld(Cameras._3DSceneAbove!.WorldToScreen(place)) with { Z = 0 };
}
