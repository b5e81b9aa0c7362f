using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What all reels do in one spin.</summary>
public class ReelSpinSequence : DataAsset
{
    public ReelSpinSequenceType _type;

    /// <summary>The sequence whose blocks are laid down first on every reel and filled up to a common end.</summary>
    public ReelSpinSequence? _baseSequence;

    /// <summary>One of the sub-sequences is played instead of this one.</summary>
    public bool _multiSequence;
    public List<ReelSpinSequence> _subSequences = [];

    /// <summary>What must hold for this sequence to be picked; without any it always may.</summary>
    public ReelSpinConditionBlock[]? _conditions = [];

    /// <summary>One sequence for each reel; null leaves a reel without blocks.</summary>
    public List<SingleReelSequence?> _reelSequences = [];

    /// <summary>The filler and ending of the machine's <see cref="ReelSpinList"/> may follow.</summary>
    public bool _canAppendSequences;

    /// <summary>Recorded spins are searched for <see cref="_statsName"/> instead of the asset's own name.</summary>
    public bool _useStatsName;

    /// <summary>The name under which logs and reports list the sequence.</summary>
    public string _statsName = "";

    /// <summary>
    /// When reels jump along their strips, where that is left to chance: the moments that the check of boards in
    /// mid-spin has settled for, by the jump's name.
    /// </summary>
    public Dictionary<string, float>? _cutTimes { get; internal set; }

    /// <summary>What a sequence is for; the announcer goes by it.</summary>
    public enum ReelSpinSequenceType
    {
        Unassigned = 0,
        NormalSpin = 1,
        FeatureAnticipate = 2,
        GenericSmall = 3,
        GenericBig = 4,
        ThemeSpecific = 5,
        GenericNudge = 6,
    }

    /// <summary>Has every reel check itself, and joins the complaints; at present no reel has any.</summary>
    public string CheckSequence() =>
        string.Join("\n",
            _reelSequences.OfType<SingleReelSequence>().Select(reel => reel.CheckReel()).Where(text => text != ""));

    // Sequences written inside this one get names, since moments of jumps are kept by name.
    protected override void OnLoaded()
    {
        for (var i = 0; i < _reelSequences.Count; i++)
            if (_reelSequences[i] is { Name: "" } reel)
                reel.Name = $"{Name} {i + 1}";
    }
}
