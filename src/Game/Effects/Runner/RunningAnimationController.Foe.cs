using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class RunningAnimationController
{
    public Node _grumvexRoot = null!;

    /// <summary>The foe's animator, with the number "TauntIndex" and the triggers "Taunt" and "Bounce".</summary>
    public Animator _grumvexAnim = null!;
    public int _numTaunts = 1;
    public SoundClip? _tauntSound;

    /// <summary>The creels on the foe's cart.</summary>
    public Node? _grumvexLoad;
    public Node? _grumvexWheel;

    /// <summary>Degrees that the wheel turns for one unit of lane.</summary>
    public float _wheelTurn;

    /// <summary>The pace of his steps at each speed of the ground.</summary>
    public Curve _grumvexPace = Curve.Linear(1, 1);

    private Vector3 _grumvexStartPos, _grumvexStartRot, _grumvexRot;
    private Tween? _grumvexTween;

    /// <summary>Moves and turns the foe evenly; the angles are degrees about x, y and z.</summary>
    public void MoveGrumvex(Vector3 pos, Vector3 rot, float animTime)
    {
        var fromPos = _grumvexRoot.Position;
        var fromRot = _grumvexRot;
        _grumvexTween?.Kill();
        _grumvexTween = Tweens.Number(this, 0f, 1f, animTime, t =>
        {
            _grumvexRoot.Position = Vector3.Lerp(fromPos, pos, t);
            _grumvexRot = Vector3.Lerp(fromRot, rot, t);
            var radians = _grumvexRot * (MathF.PI / 180);
            _grumvexRoot.LocalRotation = Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
        }).Ease(Ease.Linear);
    }

    /// <summary>Brings the foe back to where the scene had him.</summary>
    public void RestoreGrumvex(float animTime) => MoveGrumvex(_grumvexStartPos, _grumvexStartRot, animTime);

    /// <summary>The foe looks back and mocks the runner in one of his ways.</summary>
    public void RandomGrumvexTaunt()
    {
        _grumvexAnim.SetNumber("TauntIndex", Dice.Shared.Next(_numTaunts));
        _grumvexAnim.SetTrigger("Taunt");
        _tauntSound.Play();
    }

    /// <summary>The foe and his cart are thrown into the air.</summary>
    public void BounceGrumvex() => _grumvexAnim.SetTrigger("Bounce");

    private void PaceGrumvex(float distance)
    {
        _grumvexWheel?.LocalAngle -= distance * _wheelTurn;
        var isRunning = _grumvexAnim.Current == _grumvexAnim.Set!.Default;
        _grumvexAnim.Speed = isRunning ? _grumvexPace.At(GroundSpeed) : 1;
    }
}
