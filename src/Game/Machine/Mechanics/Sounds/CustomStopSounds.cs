using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A theme's own sounds for landing scatters, bonus symbols and wilds, and for the symbols that win.</summary>
public sealed class CustomStopSounds : Component
{
    /// <summary>The theme's sounds. Of several winning symbols the one that stands last here is heard.</summary>
    public CustomStopSound[] _stopSounds = [];

    private SlotMachine? _slotMachine;

    /// <summary>When a sound is due; the first two both mean the landing.</summary>
    public enum SoundEvent
    {
        OnReelStop = 0,
        OnBounceBack = 1,
        OnStopAndWin = 2,
    }

    /// <summary>One symbol's sound.</summary>
    public sealed class CustomStopSound
    {
        public SymbolValue _symbol;

        /// <summary>The sound's turn among the symbol's landing sounds.</summary>
        public int _count = -1;
        public SoundClip _sound = new();
        public SoundEvent _event;
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnAfterSpinResultCalculation += PlayWinner;
        ReelSpinManager.instance.OrNull()?._audio.SetCustomLandingSounds(LandingsOf(SymbolValue.Hi_Scatter),
            LandingsOf(SymbolValue.Hi_Bonus), LandingsOf(SymbolValue.Hi_Wild));
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnAfterSpinResultCalculation -= PlayWinner;
        ReelSpinManager.instance.OrNull()?._audio.SetCustomLandingSounds(scatter: null, bonus: null, wild: null);
    }

    private List<SoundClip>? LandingsOf(SymbolValue symbol)
    {
        var sounds = _stopSounds
            .Where(entry => entry._symbol == symbol && entry._event != SoundEvent.OnStopAndWin)
            .OrderBy(entry => entry._count)
            .Select(entry => entry._sound)
            .ToList();
        return sounds.Count > 0 ? sounds : null;
    }

    private void PlayWinner(List<PaylineResult> results, SpinResultSummary summary)
    {
        var winner = Array.FindLast(_stopSounds, entry =>
            entry._event == SoundEvent.OnStopAndWin && results.Exists(win => win._symbol == entry._symbol));
        winner?._sound.Play();
    }
}
