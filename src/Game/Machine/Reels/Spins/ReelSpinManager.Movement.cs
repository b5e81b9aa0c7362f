using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinManager
{
    /// <summary>The most time that one frame moves the reels by.</summary>
    public const float MAX_UPDATE_TIME = 0.05f;

    private readonly List<ReelSpinVFXConfiguration> _shownVfx = [];

    public bool _spinning { get; private set; }

    /// <summary>Sets the reels going.</summary>
    public void Spin()
    {
        _spinning = true;
        _bounceStopCounter = 0;
        for (var i = 0; i < _reels.Length; i++)
        {
            _reels[i].ReelHasStarted();
            // A held reel has yet to take its place on the strips of this spin, which may be others than before.
            if (_reels[i].IsLocked())
                _reels[i].SetPosition(_reels[i].GetFinalReelIndex(), checkBlank: false);
            // A sequence that has no way for a reel must not leave it on the last spin's symbols.
            else if (_reelSpinInfos[i].Count == 0)
                _reels[i].ShowFinalBoard();
        }
    }

    protected override void OnUpdate() => MoveReels(Time.Delta);

    /// <summary>Moves every reel on by one frame of that length.</summary>
    internal void MoveReels(float seconds)
    {
        if (!_spinning)
            return;
        // The stop of a reel may set off something that replaces the lists.
        var infos = _reelSpinInfos;
        for (var i = 0; i < infos.Count && _reelSpinInfos == infos; i++)
            UpdateReel(infos[i], Math.Min(seconds, MAX_UPDATE_TIME), _reels[i], i);
    }

    private void UpdateReel(List<ReelSpinInfo> infos, float time, ReelController reel, int index)
    {
        if (time <= 0 || reel.HasReported)
            return;
        if (reel.IsLocked())
        {
            // A held reel reports in its turn, after the one to its left.
            if (index > 0 && _reelSpinInfos[index - 1].Count > 0)
                return;
            foreach (var info in infos)
                ActivateVfx(info, reel);
            infos.Clear();
        }
        while (time > 0 && infos.Count > 0)
            time = Advance(infos, time, reel, index);
        if (infos.Count > 0)
            return;
        reel.HasReported = true;
        reel.ReelHasStopped();
        CheckEndOfSpin();
    }

    private void CheckEndOfSpin() => _spinning = _spinning && _reelSpinInfos.Exists(left => left.Count > 0);

    // One small step of the first segment; answers the time that is left of the frame.
    private float Advance(List<ReelSpinInfo> infos, float time, ReelController reel, int index)
    {
        var info = infos[0];
        if (!info._started)
            ActivateReelSpinBlock(info, reel, index);
        // A third of a symbol at most, so that curves keep their shape at any frame rate.
        var timeOfSymbol = info._speed == 0 ? 1 : 1 / Math.Abs(info._speed);
        var step = Math.Min(time, timeOfSymbol / 3);
        time -= step;
        info._elapsedTime += step;
        var ended = info._elapsedTime >= info._totalTime;
        if (ended)
        {
            time += info._elapsedTime - info._totalTime;
            info._elapsedTime = info._totalTime;
        }
        if (info._cutTime > 0 && info._elapsedTime >= info._cutTime)
        {
            Jump(info, reel);
            info._cutTime = 0;
        }
        var distance = GetDistanceToMove(info);
        info._elapsedDistance += distance;
        if (distance != 0)
            reel.Spin(distance);
        if (ended)
            infos.RemoveAt(0);
        return time;
    }

    private static void Jump(ReelSpinInfo info, ReelController reel)
    {
        if (info._setPos < 0)
            Logger.LogError("INFO'S SET POSITION IS NOT SET RIGHT! THIS IS A BIG PROBLEM!");
        reel.SetPosition(info._setPos);
    }

    private void ActivateReelSpinBlock(ReelSpinInfo info, ReelController reel, int index)
    {
        info._started = true;
        if (info._cut)
            Jump(info, reel);
        CheckDisableQuickStop(info);
        if (info.IsBounce)
            reel.ReelIsLanding();
        if (info._sfx.Count > 0)
            _audio.PlaySFX(info, index);
        ActivateVfx(info, reel);
    }

    private void ActivateVfx(ReelSpinInfo info, ReelController reel)
    {
        _shownVfx.Clear();
        foreach (var authored in info._vfx)
        {
            var effect = _vfxOverrides.GetValueOrDefault(authored, authored);
            if (!effect.HasReelVFX)
                _shownVfx.Add(effect);
            else if (effect._reelVfx.Length > _reels.Length)
                Logger.LogError("HUGE ERROR! NOT ENOUGH REELS FOR THIS REEL VFX BLOCK! " + effect.Name);
            else
                for (var i = 0; i < effect._reelVfx.Length; i++)
                {
                    if (effect._reelVfx[i] is not { } own)
                        continue;
                    if (_reels[i] == reel)
                        _shownVfx.Add(own);
                    else
                        _reels[i].SetReelVFX([own]);
                }
        }
        reel.SetReelVFX(_shownVfx);
    }

    // Each rule says where the reel stands since the segment began; the step is the difference to where it is.
    private float GetDistanceToMove(ReelSpinInfo info)
    {
        var share = info._totalTime > 0 ? info._elapsedTime / info._totalTime : 1;
        switch (info._movement)
        {
            case ReelSpinMovement.Normal or ReelSpinMovement.Reverse:
            case ReelSpinMovement.Sync or ReelSpinMovement.ReverseSync:
                return info._elapsedTime * info._speed - info._elapsedDistance;
            case ReelSpinMovement.Nudge or ReelSpinMovement.ReverseNudge:
                return ConfigOf(info)._movementCurve.At(share) * info._speed - info._elapsedDistance;
            case ReelSpinMovement.BreatheUp or ReelSpinMovement.BounceStop or ReelSpinMovement.ReverseBounceStop:
                return -ConfigOf(info)._movementCurve.At(share) * info._speed - info._elapsedDistance;
            case ReelSpinMovement.Rumble:
                if (share >= 1)
                    return -info._elapsedDistance;
                var config = ConfigOf(info);
                var startOfSwing = info._speed;
                var moment = (info._elapsedTime + startOfSwing) % config._timePerCycle;
                var swing = config._movementCurve.At(moment / config._timePerCycle) * config._additionalParameter;
                return swing - info._elapsedDistance;
            case ReelSpinMovement.None:
                return 0;
            default:
                Logger.LogError("No reel spin movement found for: " + info._movement);
                return 0;
        }
    }

    private ReelSpinMovementConfiguration ConfigOf(ReelSpinInfo info) =>
        info._config ?? _movementConfigDict[info._movement];
}
