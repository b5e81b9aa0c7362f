using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the announcer speak when the reels have stopped and no feature holds a win back any more.</summary>
public sealed class ReelStopSounds : Component
{
    private const float DELAY = 0.3f;

    // Completed from the announcer's pack, but played by nobody: the announcer speaks for himself.
    public SoundClip _5OfAKind = new();
    public GenericBigWinSounds.RangedSound[] _winSounds = [];

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        if (_slotMachine.Exists())
            _slotMachine.OnBeforeCreditsAssign += PlayReelStopSound;
        if (AudioPlayer.instance.OrNull()?._globalVo is not { } voice)
            return;
        if (_5OfAKind._audioClip == null)
            _5OfAKind = voice._brisbow_VO_five_of_a_kind;
        SoundClip[] cheers = [voice._brisbow_VO_big_win, voice._brisbow_VO_mega_win, voice._brisbow_VO_epic_win];
        for (var i = 0; i < Math.Min(cheers.Length, _winSounds.Length); i++)
            if (_winSounds[i]._clip._audioClip == null)
                _winSounds[i]._clip = cheers[i];
    }

    protected override void OnDestroyed()
    {
        if (_slotMachine.Exists())
            _slotMachine.OnBeforeCreditsAssign -= PlayReelStopSound;
    }

    /// <summary>Has the announcer speak in a moment.</summary>
    public void PlayReelStopSound() => ReelSpinManager.instance.OrNull()?._audio.PlayReelStopAudio(DELAY);
}
