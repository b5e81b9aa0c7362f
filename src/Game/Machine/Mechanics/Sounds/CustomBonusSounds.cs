/*
 * Answers the machine's question about its bonus accent with a constant no, and plays the theme's
 * clip itself once a spin's result is known to hold bonus plays.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A theme's own sound for winning its bonus game, in place of the machine's.</summary>
public sealed class CustomBonusSounds : Component
{
    public SoundClip? _toBonusGame;

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnAfterSpinResultCalculation += GreetBonusGame;
        _slotMachine?.ShouldPlayBonusGameWinAccent += RefuseAccent;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnAfterSpinResultCalculation -= GreetBonusGame;
        _slotMachine?.ShouldPlayBonusGameWinAccent -= RefuseAccent;
    }

    /// <summary>
    /// Doesn't look at the spin, so the refusal holds even where no clip of the theme's is played.
    /// </summary>
    private static bool RefuseAccent() => false;

    private void GreetBonusGame(List<PaylineResult> results, SpinResultSummary summary)
    {
        if (summary._minigamePlays != 0)
            _toBonusGame.Play(delay: 0.5f);
    }
}
