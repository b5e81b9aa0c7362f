using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The moments of a spin as events that a template can bind, so that scenery joins in without code.</summary>
public sealed class MachineCues : Component
{
    /// <summary>Seconds from a win or a feature to <see cref="Calmed"/>.</summary>
    public float _joyTime = 2.5f;

    private SlotMachine? _slotMachine;
    private Tween? _joy;

    public event Action? Spun;

    /// <summary>A spin has brought coins and no feature.</summary>
    public event Action? Won;

    /// <summary>A spin has brought free spins or a bonus game.</summary>
    public event Action? WonFeature;
    public event Action? Calmed;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnSpinStart += OnSpinStart;
        _slotMachine?.OnAfterSpinResultCalculation += OnResult;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnSpinStart -= OnSpinStart;
        _slotMachine?.OnAfterSpinResultCalculation -= OnResult;
    }

    private void OnSpinStart()
    {
        _joy?.Kill();
        Spun.Raise();
    }

    private void OnResult(List<PaylineResult> results, SpinResultSummary summary)
    {
        var isFeature = summary._freeSpins > 0 || summary._minigamePlays > 0;
        if (!isFeature && summary._totalPayout <= 0)
            return;
        if (isFeature)
            WonFeature.Raise();
        else
            Won.Raise();
        _joy = Tweens.After(this, _joyTime, () => Calmed.Raise());
    }
}
