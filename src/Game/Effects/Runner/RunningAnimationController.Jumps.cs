using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Every jump ends on the lane, wherever it began and however the speed has changed meanwhile.
public sealed partial class RunningAnimationController
{
    private const float RiseTime = 0.7f;
    private const float RiseHeight = 3;
    private const float AttackTime = 0.2f;

    /// <summary>Seconds from the call of <see cref="SpinAttackAtTargetFull"/> to its hit.</summary>
    public const float FullAttackTime = RiseTime + AttackTime;

    public float _defaultJumpHeight = 20;
    public float _jumpAnimTime = 0.6f;
    public Curve _jumpHeight = new();
    public float _jumpAnimTimeToTarget = 0.5f;
    public Curve _jumpHeightToTarget = Curve.Linear();
    public float _jumpAnimTimeFromTarget = 0.5f;
    public Curve _jumpHeightFromTarget = Curve.Linear(1, 0);
    public SoundClip? _jump;
    public SoundClip? _jumpAttackRising;
    public SoundClip? _jumpAttack;

    private Tween? _jumpAtTarget;
    private Tween? _jumpOnSpot;
    private bool _isAloft;

    /// <summary>How far the runner is above the lane.</summary>
    public float Altitude => _runnerRoot.LocalPosition.Y - _lane.Y;

    private Vector3 LanePlace => _runnerRoot.Parent!.ToWorld(_lane);

    /// <summary>Jumps on the spot; a height of -1 is the usual one. Nothing happens on the way to a target.</summary>
    public void Jump(bool highJump, float height)
    {
        if (_jumpAtTarget != null)
            return;
        var peak = height == -1 ? _defaultJumpHeight : height;
        var start = Altitude;
        TakeOff(highJump ? "HighJump" : "SpinJump");
        _jumpOnSpot = Fly(_jumpAnimTime, PlaceAt).OnDone(Land);

        Vector3 PlaceAt(float t)
        {
            var altitude = peak * _jumpHeight.At(t) + start * (1 - t);
            return LanePlace + new Vector3(0, altitude, 0);
        }
    }

    /// <summary>Jumps in an arc to a place and back.</summary>
    public void JumpAtTarget(Vector3 target, Action? onTargetHit, Action? onComplete)
    {
        var start = TakeOff("SpinJump");
        _jump.Play();
        _jumpAtTarget = Fly(_jumpAnimTimeToTarget, PlaceAt)
            .OnDone(() => HitAndReturn(target, onTargetHit, onComplete));

        Vector3 PlaceAt(float t)
        {
            var height = float.Lerp(start.Y, target.Y, _jumpHeightToTarget.At(t));
            return Vector3.Lerp(start, target, t) with { Y = height };
        }
    }

    /// <summary>Rises, then darts at a place.</summary>
    public void SpinAttackAtTargetFull(Vector3 target, Action? onTargetHit, Action? onComplete)
    {
        var start = TakeOff("SpinJump");
        if (_jumpAttackRising?._audioClip != null)
            AudioPlayer.instance.OrNull()?.PlaySoundEffectForTime(_jumpAttackRising, RiseTime);
        _jumpAtTarget = Fly(RiseTime, t => start + new Vector3(0, RiseHeight * t, 0))
            .OnDone(() => SpinAttackAtTarget(target, onTargetHit, onComplete));
    }

    /// <summary>Darts straight at a place, and falls back.</summary>
    public void SpinAttackAtTarget(Vector3 target, Action? onTargetHit, Action? onComplete)
    {
        var start = TakeOff("SpinJump");
        _jumpAttack.Play();
        _jumpAtTarget = Fly(AttackTime, t => Vector3.Lerp(start, target, t)).OnDone(() =>
        {
            _runner.SetTrigger("Fall");
            HitAndReturn(target, onTargetHit, onComplete);
        });
    }

    /// <summary>Stops a jump at a target where it is; its callbacks never come.</summary>
    public void KillJumpingTween()
    {
        _jumpAtTarget?.Kill();
        _jumpAtTarget = null;
    }

    /// <summary>The runner throws up his arms.</summary>
    public void Cheer() => _runner.SetTrigger("Cheer");

    private Vector3 TakeOff(string trigger)
    {
        KillJumpingTween();
        _jumpOnSpot?.Kill();
        _isAloft = true;
        _runner.SetTrigger(trigger);
        return _runnerRoot.Position;
    }

    private Tween Fly(float seconds, Func<float, Vector3> placeAt) =>
        Tweens.Number(this, 0f, 1f, seconds, t => _runnerRoot.Position = placeAt(t)).Ease(Ease.Linear);

    private void HitAndReturn(Vector3 target, Action? onTargetHit, Action? onComplete)
    {
        _jumpAtTarget = Fly(_jumpAnimTimeFromTarget, PlaceAt).OnDone(() =>
        {
            Land();
            onComplete.Raise();
        });
        onTargetHit.Raise();

        Vector3 PlaceAt(float t)
        {
            var lane = LanePlace;
            var height = float.Lerp(lane.Y, target.Y, _jumpHeightFromTarget.At(t));
            return Vector3.Lerp(target, lane, t) with { Y = height };
        }
    }

    private void Land()
    {
        _isAloft = false;
        _jumpAtTarget = null;
        _runner.SetTrigger("Grounded");
    }
}
