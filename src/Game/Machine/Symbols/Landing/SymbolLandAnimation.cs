using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Greets the symbols that matter when their reel stops: each gets an animation over its cell.</summary>
public sealed class SymbolLandAnimation : Component
{
    public static SymbolLandAnimation? instance;

    /// <summary>The greetings of themes that bring none of their own.</summary>
    public List<AnimationEntry> _defaultAnimations = [];

    /// <summary>Asked with reel and row whether a symbol is greeted; the last answer counts.</summary>
    public Func<int, int, bool>? ShouldPlayAnimationForSymbol;
    public event Action<SymbolLandAnimator, ReelSymbol>? OnAnimationCreated;

    private readonly List<SymbolLandAnimator> _instances = [];
    private List<AnimationEntry> _animations = [];
    private bool _blockFlowThisSpin;
    private SlotMachine _slotMachine = null!;

    /// <summary>The seconds for which the machine waits; -1 if no greeting asks for it.</summary>
    private float LongestHold =>
        _animations.Where(entry => entry._blocking).Select(entry => entry._blockingDelay).Append(-1).Max();

    /// <summary>How one symbol is greeted.</summary>
    public class AnimationEntry
    {
        public SymbolValue _symbolValue;
        public Template? _animation;

        /// <summary>The machine waits for this one after the reels have stopped.</summary>
        public bool _blocking;
        public float _blockingDelay;
        public bool _ignoreForMachineSymbolTutorial;
        public bool _ignoreOnReelStop;
    }

    protected override void OnCreated()
    {
        instance = this;
        _slotMachine = SlotMachine.instance!;
        _slotMachine.OnLoad += OnMachineLoad;
        _slotMachine.OnResetForSpin += OnResetForSpin;
        _slotMachine.OnReelStopLate += OnReelStopLate;
        _slotMachine.OnReelsStopBlocking += WaitForAnimations;
        _slotMachine.OnBeforeDisable += ForgetTheme;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnLoad -= OnMachineLoad;
        _slotMachine.OnResetForSpin -= OnResetForSpin;
        _slotMachine.OnReelStopLate -= OnReelStopLate;
        _slotMachine.OnReelsStopBlocking -= WaitForAnimations;
        _slotMachine.OnBeforeDisable -= ForgetTheme;
    }

    protected override void OnDisabled() => ForgetTheme();

    /// <summary>Takes a theme's own animations.</summary>
    public void NewDataLoaded(List<AnimationEntry> animations) => _animations = [.. animations];

    /// <summary>Takes all greetings off the reels.</summary>
    public void RemoveAnimations()
    {
        foreach (var made in _instances)
            made.OrNull()?.Node.Destroy();
        _instances.Clear();
    }

    private void ForgetTheme() => _animations = [];

    // The reels' cells are made anew for each theme, shortly after this is raised.
    private void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        if (_animations.Count == 0)
            _animations = [.. _defaultAnimations];
        StartRoutine(FollowCells());
    }

    private static IEnumerator FollowCells()
    {
        yield return null;
        ReelManagerView.instance.OrNull()?.AddOnCycleSymbolCallback(
            static (_, cell, _) => instance.OrNull()?.OnCycleSymbol(cell));
    }

    private void OnCycleSymbol(ReelSymbol cell)
    {
        foreach (var made in _instances)
            if (made.Exists() && made.Node.Parent == cell.Node)
                made.Node.Destroy();
    }

    private void OnResetForSpin()
    {
        foreach (var made in _instances)
            if (made.Exists())
            {
                made.Stop();
                made.Node.Destroy();
            }
    }

    private void OnReelStopLate(int reelId)
    {
        if (reelId == 0)
        {
            RemoveAnimations();
            _blockFlowThisSpin = false;
        }
        var cells = ReelManagerView.instance!.GetSymbols(reelId, includeExtra: false) ?? [];
        foreach (var entry in _animations)
        {
            if (entry._ignoreOnReelStop)
                continue;
            for (var row = 0; row < cells.Length; row++)
            {
                var drawn = _slotMachine.GetFinalBoardSymbolData(reelId, row)._symbolValue;
                var hasLanded = drawn == entry._symbolValue && cells[row]._SymbolValue == entry._symbolValue;
                if (hasLanded && ShouldPlayAnimationForSymbol?.Invoke(reelId, row) != false)
                    Greet(entry, cells[row]);
            }
        }
    }

    private void Greet(AnimationEntry entry, ReelSymbol cell)
    {
        _blockFlowThisSpin |= entry._blocking;
        var made = entry._animation!.Spawn(cell.Node).Get<SymbolLandAnimator>()!;
        made.Node.LocalPosition = Vector3.Zero;
        made.Node.LocalScale = Vector3.One;
        made.Node.SetLayerInTree(cell.Node.Layer);
        _instances.Add(made);
        OnAnimationCreated.Raise(made, cell);
    }

    private IEnumerator WaitForAnimations()
    {
        if (!_blockFlowThisSpin)
            yield break;
        var hold = LongestHold;
        if (hold >= 0)
            yield return Wait.Seconds(hold);
    }
}
