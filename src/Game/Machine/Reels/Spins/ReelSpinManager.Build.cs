/*
 * Builds a spin's timeline as one list of segments per reel, all in one shared container.
 * CreateReelSpinInfo lays down the base sequence first, then each reel's own blocks through
 * ParseSpinBlocks, then filler and ending, and handles jumps and sounds last, on the complete
 * lists. The container's _reelSpinTimes is the running clock that tells where the next segment
 * starts. Segments that must meet a place on the strip are worked out from those already in the
 * lists, so the order of building matters.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinManager
{
    /// <summary>
    /// Turns a sequence into segments for every reel, each ending on the final board.
    /// Those of a base sequence only end together, and others follow.
    /// </summary>
    public ReelSpinInfoContainer CreateReelSpinInfo(ReelSpinSequence? sequence,
        ReelSpinInfoContainer? reelSpinInfoOverride, bool baseSequence)
    {
        var container = reelSpinInfoOverride ?? new ReelSpinInfoContainer(_numReels);
        if (sequence == null)
            return container;
        if (sequence._baseSequence != null)
            CreateReelSpinInfo(sequence._baseSequence, container, baseSequence: true);

        // A sequence may be written for more reels than the machine has.
        var longest = -1f;
        var longestReel = -1;
        for (var i = 0; i < Math.Min(_numReels, sequence._reelSequences.Count); i++)
        {
            if (sequence._reelSequences[i] is not { } reel)
                continue;
            ParseSpinBlocks(container, reel, i, sequence._cutTimes);
            if (container._reelSpinTimes[i] > longest)
            {
                longest = container._reelSpinTimes[i];
                longestReel = i;
            }
        }

        if (baseSequence)
        {
            // Reels that end early wait out the difference: with ends at 1.2 and 2 seconds, the
            // first waits 0.8. A reel whose entry is null is filled up as well.
            for (var i = 0; i < Math.Min(_numReels, sequence._reelSequences.Count); i++)
            {
                container._fullInfoLists[i].Add(new ReelSpinInfo(longest - container._reelSpinTimes[i]));
                container._reelSpinTimes[i] = longest;
            }
            // Jumps, sounds, filler and ending are left to the outer call, which has yet to add
            // its own blocks.
            return container;
        }

        if (sequence._canAppendSequences && longestReel >= 0)
        {
            // The longest reel goes first, since the end of its filler is the target for the
            // others. If it stands at 3 seconds and the filler lasts 0.5, a reel at 2.2 is asked
            // to fill 1.3.
            var fillerEnd = AppendFillerAndEndSequence(container, longestReel, longest);
            for (var i = 0; i < _numReels; i++)
                if (i != longestReel)
                    AppendFillerAndEndSequence(container, i, fillerEnd);
        }
        for (var i = 0; i < _numReels; i++)
        {
            DealWithCutting(_reels[i], container._fullInfoLists[i], i);
            _audio.PotentiallyExtendSounds(container._fullInfoLists[i]);
        }
        if (container._fullInfoLists.Count == 0 && sequence != _defaultSpin)
        {
            Logger.LogError($"RSM: Spin {sequence.Name} Empty Sequence List. "
                + $"Falling back on Spin {_defaultSpin?.Name}");
            return CreateReelSpinInfo(_defaultSpin, reelSpinInfoOverride: null, baseSequence: false);
        }
        return container;
    }

    // The longest reel has no time to make up for and gets the filler as it is written, the others one that ends at the
    // same time, which is answered.
    private float AppendFillerAndEndSequence(ReelSpinInfoContainer container, int i, float longestTime)
    {
        var filler = _reelSpinList?._appendFiller?._spinBlocks.FirstOrDefault();
        if (filler?._block is { } block && AreConditionsMet(filler._conditions, sequence: null, i))
        {
            // For the longest reel the difference is 0, which leaves the filler its own time. The
            // length may be rounded down to whole symbols, so the clock advances by _totalTime.
            var info = new ReelSpinInfo(filler, block, ConfigOf(block), longestTime - container._reelSpinTimes[i]);
            container._reelSpinTimes[i] += info._totalTime;
            container._fullInfoLists[i].Add(info);
        }
        var fillerEnd = container._reelSpinTimes[i];
        var ending = _reelSpinList?._appendSequence;
        var firstStep = ending?._spinBlocks.FirstOrDefault();
        // The first step's conditions decide about the whole ending; ParseSpinBlocks then tests
        // every step by itself.
        if (firstStep != null && AreConditionsMet(firstStep._conditions, sequence: null, i))
            ParseSpinBlocks(container, ending, i, cutTimes: null);
        return fillerEnd;
    }

    private void ParseSpinBlocks(ReelSpinInfoContainer container, SingleReelSequence? reelSequence, int reelId,
        Dictionary<string, float>? cutTimes)
    {
        if (reelSequence == null || reelSequence._spinBlocks.Length == 0)
        {
            Logger.Log("Warning! Null sequence!");
            return;
        }
        if (reelSequence._multiSequence)
        {
            if (reelSequence.GetRandomSubSequence() is { } picked)
                reelSequence = picked;
            else
                Logger.LogError("THIS SHOULD NEVER HAPPEN! NULL SUBSEQUENCE!");
        }

        foreach (var step in reelSequence._spinBlocks)
        {
            if (!AreConditionsMet(step._conditions, sequence: null, reelId))
                continue;
            // The clock has not moved yet, so the moment to check is the start of the step.
            if (step._cancelSpinIfOutcomeHereIsBetter)
                container.AddTimeToCheck(container._reelSpinTimes[reelId]);
            // Nested segments come before the step's own block, and the step's conditions cover
            // both.
            if (step._nestedSequence != null)
                ParseSpinBlocks(container, step._nestedSequence, reelId, cutTimes);
            if (step._block is not { } block)
                continue;
            if (block._movement == ReelSpinMovement.BreatheUp && GameSettings.instance.OrNull()?._isOrvane != true)
                continue;

            // The last one counts, whatever movement it names.
            var themeTime = _reelSpinList?._customMovementConfigs.LastOrDefault();
            var timeOverride = block._useThemeSpecificOverride && themeTime != null ? themeTime._time : -1;
            var info = new ReelSpinInfo(step, block, ConfigOf(block), timeOverride);
            // The key joins sequence, block and reel index, so a block used twice in one sequence
            // has the same key both times on a reel.
            var jumpsAtRandom = info.GetRandomCutTime();
            if (jumpsAtRandom)
                OverrideCutTime(info, reelSequence.Name + block.Name + reelId, container, cutTimes);
            // The clock moves before the segment joins its list: both methods below take the start
            // as clock less _totalTime, and read the reel's place there from the earlier segments.
            container._reelSpinTimes[reelId] += info._totalTime;
            if (info._movement is ReelSpinMovement.Sync or ReelSpinMovement.ReverseSync)
                MatchOtherReel(info, container, reelId);
            else if (info._movement == ReelSpinMovement.Cascading)
                RunToFinalBoard(info, container, reelId);
            container._fullInfoLists[reelId].Add(info);
        }
    }

    private ReelSpinMovementConfiguration ConfigOf(ReelSpinBlock block) =>
        block._configOverride ?? _movementConfigDict[block._movement];

    // Chooses the speed so that this reel shows the same place of the strip as its model reel when the segment ends.
    private void MatchOtherReel(ReelSpinInfo info, ReelSpinInfoContainer container, int reelId)
    {
        // The parameter counts reels from 1. In the main pass reels are parsed in order, so a
        // model further on has no more than base segments by now.
        var other = (int)info._config!._additionalParameter - 1;
        var end = container._reelSpinTimes[reelId];
        var there = GetReelPositionAtTimeFromEnd(_reels[other], container._fullInfoLists[other], end);
        var here = GetReelPositionAtTimeFromStart(_reels[reelId],
            container._fullInfoLists[reelId], end - info._totalTime);
        var backwards = info._movement == ReelSpinMovement.ReverseSync;
        var length = _reels[reelId].GetLengthOfReel();
        // Running forwards lowers the index: from 20 to 5 is 15 symbols, or 30 a second over 0.5
        // seconds.
        var symbols = HelperMethods.Mod(backwards ? there - here : here - there, length);
        var least = Math.Abs(_movementConfigDict.GetValueOrDefault(info._movement, info._config)._symbolsPerSecond);
        var speed = symbols / info._totalTime;
        // A whole turn ends at the same place, so turns are added until the speed exceeds the
        // movement's usual one. On a strip of 30 with a usual speed of 40, those 15 symbols become
        // 45 and the speed 90.
        while (speed <= least)
        {
            symbols += length;
            speed = symbols / info._totalTime;
        }
        info._speed = backwards ? -speed : speed;
    }

    private void RunToFinalBoard(ReelSpinInfo info, ReelSpinInfoContainer container, int reelId)
    {
        var reel = _reels[reelId];
        var here = GetReelPositionAtTimeFromStart(reel, container._fullInfoLists[reelId],
            container._reelSpinTimes[reelId] - info._totalTime);
        // The way left sets the length, not the block's time: 12 symbols at 24 a second take 0.5
        // seconds.
        var symbols = HelperMethods.Mod(here - reel.GetFinalReelIndex(), reel.GetLengthOfReel());
        info._movement = ReelSpinMovement.Normal;
        info._speed = info._config!._symbolsPerSecond;
        info._totalTime = symbols / info._speed;
    }
}
