namespace Quillmarsh.Game;

/// <summary>The segments of all reels for one spin, as far as they are built.</summary>
public sealed class ReelSpinInfoContainer
{
    public List<List<ReelSpinInfo>> _fullInfoLists = [];

    /// <summary>Moments at which the board must not look better than the final one.</summary>
    public List<float> _timesToCheck = [];
    public List<RandomCutInfo> _randomCutInfos = [];

    /// <summary>When each reel's segments end so far.</summary>
    public float[] _reelSpinTimes = [];

    public ReelSpinInfoContainer(int numReels) => Reset(numReels);

    /// <summary>Marks a moment whose board is compared with the final one.</summary>
    public void AddTimeToCheck(float timeToCheck)
    {
        if (!_timesToCheck.Contains(timeToCheck))
            _timesToCheck.Add(timeToCheck);
    }

    /// <summary>
    /// Begins the segments anew and keeps the random jumps,
    /// so that the next build draws their next moments.
    /// </summary>
    public void Reset(int numReels)
    {
        _fullInfoLists = [];
        for (var i = 0; i < numReels; i++)
            _fullInfoLists.Add([]);
        _timesToCheck = [];
        _reelSpinTimes = new float[numReels];
    }
}
