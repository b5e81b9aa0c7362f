using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows a spin's wins on the reels: all together first, then one after the other until the next spin.</summary>
public partial class PaylineController : Component
{
    /// <summary>The drawer of the machine on the screen.</summary>
    public static PaylineController? instance;

    public enum Phase
    {
        /// <summary>Every win at once.</summary>
        All = 0,

        /// <summary>One win at a time.</summary>
        Single = 1,
    }

    /// <summary>Pulses of a win in each phase.</summary>
    public int _NUM_PULSES = 1;
    public float _PAYLINE_CHANGE_ANIMATION_TIME = 0.15f;
    public int _NUM_REELS = 5;
    public int _NUM_SYMBOLS = 3;
    public float _PAYLINE_WIDTH = 10;
    public Template? _colorsPrefab;

    /// <summary>Lights for winning cells, one for each position of a win; may be empty.</summary>
    public List<SymbolHighlight> _symbolHighlights = [];

    /// <summary>Lets the drawn lines do without their sparkle.</summary>
    public bool _arePaylinesShown;

    public Node _go => Node;
    public Node _t => Node;
    public float _originalZ { get; protected set; }

    /// <summary>Starts showing a list of wins; whatever was shown before must have been hidden.</summary>
    public void ShowPaylineResults(List<PaylineResult> results, bool skipFirstPaylineText, bool loop, bool showAllWins, bool playFirstSound)
    {
    }

    /// <summary>Takes everything off the screen at once.</summary>
    public void Hide()
    {
    }

    /// <summary>Ends a presentation that goes round when its present win has been shown.</summary>
    public void StopAfterNextAnimFinishes()
    {
    }

    public void SetZ() => SetZ(_originalZ);

    public void SetZ(float z) => _t.LocalPosition = _t.LocalPosition with { Z = z };

    /// <summary>Calls when a list of wins has been shown once: always, or this one time instead of all others.</summary>
    public void AddDoneShowingResultsCallback(Action cb, bool oneTime)
    {
    }

    public void RemoveDoneShowingResultsCallback(Action cb)
    {
    }

    public float GetPaylineChangeAnimationTime() => _PAYLINE_CHANGE_ANIMATION_TIME;

    public virtual void SetupSymbolHighlightSprites()
    {
    }

    protected override void OnCreated() => instance = this;
}
