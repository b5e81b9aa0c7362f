using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a sound when the button for the highest bet has been pressed.</summary>
public sealed class MaxBetSlotMachineButtonSound : Component
{
    public SoundClip _sound = new();

    private SlotMachine? _sm;

    protected override void OnCreated()
    {
        _sm = SlotMachine.instance;
        if (_sm != null)
            _sm.OnMaxBet += Play;
    }

    protected override void OnDestroyed()
    {
        if (_sm != null)
            _sm.OnMaxBet -= Play;
    }

    private void Play() => AudioPlayer.instance?.PlaySoundEffect(_sound);
}
