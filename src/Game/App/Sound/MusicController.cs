using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Decides which music plays, and who may fade it.</summary>
public sealed class MusicController : Component
{
    /// <summary>The priority of everyday requests; smaller numbers are stronger, 0 the strongest.</summary>
    private const int Usual = 100;

    /// <summary>The music of a machine that has none, so that what interrupts it can hand it back.</summary>
    private static readonly MusicClip Silence = new();

    public static MusicController? instance;

    public MusicClip? _freeSpinsMusic;

    private MusicClip? _currentMusic;

    /// <summary>What the present music only interrupts.</summary>
    private MusicClip? _savedMusic;
    private Routine? _fadeMusicCor;
    private SlotMachine? _slotMachine;
    private int _priority;

    /// <summary>Raised by every accepted fade with its time, the volume it leads to and its delay.</summary>
    public event Action<float, float, float>? OnFadeMusic;

    protected override void OnCreated()
    {
        instance = this;
        _slotMachine = SlotMachine.instance;
    }

    /// <summary>Starts music. What plays already goes on; if forced, it is also faded up again.</summary>
    public void Play(MusicClip? music, bool forcePlay, float delay, int priority, float volume)
    {
        if (AudioPlayer.instance is not { } player || !player.GetGroupEnabled(AudioPlayer.SoundGroup.Music))
            return;
        if (music == null)
            return;
        StopRoutine(_fadeMusicCor);
        _priority = priority;
        if (!forcePlay && music == _currentMusic)
            return;

        _currentMusic = music;
        _savedMusic = null;
        if (music == Silence)
            player.StopMusic();
        else if (music._audioClip != null)
            player.PlayMusic(music, delay, Math.Clamp(volume, 0.01f, 1));
        if (forcePlay)
            FadeMusic(time: 0, fadeUp: true, delay: 0.1f, priority: 0);
    }

    /// <summary>
    /// Plays the music of the machine's theme. Without any the machine is silent; in Pellham the lobby's goes on.
    /// </summary>
    public void PlayMusic(float delay, bool forcePlay)
    {
        if (_slotMachine.OrNull()?._themeConfig is not { } theme)
            return;
        if (theme._music is { _audioClip: not null } music)
            Play(music, forcePlay, delay, Usual, volume: 1);
        else if (!GameSettings.instance._isPellham)
            Play(Silence, forcePlay, delay, Usual, volume: 1);
    }

    public void PlayFreeSpinsMusic(float delay)
    {
        if (_freeSpinsMusic != null)
            Play(_freeSpinsMusic, forcePlay: false, delay, Usual, volume: 1);
    }

    /// <summary>Plays a bonus game's music, until <see cref="PlaySavedMusic"/>.</summary>
    public void PlayBonusMusic(MusicClip? bonusGameMusic, float delay)
    {
        if (bonusGameMusic != null)
            Interrupt(bonusGameMusic, forcePlay: true, delay);
    }

    /// <summary>Plays music for a while in place of the present one, until <see cref="PlaySavedMusic"/>.</summary>
    public void PlayInterlude(MusicClip? music)
    {
        if (music?._audioClip != null && music != _currentMusic && _currentMusic != null)
            Interrupt(music, forcePlay: false, delay: 0);
    }

    /// <summary>Ends an interlude and goes back to the music before it, unless other music has begun since.</summary>
    public void PlaySavedMusic(MusicClip? interlude)
    {
        if (interlude == _currentMusic && _savedMusic != null)
            Play(_savedMusic, forcePlay: false, delay: 0, Usual, volume: 1);
    }

    /// <summary>
    /// After the window was away: music that was chosen plays on, and a fade that has yet to begin is dropped. Without
    /// any, the theme's begins.
    /// </summary>
    public void ResumeMusic()
    {
        if (_currentMusic != null)
            Play(_currentMusic, forcePlay: false, delay: 0, Usual, volume: 1);
        else
            PlayMusic(delay: 0, forcePlay: false);
    }

    /// <summary>Fades all music up or down, unless something stronger holds it.</summary>
    public void FadeMusic(float time, bool fadeUp, float delay = 0, int priority = Usual)
    {
        if (_priority < priority)
            return;
        _priority = priority;
        StopRoutine(_fadeMusicCor);
        _fadeMusicCor = StartRoutine(FadeMusicCor(time, fadeUp, delay));
        OnFadeMusic.Raise(time, fadeUp ? 1 : 0, delay);
    }

    public void SetFreeSpinsMusic(MusicClip? music) => _freeSpinsMusic = music;

    public void SetSlotMachineRef(SlotMachine? slotMachine) => _slotMachine = slotMachine;

    private void Interrupt(MusicClip music, bool forcePlay, float delay)
    {
        var interrupted = _savedMusic ?? _currentMusic;
        Play(music, forcePlay, delay, Usual, volume: 1);
        _savedMusic = interrupted;
    }

    private static IEnumerator FadeMusicCor(float time, bool fadeUp, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        AudioPlayer.instance?.FadeMixer(time, fadeUp, AudioPlayer.SoundGroup.Music);
    }
}
