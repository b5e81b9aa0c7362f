using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows a spin's wins on the reels: first all together, then one by one until the next spin.</summary>
public partial class PaylineController : Component
{
    /// <summary>Shows the wins of the machine on the screen.</summary>
    public static PaylineController? instance;

    /// <summary>Pulses of a win in each phase.</summary>
    public int _NUM_PULSES = 1;
    public float _PAYLINE_CHANGE_ANIMATION_TIME = 0.15f;

    /// <summary>Of a line that is drawn as a ribbon.</summary>
    public float _PAYLINE_WIDTH = 10;
    public Template? _colorsPrefab;

    /// <summary>Lights for winning cells, one for each position of a win; may be empty.</summary>
    public List<SymbolHighlight> _symbolHighlights = [];

    /// <summary>Lets the drawn lines do without their sparkle.</summary>
    public bool _arePaylinesShown;

    private bool _loop;
    private bool _firstAnimLoop;

    /// <summary>How wins are being shown.</summary>
    public enum Phase
    {
        /// <summary>Every win at once.</summary>
        All = 0,

        /// <summary>One win at a time.</summary>
        Single = 1,
    }

    public Node _go => Node;
    public Node _t => Node;
    public float _originalZ { get; private set; }

    protected override void OnCreated() => _currentColors = [.. _colorsPrefab?.Get<PaylineColors>()?._colors8 ?? []];

    /// <summary>Starts showing a list of wins.</summary>
    public void ShowPaylineResults(List<PaylineResult> results, bool loop, bool showAllWins, bool playFirstSound)
    {
        if (results.Count == 0)
            return;
        _go.Active = true;
        Enabled = true;
        ShowPayline();
        _loop = loop;
        _firstAnimLoop = true;
        _resultsCallbackOneTimeTrigger = true;
        ShuffleColors();
        if (showAllWins && playFirstSound)
            PlayWinLineWhoosh();
        // The model refills its list with the boards that it tries out meanwhile.
        StartRoutine(Present([.. results], showAllWins));
    }

    /// <summary>Takes everything off the screen at once.</summary>
    public void Hide()
    {
        StopAllRoutines();
        foreach (var highlight in _symbolHighlights)
            highlight.OrNull()?.Hide();
        _go.Active = false;
        Enabled = false;
        ForgetLine();
    }

    /// <summary>Puts the lines back at their own depth.</summary>
    public void SetZ() => SetZ(_originalZ);

    public void SetZ(float z) => _t.LocalPosition = _t.LocalPosition with { Z = z };

    public float GetPaylineChangeAnimationTime() => _PAYLINE_CHANGE_ANIMATION_TIME;

    /// <summary>Makes an enabled drawer the machine's, in place of the one before it.</summary>
    protected void TakeOver()
    {
        if (!Enabled)
            return;
        instance.OrNull()?.Node.Destroy();
        instance = this;
        _originalZ = _t.LocalPosition.Z;
    }

    private static void PlayWinLineWhoosh()
    {
        var machine = SlotMachine.instance;
        var player = AudioPlayer.instance;
        if (machine == null || player == null || machine._isFreeSpinningOrWonFreeSpins)
            return;
        if (machine.ShouldPlayWinLineWhooshSound.Ask(otherwise: true))
            player.PlayRandomSoundEffect(player._globalAudio?._winLineWoosh);
    }
}
