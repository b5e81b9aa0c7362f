using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives a symbol another look during free spins, from the next time that it enters a reel or wins.</summary>
public sealed class SymbolAnimationFreeSpinsSkin : SymbolBehaviour
{
    public Node? _normalSkin;
    public Node? _freeSpinsSkin;

    private SlotMachine? _slotMachine;
    private bool _showsFreeSpinsSkin;

    /// <summary>Free spins are running.</summary>
    public bool _active { get; private set; }

    /// <summary>The look that is shown, and its picture.</summary>
    public Node? _activeSkin => _showsFreeSpinsSkin ? _freeSpinsSkin : _normalSkin;
    public Picture? _activeSkinSR => _activeSkin?.Get<Picture>();

    public void ApplySkin()
    {
        _showsFreeSpinsSkin = _active;
        _normalSkin?.Active = !_active;
        _freeSpinsSkin?.Active = _active;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _slotMachine = SlotMachine.instance.OrNull();
        _slotMachine?.AddStartFreeSpinsCallback(Begin);
        _slotMachine?.OnEndFreeSpins += End;
        // Free spins that have won nothing show no total, and then only this one of the two is raised.
        _slotMachine?.OnAfterFreeSpinsSummary += End;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpins -= Begin;
        _slotMachine?.OnEndFreeSpins -= End;
        _slotMachine?.OnAfterFreeSpinsSummary -= End;
    }

    protected override void Attached() => ApplySkin();

    protected override void Played() => ApplySkin();

    // Art that is made while the reels turn must not tell what they are about to win.
    private void Begin(int freeSpins)
    {
        var areJustBeingWon = _slotMachine?._isSpinning == true && _slotMachine._prevNumFreeSpins == 0;
        _active = !areJustBeingWon;
    }

    private void End(double total) => _active = false;
}
