namespace Quillmarsh.Game;

// A cut is a jump of the strip while it blurs past. It lets a reel spin freely and still arrive on the final board.
public sealed partial class ReelSpinManager
{
    private static void OverrideCutTime(
        ReelSpinInfo info, string name, ReelSpinInfoContainer container, Dictionary<string, float>? cutTimes)
    {
        // The moments that the check of boards in mid-spin has settled for; another sub-sequence may have been
        // drawn since.
        info._cutTime = cutTimes != null && cutTimes.TryGetValue(name, out var settled) && settled <= info._totalTime
            ? settled
            : DrawCutTime(info, name, container);
        // A jump at the very start is a start jump.
        if (info._cutTime == 0)
            info._cut = true;
    }

    private static float DrawCutTime(ReelSpinInfo info, string name, ReelSpinInfoContainer container)
    {
        // Kept from earlier tries of this spin, so that each draws another moment.
        var cut = container._randomCutInfos.Find(other => other._name == name);
        if (cut == null)
        {
            cut = new RandomCutInfo(name, info);
            container._randomCutInfos.Add(cut);
        }
        if (cut.HasMoreCuts())
            cut.SetRandomCutTime();
        return Math.Min(cut.GetCutTime(), info._totalTime);
    }

    /// <summary>Works out where each jump must go, so that what follows it comes to its place.</summary>
    private void DealWithCutting(ReelController reel, List<ReelSpinInfo> singleReelInfo, int index)
    {
        var length = reel.GetLengthOfReel();
        for (var i = 0; i < singleReelInfo.Count; i++)
        {
            var info = singleReelInfo[i];
            if (!info._cut && info._cutTime <= 0)
                continue;
            var stop = singleReelInfo.FindIndex(i + 1, later => later._reelPos >= 0);
            var target = stop < 0 ? reel.GetFinalReelIndex() : singleReelInfo[stop]._reelPos;
            if (stop < 0)
                stop = singleReelInfo.Count;
            // Only what passes after a jump leads on from it.
            var travel = 0;
            for (var j = i; j < stop; j++)
            {
                var passing = singleReelInfo[j];
                travel += passing.GetSymbolsToPass(passing._totalTime - passing._cutTime);
            }
            info._setPos = HelperMethods.Mod(target + travel, length);
            KeepParity(reel, singleReelInfo, index, i, target, travel);
        }
    }

    // On strips that alternate with blanks a jump from an even to an odd place would put two symbols side by side.
    // Other strips are treated in the same way.
    private void KeepParity(ReelController reel, List<ReelSpinInfo> singleReelInfo, int index,
        int i, int target, int travel)
    {
        var length = reel.GetLengthOfReel();
        var start = reel.GetCurrentReelIndex();
        var running = _reelSpinInfos.ElementAtOrDefault(index)?.FirstOrDefault();
        if (running != null)
        {
            var left = running.GetSymbolsToPass(running._totalTime - running._elapsedTime);
            start = HelperMethods.Mod(start + left, length);
        }
        // The way is counted from the earliest segment that has a place other than the strip's first to begin at.
        var first = 0;
        for (var j = i; j >= 0; j--)
            if (singleReelInfo[j]._reelPos > 0)
            {
                start = singleReelInfo[j]._reelPos;
                first = j;
            }
        var before = 0;
        for (var j = first; j <= i; j++)
        {
            var passing = singleReelInfo[j];
            before += passing.GetSymbolsToPass(j == i ? passing._cutTime : passing._totalTime);
        }
        // Only its parity counts, which is the same whichever way the reel turns.
        var atCut = HelperMethods.Mod(start + before, length);

        var sameParity = atCut % 2 == target % 2;
        var isEvenTravel = travel % 2 == 0;
        // An odd way backwards is left as it is.
        var isOddBackwards = travel % 2 == -1;
        if (isOddBackwards || isEvenTravel == sameParity)
            return;
        // One more symbol passes before the jump.
        var info = singleReelInfo[i];
        var whole = info.GetSymbolsToPass(info._totalTime);
        var passed = Math.Abs((int)MathF.Round(info._speed * info._cutTime));
        info._speed = (whole > 0 ? whole + 1 : whole - 1) / info._totalTime;
        info._cutTime = Math.Abs((passed + 1) / info._speed);
        info._cut = false;
    }
}
