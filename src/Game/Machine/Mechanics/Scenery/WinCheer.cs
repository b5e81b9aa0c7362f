using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the figure on its node play "cheer" for every spin that wins.</summary>
public sealed class WinCheer : Component
{
    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnAfterSpinResultCalculation += Cheer;
    }

    protected override void OnDestroyed() => _slotMachine?.OnAfterSpinResultCalculation -= Cheer;

    private void Cheer(List<PaylineResult> wins, SpinResultSummary summary)
    {
        if (summary._containsAnyWin)
            Get<Animator>()?.Play("cheer", blend: 0.15f);
    }
}
