namespace Quillmarsh.Game;

// A reel that moves forward shows ever lower places of its strip.
public sealed partial class ReelSpinManager
{
    /// <summary>The strip's place at a time of the spin, counted on from where the reel stands.</summary>
    private static int GetReelPositionAtTimeFromStart(ReelController reel, List<ReelSpinInfo> infoList, float time)
    {
        var position = reel.GetCurrentReelIndex() - GetSymbolsFromStartAtTime(infoList, time);
        return HelperMethods.Mod(position, reel.GetLengthOfReel());
    }

    /// <summary>The strip's place at a time of the spin, counted back from the final board.</summary>
    private static int GetReelPositionAtTimeFromEnd(ReelController reel, List<ReelSpinInfo> infoList, float time)
    {
        var position = reel.GetFinalReelIndex() + GetSymbolsFromEndAtTime(infoList, time);
        return HelperMethods.Mod(position, reel.GetLengthOfReel());
    }

    private static int GetSymbolsFromStartAtTime(List<ReelSpinInfo> infoList, float time)
    {
        var symbols = 0;
        var start = 0f;
        foreach (var info in infoList)
        {
            if (time < start + info._totalTime)
                return symbols + info.GetSymbolsToPass(time - start);
            symbols += info.GetSymbolsToPass(info._totalTime);
            start += info._totalTime;
        }
        return symbols;
    }

    // How many symbols still pass from that time to the end.
    private static int GetSymbolsFromEndAtTime(List<ReelSpinInfo> infoList, float time)
    {
        var end = 0f;
        foreach (var info in infoList)
            end += info._totalTime;
        var symbols = 0;
        for (var i = infoList.Count - 1; i >= 0; i--)
        {
            var start = end - infoList[i]._totalTime;
            if (time > start)
                return symbols + infoList[i].GetSymbolsToPass(end - time);
            // A segment with a jump counts from there on, where the strip is set anew.
            symbols += infoList[i].GetSymbolsToPass(infoList[i]._totalTime - infoList[i]._cutTime);
            end = start;
        }
        return symbols;
    }
}
