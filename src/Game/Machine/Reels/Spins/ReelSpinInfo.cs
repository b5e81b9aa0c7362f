namespace Quillmarsh.Game;

/// <summary>One segment of a reel's way: how long, how fast, where it may jump and where it must begin.</summary>
public sealed class ReelSpinInfo
{
    public float _elapsedTime;
    public float _totalTime;

    /// <summary>How long the segment's looping sounds play.</summary>
    public float _sfxTime;

    /// <summary>Symbols moved so far, backwards negative.</summary>
    public float _elapsedDistance;
    public ReelSpinMovement _movement = ReelSpinMovement.None;
    public List<ReelSpinVFXConfiguration> _vfx = [];
    public List<ReelSpinSFX> _sfx = [];
    public ReelSpinMovementConfiguration? _config;

    /// <summary>Seconds into the segment of a jump; 0 means none.</summary>
    public float _cutTime;

    /// <summary>Jumps when the segment starts.</summary>
    public bool _cut;

    /// <summary>The place on the strip that a jump goes to.</summary>
    public int _setPos = -1;
    public bool _started;

    /// <summary>The place on the strip where the segment must begin, or -1.</summary>
    public int _reelPos = -1;

    /// <summary>
    /// Symbols a second. For what follows a curve, how many it leads over; for a rumble, what moves its beginning to
    /// another moment of the swing.
    /// </summary>
    public float _speed;
    public bool _quickStop;

    /// <summary>A segment that only waits.</summary>
    public ReelSpinInfo(float time)
    {
        _totalTime = time;
        _sfxTime = time;
    }

    public ReelSpinInfo(SingleReelSequence.TimedReelSpinBlock step, ReelSpinBlock block,
        ReelSpinMovementConfiguration config, float timeOverride)
    {
        _movement = block._movement;
        _config = config;
        _speed = _config._symbolsPerSecond;
        var time = step._time > 0 ? step._time : block._time;
        if (timeOverride > 0)
            time = timeOverride;
        // Whole symbols only, so that reels come to rest on them.
        if (Math.Abs(_speed) > 1 && !IsCurved)
            time = MathF.Floor(Math.Abs(_speed) * time + 0.001f) / Math.Abs(_speed);
        _totalTime = time;
        _sfxTime = time;
        _cut = step._cut || block._cut;
        _cutTime = step._cutTime > 0 ? step._cutTime : block._cutTime;
        _vfx = step._vfx.Count > 0 ? step._vfx : [.. block._vfxConfigs];
        _sfx = [.. block._sfx, .. step._sfx];
        if (step._reelPos.Count > 0)
            _reelPos = step._reelPos[Brain.instance._rnd.Range(0, step._reelPos.Count)];
        if (_movement == ReelSpinMovement.Rumble)
            _speed = Brain.instance._rnd.Range(0, 100) / 100f / _config._timePerCycle;
    }

    /// <summary>The reel has landed, and only springs.</summary>
    public bool IsBounce => _movement is ReelSpinMovement.BounceStop or ReelSpinMovement.ReverseBounceStop;

    public bool ContainsSFX(ReelSpinSFX sfxToCheck) => _sfx.Contains(sfxToCheck);

    public bool DoesPassSymbols() => _movement.PassesSymbols();

    /// <summary>True while the moment of the jump is still to be drawn.</summary>
    public bool GetRandomCutTime() => _cutTime > _totalTime;

    /// <summary>Whole symbols that pass in a time, backwards negative.</summary>
    public int GetSymbolsToPass(float time)
    {
        if (!DoesPassSymbols())
            return 0;
        var way = IsCurved ? _config!._movementCurve.At(time / _totalTime) : time;
        return (int)MathF.Round(_speed * way);
    }

    // These travel as many symbols as their speed says, however long they take.
    private bool IsCurved => _movement is ReelSpinMovement.Nudge or ReelSpinMovement.ReverseNudge;

    /// <summary>Ends the segment; its last step still takes the reel to the next whole symbol.</summary>
    public void DoQuickStop()
    {
        _quickStop = true;
        _elapsedTime = _totalTime;
        if (!DoesPassSymbols())
            return;
        // As if all but the rest of the present symbol had passed.
        var distance = Math.Abs(GetSymbolsToPass(_totalTime)) + Math.Abs(_elapsedDistance % 1) - 1;
        _elapsedDistance = _speed < 0 ? -distance : distance;
    }
}
