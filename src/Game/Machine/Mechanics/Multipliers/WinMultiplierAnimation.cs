using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Shows the spin's wild multiplier at a fixed place; during free spins a badge is there whenever no multiplier is.
/// </summary>
public sealed class WinMultiplierAnimation : Component
{
    /// <summary>What the multiplier stands on.</summary>
    public Template? _animationContainerPrefab;

    /// <summary>The badge.</summary>
    public Template? _animationContainerStaticPrefab;

    /// <summary>Has a <see cref="WildsMultiplierAnimation"/>.</summary>
    public Template? _animationPrefab;

    /// <summary>Its local position is the place, measured from the middle of the reels.</summary>
    public Node? _anchor;

    private SlotMachine _slotMachine = null!;
    private WildsMultiplier? _wildsMultiplier;
    private Node? _animationContainer, _animationContainerStatic, _multiplierAnimation;
    private bool _freeSpinning;

    // Free spins were won, and the badge comes with the payout.
    private bool _showAnimation;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _wildsMultiplier = _slotMachine._model!.GetCustomMechanics<WildsMultiplier>();
        _slotMachine.OnReelsStopped += OnReelsStopped;
        _slotMachine.OnSpinStart += OnSpinStart;
        _slotMachine.OnPayout += OnPayout;
        _slotMachine.OnStartFreeSpins += OnStartFreeSpins;
        // Not OnEndFreeSpins: that is raised only where a total is shown, and free spins may win nothing.
        _slotMachine.OnAfterFreeSpinsSummary += OnEndFreeSpins;
    }

    protected override void OnStart()
    {
        _animationContainerStatic = AtAnchor(_animationContainerStaticPrefab);
        _animationContainerStatic?.Active = false;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnReelsStopped -= OnReelsStopped;
        _slotMachine.OnSpinStart -= OnSpinStart;
        _slotMachine.OnPayout -= OnPayout;
        _slotMachine.OnStartFreeSpins -= OnStartFreeSpins;
        _slotMachine.OnAfterFreeSpinsSummary -= OnEndFreeSpins;
        RemoveNumber();
        _animationContainerStatic.OrNull()?.Destroy();
    }

    private Node? AtAnchor(Template? template)
    {
        var node = template?.Spawn(_slotMachine._reelsHolder);
        node?.LocalPosition = _anchor?.LocalPosition ?? Vector3.Zero;
        return node;
    }

    private void OnReelsStopped()
    {
        if (_wildsMultiplier?._triggered != true || _wildsMultiplier._wilds.Count == 0)
            return;
        // Any wild will do: where this shows, all wilds of a board have the same multiplier.
        var multiplier = _wildsMultiplier._wilds[^1]._multiplier;
        if (multiplier < 1)
            return;
        _animationContainer = AtAnchor(_animationContainerPrefab);
        if (_animationContainer == null || _animationPrefab == null)
            return;
        _animationContainerStatic?.Active = false;
        _multiplierAnimation = _animationPrefab.Spawn(_slotMachine.Node);
        _multiplierAnimation.Position = _animationContainer.Position + new Vector3(0, 0, -300);
        _multiplierAnimation.Get<WildsMultiplierAnimation>()?.AnimateX(multiplier, modifyPosition: false);
    }

    private void OnStartFreeSpins(int numSpins) => _showAnimation = true;

    private void OnPayout()
    {
        if (!_showAnimation)
            return;
        _showAnimation = false;
        _freeSpinning = true;
        _animationContainerStatic?.Active = !_animationContainer.Exists();
    }

    private void OnSpinStart()
    {
        RemoveNumber();
        _animationContainerStatic?.Active = _freeSpinning;
    }

    private void OnEndFreeSpins(double freeSpinPayout)
    {
        _freeSpinning = false;
        OnSpinStart();
    }

    private void RemoveNumber()
    {
        _animationContainer.OrNull()?.Destroy();
        _multiplierAnimation.OrNull()?.Destroy();
    }
}
