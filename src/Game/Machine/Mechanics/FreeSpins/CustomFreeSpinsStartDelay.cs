using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Holds the machine for a while before free spins start.</summary>
public sealed class CustomFreeSpinsStartDelay : Component
{
    public float _delay = 1;

    /// <summary>The pause before the first free spin starts by itself.</summary>
    public float _extraDelay;

    /// <summary>Holds the machine while the winning spin's wins show, instead of before them.</summary>
    public bool _showPaylinesBeforeBlocking;

    private SlotMachine? _slotMachine;
    private float _usualPause;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _usualPause = _slotMachine?._freeSpinsDelay ?? 0;
        if (_showPaylinesBeforeBlocking)
            _slotMachine?.OnAfterShowPaylineResultsBlocking += HoldAtPaylines;
        else
            _slotMachine?.OnStartFreeSpinsBlocking += Hold;
        _slotMachine?.OnReelsStopped += OnReelsStopped;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnAfterShowPaylineResultsBlocking -= HoldAtPaylines;
        _slotMachine?.OnStartFreeSpinsBlocking -= Hold;
        _slotMachine?.OnReelsStopped -= OnReelsStopped;
        _slotMachine?._freeSpinsDelay = _usualPause;
    }

    // Free spins that are won during free spins follow without a pause.
    private void OnReelsStopped() => _slotMachine!._freeSpinsDelay = 0;

    private IEnumerator HoldAtPaylines()
    {
        if (_slotMachine?._model is not { } model)
            yield break;
        var haveJustBeenWon = _slotMachine._prevNumFreeSpins == 0
            && model._IsFreeSpinningOrWonFreeSpins && model._numFreeSpins > 0;
        if (haveJustBeenWon)
            yield return Hold(model._numFreeSpins);
    }

    private IEnumerator Hold(int freeSpins)
    {
        _slotMachine!._freeSpinsDelay = _extraDelay;
        yield return Wait.Seconds(_delay);
    }
}
