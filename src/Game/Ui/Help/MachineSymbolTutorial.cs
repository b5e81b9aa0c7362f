using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// On entering a machine: lifts its most important symbols out of the reels and says what each does. A spin ends that.
/// </summary>
public partial class MachineSymbolTutorial : FullScreenWindow
{
    private const int CONTROLS_ORDER = 150;

    /// <summary>The reel on which each help symbol stands.</summary>
    public static readonly int[] REELS_WITH_HELP_SYMBOL = [0, 2, 4];

    public TextBoxProxy? _titleText;

    /// <summary>The title with its ribbon.</summary>
    public Group? _title;

    /// <summary>The stands, one for each help symbol; those in use are centred.</summary>
    public HelpStand[] _stands = [];
    public float _standPitch = 360;

    /// <summary>Lies over the machine's spin button, which sleeps while a window is open.</summary>
    public SpriteButton? _spinButton;
    public string _sortingLayer = "FSW";

    private (string Layer, int Order)? _spinButtonSheet;
    private bool _forceClosing;

    private static SlotMachine Machine => SlotMachine.instance!;

    private static SortGroup? SpinButtonCanvas =>
        UiManager.instance.OrNull()?._slotMachineUi.OrNull()?._spinButtonCanvas.OrNull();

    /// <summary>Which of a theme's help symbols stands on the given reel; -1 for none.</summary>
    public static int ContainsHelpSymbol(SlotMachineThemeConfig theme, int reelId)
    {
        var index = Array.IndexOf(REELS_WITH_HELP_SYMBOL, reelId);
        return index < theme._helpScreenSymbols.Length ? index : -1;
    }

    /// <summary>Closes the help at once, backdrop and all.</summary>
    public void ForceClose()
    {
        _forceClosing = true;
        if (_shown)
            HideImmediately();
        else
            Node.Destroy();
        if (_windowsForHiding.TrueForAll(window => window == this))
            UiManager.instance.SetBlackStatus(false, animated: false, duration: 2, delay: 0, alpha: 0.8f);
    }

    /// <summary>Spins, by the window's own spin button.</summary>
    [Bindable]
    public void ButtonSpinReels() => UiManager.instance.SpinReels();

    protected override void OnStart()
    {
        // Being destroyed while open gives back the stacks, the lock and the backdrop.
        var machine = SlotMachine.instance.OrNull();
        if (machine?.IsLive != true || machine._themeConfig == null)
        {
            Node.Destroy();
            return;
        }
        AddOnOpenCallback(OnOpen);
        AddOnCloseCallback(OnClose);
        UiManager.instance.AddOnMakeActionCallback(ForceClose);
        Setup();
        // Over the reels, which some machines have beside the screen's middle.
        _finalPos.X += Machine._reelsHolder!.Position.X - Brain.GetMiddleScreenPosition().X;
        base.OnStart();
        DoneLoading();
    }

    // Late, so that the key which has started a spin here does not stop it in the same frame.
    protected override void OnLateUpdate()
    {
        if (SpinButtonCanvas is { } canvas)
            _spinButton?.Node.Position = canvas.Node.Position with { Z = Node.Position.Z };
        if (_shown && Input.WasReleased(Key.Space))
            ButtonSpinReels();
    }

    protected override void OnDestroyed()
    {
        RevertButtons();
        UiManager.instance.OrNull()?.RemoveOnMakeActionCallback(ForceClose);
        base.OnDestroyed();
    }

    private void OnOpen()
    {
        if (Machine._didSpin)
        {
            ForceClose();
            return;
        }
        SetupButtons();
        AnimationMoveToHelpPositions();
    }

    private void OnClose()
    {
        RevertButtons();
        AnimationMoveToStartPositions(_forceClosing);
    }

    private void SetupButtons()
    {
        if (SpinButtonCanvas is not { } canvas)
            return;
        _spinButtonSheet = (canvas.SortingLayer, canvas.Order);
        canvas.SortingLayer = _sortingLayer;
        canvas.Order = CONTROLS_ORDER;
        Light(true);
    }

    private void RevertButtons()
    {
        Light(false);
        if (_spinButtonSheet is { } sheet && SpinButtonCanvas is { } canvas)
        {
            canvas.SortingLayer = sheet.Layer;
            canvas.Order = sheet.Order;
        }
        _spinButtonSheet = null;
    }

    // The bet stays bright, since the spin will cost it. A click there closes the help, as everywhere beside it.
    private void Light(bool on)
    {
        foreach (var area in UiManager.instance.OrNull()?._slotMachineUi.OrNull()?._helpScreenHighlightedAreas ?? [])
        {
            area.Require<Group>().BlocksPointer = !on;
            if (on)
            {
                area.Require<SortGroup>().SortingLayer = _sortingLayer;
                area.Require<SortGroup>().Order = CONTROLS_ORDER;
            }
            else
                area.Get<SortGroup>()?.Destroy();
        }
    }
}
