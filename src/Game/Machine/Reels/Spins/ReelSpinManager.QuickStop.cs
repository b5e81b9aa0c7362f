using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinManager
{
    private int _bounceStopCounter;

    /// <summary>Raised when a quick stop has shortened the way of at least one reel.</summary>
    public event Action? OnQuickStop;

    /// <summary>False when every reel has begun its last bounce.</summary>
    public bool CanQuickStop() => _bounceStopCounter != _numReels;

    /// <summary>Shortens the way of each reel that still has longer to go than a quick stop takes.</summary>
    public bool QuickStop()
    {
        if (!CanQuickStop())
            return false;
        var shortWays = CreateReelSpinInfo(
            QuickStopSequence(), reelSpinInfoOverride: null, baseSequence: false)._fullInfoLists;
        if (shortWays.Count == 0 || shortWays[0].Count == 0)
            return false;
        var shortTime = shortWays[0].Sum(info => info._totalTime);
        Logger.LogDetail("RSM: Quick stopping!");

        var changed = false;
        for (var i = 0; i < _reelSpinInfos.Count; i++)
        {
            var running = _reelSpinInfos[i];
            if (running.Count == 0)
                continue;
            var timeLeft = running.Sum(info => info._totalTime - info._elapsedTime);
            if (timeLeft < shortTime)
                continue;
            var current = running[0];
            current.DoQuickStop();
            var hasLanded = running.Count == 1 && !current.DoesPassSymbols();
            if (hasLanded)
                continue;
            foreach (var info in shortWays[i])
                info._quickStop = true;
            running.RemoveRange(1, running.Count - 1);
            running.AddRange(shortWays[i]);
            changed = true;
        }
        if (!changed)
            return false;
        _audio.StopAllSfx();
        OnQuickStop.Raise();
        return true;
    }

    // Counts the reels that have begun their last bounce. If they all have and then move on, they can be stopped again.
    private void CheckDisableQuickStop(ReelSpinInfo info)
    {
        if (info.IsBounce)
            _bounceStopCounter++;
        else if (_bounceStopCounter == _numReels && info.DoesPassSymbols())
            _bounceStopCounter = 0;
    }

    private ReelSpinSequence? QuickStopSequence()
    {
        var machine = SlotMachine.instance!;
        if (machine.IsSpecialSpinning() && _quickStopReelSequenceSpecialSpins != null)
            return _quickStopReelSequenceSpecialSpins;
        var isFreeSpin = machine._prevNumFreeSpins > 0 && _slotMachineModel._IsFreeSpinningOrWonFreeSpins;
        if (isFreeSpin && _quickStopReelSequenceFreeSpins != null)
            return _quickStopReelSequenceFreeSpins;
        return _quickStopReelSequence;
    }
}
