using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Dims the board while its wins are shown, so that only they shine.</summary>
public class DarkSymbolsWhenNotInPaylines : Component
{
    /// <summary>Lies over the still symbols and under the winning ones.</summary>
    public Picture? _shade;
    public float _alpha = 0.5f;
    public float _fadeTime = 0.25f;

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        if (_slotMachine == null)
            return;
        _slotMachine.OnBeforeShowPaylineResults += Darken;
        _slotMachine.OnResetForSpin += Lighten;
        _slotMachine.OnBeforeDisable += Lighten;
    }

    protected override void OnDestroyed()
    {
        if (_slotMachine == null)
            return;
        _slotMachine.OnBeforeShowPaylineResults -= Darken;
        _slotMachine.OnResetForSpin -= Lighten;
        _slotMachine.OnBeforeDisable -= Lighten;
    }

    private void Darken()
    {
        if (_slotMachine!._model?._currentPaylineResults is { Count: > 0 })
            _shade.OrNull()?.FadeTo(_alpha, _fadeTime);
    }

    private void Lighten() => _shade.OrNull()?.FadeTo(0, _fadeTime);
}
