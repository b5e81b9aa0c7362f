using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class RunningAnimationController
{
    /// <summary>The frames a second for which <see cref="_runnerAccel"/> is meant.</summary>
    private const float AccelRate = 30;

    public RunnerSpeedConfig _runnerWalkConfig = new();
    public RunnerSpeedConfig _runnerRunConfig = new();
    public RunnerSpeedConfig _runnerRocketConfig = new();
    public RunnerSpeedConfig _runnerBallConfig = new();

    /// <summary>The change of speed in a thirtieth of a second.</summary>
    public float _runnerAccel = 0.5f;
    public float _groundSpeedMod = 1;
    public float _xPosTweenTime = 1;
    public float _machineTweenDelay;

    /// <summary>Seconds after the last spin until the runner falls back into a walk.</summary>
    public float _timeUntilSlowDown = 4;
    public Particles[] _runnerSpeedParticles = [];
    public Node[] _runnerSpeedVfx = [];

    private double _timeLastSpinEnded;
    private bool _runnerSpeedVfxOn;
    private Tween? _laneTween, _machineTween, _vfxEnd;

    // Where the runner belongs while he is not in the air, in his parent's space.
    private Vector3 _lane;

    /// <summary>One level of speed.</summary>
    public sealed class RunnerSpeedConfig
    {
        public float _runnerSpeed;
        public float _runnerXPos;

        /// <summary>Where the reels stand at this level.</summary>
        public float _runnerMachineXPos;
        public float _groundSpeedMod = 1;
    }

    public float _runnerCurrentSpeed { get; private set; }
    public float _runnerTargetSpeed { get; private set; }

    /// <summary>Switches to a level; runner and reels move to its places after the delay.</summary>
    public void ChangeSpeed(RunnerSpeedConfig newSpeed, float delayTweens)
    {
        _runnerTargetSpeed = newSpeed._runnerSpeed;
        _groundSpeedMod = newSpeed._groundSpeedMod;
        _laneTween?.Kill();
        _machineTween?.Kill();
        _laneTween = Tweens.Number(this, _lane.X, newSpeed._runnerXPos, _xPosTweenTime, MoveAlongLane)
            .Ease(Ease.InOutSine).Delay(delayTweens);
        _machineTween = _slotMachine._reelsHolder!.MoveLocalXTo(newSpeed._runnerMachineXPos, _xPosTweenTime)
            .Ease(Ease.InOutSine).Delay(_machineTweenDelay + delayTweens);
    }

    /// <summary>Heads for any speed from standing to the highest level's.</summary>
    public void SetTargetSpeed(float amount) =>
        _runnerTargetSpeed = Math.Clamp(amount, 0, _runnerBallConfig._runnerSpeed);

    /// <summary>Goes on from run to rocket, or from rocket to ball.</summary>
    public void IncreaseSpeedLevel(float delayTweens)
    {
        if (_runnerTargetSpeed == _runnerRunConfig._runnerSpeed)
        {
            ChangeSpeed(_runnerRocketConfig, delayTweens);
            ShowSpeed(true);
        }
        else if (_runnerTargetSpeed == _runnerRocketConfig._runnerSpeed)
            ChangeSpeed(_runnerBallConfig, delayTweens);
    }

    /// <summary>Goes like a rocket in free spins, else runs.</summary>
    public void MoveAtNormalSpeed()
    {
        ChangeSpeed(_slotMachine._inFreeSpinMode ? _runnerRocketConfig : _runnerRunConfig, delayTweens: 0);
        ShowSpeed(_slotMachine._inFreeSpinMode);
    }

    /// <summary>Switches the streaks behind the runner.</summary>
    public void ShowSpeed(bool on)
    {
        if (on == _runnerSpeedVfxOn)
            return;
        _runnerSpeedVfxOn = on;
        foreach (var particles in _runnerSpeedParticles)
            particles.Emitting = on;
        foreach (var effect in _runnerSpeedVfx)
            effect.Active = on;
        _vfxEnd?.Kill();
        if (on)
            SwitchParticles();
        else
            _vfxEnd = Tweens.After(this, 0.5f, SwitchParticles);
    }

    private void SwitchParticles()
    {
        foreach (var particles in _runnerSpeedParticles)
            particles.Node.Active = _runnerSpeedVfxOn;
    }

    private void MoveAlongLane(float x)
    {
        _lane.X = x;
        if (!_isAloft)
            _runnerRoot.LocalPosition = _lane;
    }

    private void UpdateSpeed()
    {
        if (!_slotMachine.IsSpinningOrEndOfSpin && !_slotMachine._inBonusGame
            && Time.Now > _timeLastSpinEnded + _timeUntilSlowDown
            && _runnerTargetSpeed > _runnerWalkConfig._runnerSpeed)
        {
            ChangeSpeed(_runnerWalkConfig, delayTweens: 0);
            ShowSpeed(false);
        }
        var step = _runnerAccel * AccelRate * Time.Delta;
        _runnerCurrentSpeed = Math.Clamp(_runnerTargetSpeed, _runnerCurrentSpeed - step, _runnerCurrentSpeed + step);
        _runner.SetNumber("Speed", _runnerCurrentSpeed);
    }

    private void BreakIntoRun()
    {
        if (_runnerTargetSpeed < _runnerRunConfig._runnerSpeed)
            ChangeSpeed(_runnerRunConfig, delayTweens: 0);
    }

    private void NoteEndOfSpin() => _timeLastSpinEnded = Time.Now;

    private void OnStartFreeSpins(int freeSpins)
    {
        NoteEndOfSpin();
        MoveAtNormalSpeed();
    }

    private void OnEndFreeSpins(double payout) => MoveAtNormalSpeed();
}
