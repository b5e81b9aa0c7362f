using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the announcer speak when the reels have stopped.</summary>
public sealed class ReelStopSounds : Component
{
    /// <summary>Seconds from the stop to the words.</summary>
    public const float DELAY = 0.3f;

    public SoundClip _5OfAKind = new();
    public GenericBigWinSounds.RangedSound[] _winSounds = [];

    /// <summary>The delay of the next words only; 0 takes the usual one.</summary>
    public float _customDelay;

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _customDelay = 0;
        _slotMachine = SlotMachine.instance;
        if (_slotMachine.Exists())
            _slotMachine.OnReelsStopped += PlayReelStopSound;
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
            _slotMachine.OnReelsStopped -= PlayReelStopSound;
    }

    /// <summary>Has the announcer speak in a moment.</summary>
    public void PlayReelStopSound()
    {
        var delay = _customDelay > 0 ? _customDelay : DELAY;
        _customDelay = 0;
        ReelSpinManager.instance.OrNull()?._audio.PlayReelStopAudio(delay);
    }

    /// <summary>Plays the sound for a win of so many bets; false when there is none.</summary>
    public static bool TryPlayRangedSound(GenericBigWinSounds.RangedSound[] sounds, float winWager, bool bigWin)
    {
        if (Array.Find(sounds, sound => sound._end == -1 || sound._end > winWager) is not { } found)
            return false;
        AudioPlayer.instance.OrNull()?.PlaySoundEffect(found._clip);
        return true;
    }
}
