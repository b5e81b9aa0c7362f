using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What one reel does from start to stop.</summary>
public class SingleReelSequence : DataAsset
{
    /// <summary>One of the sub-sequences is played instead of this one.</summary>
    public bool _multiSequence;
    public List<SingleReelSequence> _subSequences = [];
    public TimedReelSpinBlock[] _spinBlocks = [];

    /// <summary>One of the sub-sequences, or null when this is a plain sequence.</summary>
    public SingleReelSequence? GetRandomSubSequence() =>
        _multiSequence && _subSequences.Count > 0
            ? _subSequences[Brain.instance._rnd.Range(0, _subSequences.Count)]
            : null;

    public bool HasCut() =>
        Array.Exists(_spinBlocks, block => block.HasCut() || block._nestedSequence?.HasCut() == true);

    public bool HasMovement() =>
        Array.Exists(_spinBlocks, step =>
            step._time > 0 || step._block?._time > 0 || step._nestedSequence?.HasMovement() == true);

    /// <summary>Whether the last block that moves runs to the final board by itself; the first is not asked.</summary>
    public bool EndsWithCascadingSpin()
    {
        for (var i = _spinBlocks.Length - 1; i > 0; i--)
        {
            var step = _spinBlocks[i];
            if (step._nestedSequence is { } nested && nested.HasMovement() && nested.EndsWithCascadingSpin())
                return true;
            if (step._block is { } block && (block._time > 0 || step._time > 0))
                return block._movement == ReelSpinMovement.Cascading;
        }
        Logger.LogError($"{Name}: no movement found");
        return false;
    }

    /// <summary>Brings the list of sub-sequences in line with the blocks; returns complaints, but has none.</summary>
    public string CheckReel()
    {
        if (_multiSequence)
            _subSequences = [.. _spinBlocks.Select(block => block._nestedSequence).OfType<SingleReelSequence>()];
        return "";
    }

    protected override void OnLoaded()
    {
        if (_subSequences.Count == 0)
            CheckReel();
    }

    /// <summary>One step: a block with this sequence's own times, conditions and sounds.</summary>
    public class TimedReelSpinBlock
    {
        /// <summary>Replaces the block's time when positive.</summary>
        public float _time;

        /// <summary>The reel jumps along its strip when the step starts.</summary>
        public bool _cut;

        /// <summary>Seconds into the step at which the reel jumps; replaces the block's when positive.</summary>
        public float _cutTime;

        /// <summary>The step must begin at one of these places of the strip.</summary>
        public List<int> _reelPos = [];

        /// <summary>The step's movement; null when it only carries a nested sequence.</summary>
        public ReelSpinBlock? _block;
        public ReelSpinConditionBlock[] _conditions = [];
        public ReelSpinSFX[] _sfx = [];
        public List<ReelSpinVFXConfiguration> _vfx = [];
        public SingleReelSequence? _nestedSequence;

        /// <summary>The board at this moment must not look better than the final one.</summary>
        public bool _cancelSpinIfOutcomeHereIsBetter;

        public bool HasCut() => _cut || _cutTime > 0 || _block?.HasCut() == true;

        public void ClearBlock()
        {
            _time = 0;
            _cut = false;
            _cutTime = 0;
            _reelPos = [];
            _nestedSequence = null;
            _conditions = [];
            _sfx = [];
            _block = null;
        }
    }
}
