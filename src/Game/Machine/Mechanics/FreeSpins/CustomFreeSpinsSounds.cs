using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A theme's own music for free spins, and its own sound for winning them.</summary>
public sealed class CustomFreeSpinsSounds : Component
{
    public MusicClip? _freeSpinsMusic;
    public SoundClip? _toFreeSpins;

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        if (_freeSpinsMusic?._audioClip != null)
        {
            // Plays at once where an earlier visit has left free spins.
            _slotMachine?.AddStartFreeSpinsCallback(PlayFreeSpinsMusic);
            _slotMachine?.OnEndFreeSpins += PlayThemeMusic;
            // Free spins that have won nothing show no total, and only this tells of their end.
            _slotMachine?.OnAfterFreeSpinsSummary += PlayThemeMusic;
        }
        if (_toFreeSpins?._audioClip != null)
        {
            _slotMachine?.ShouldPlayFreeSpinsWinAccent += RefuseAccent;
            _slotMachine?.OnAfterSpinResultCalculation += GreetFreeSpins;
        }
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpins -= PlayFreeSpinsMusic;
        _slotMachine?.OnEndFreeSpins -= PlayThemeMusic;
        _slotMachine?.OnAfterFreeSpinsSummary -= PlayThemeMusic;
        _slotMachine?.ShouldPlayFreeSpinsWinAccent -= RefuseAccent;
        _slotMachine?.OnAfterSpinResultCalculation -= GreetFreeSpins;
    }

    private void PlayFreeSpinsMusic(int freeSpins)
    {
        MusicController.instance.OrNull()?.SetFreeSpinsMusic(_freeSpinsMusic);
        MusicController.instance.OrNull()?.PlayFreeSpinsMusic(delay: 0);
    }

    private static void PlayThemeMusic(double payout) =>
        MusicController.instance.OrNull()?.PlayMusic(delay: 0, forcePlay: false);

    private static bool RefuseAccent() => false;

    private void GreetFreeSpins(List<PaylineResult> results, SpinResultSummary summary)
    {
        if (summary._freeSpins > 0)
            _toFreeSpins.Play(delay: 0.5f);
    }
}
