/*
 * Plays the lobby's music and, beside it, an ambient sound that StopLobbyAmbience fades when
 * EnterMachine sets up a machine. The started flag and the audio source are kept together, so that
 * a repeated call does not start a second sound over one still playing.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    private AudioSource? _ambientMusic;
    private bool _ambientMusicStarted;

    /// <summary>Starts the lobby's music and the sounds of the marsh around it.</summary>
    public void PlayFirstMusic()
    {
        if (AudioPlayer.instance is not { _globalAudio: { } sounds } player)
            return;
        var musicOn = player.GetGroupEnabled(AudioPlayer.SoundGroup.Music);
        if (musicOn)
            player.PlayLobbyMusic();

        var settings = GameSettings.instance;
        // With the music group off there is no ambience either. A sound that was started but has
        // since ended does not count as playing, so it starts anew.
        if (!musicOn || sounds._lobbyAmbience?._audioClip == null || settings is { _isPellham: true, _isBrisbow: false }
            || _ambientMusicStarted && _ambientMusic.Exists() && _ambientMusic.IsPlaying)
            return;
        _ambientMusicStarted = true;
        sounds._lobbyAmbience._mixer = player._secondaryMusicMixerGroup;
        // The source arrives through the callback; without it StopLobbyAmbience would have nothing
        // to fade.
        player.PlaySoundEffect(sounds._lobbyAmbience, sourceCb: source => _ambientMusic = source);
        if (settings._isBrisbow)
            player.SetGroupEnabled(AudioPlayer.SoundGroup.Music, true, true);
    }

    /// <summary>Lets the sounds of the marsh fade.</summary>
    public void StopLobbyAmbience()
    {
        if (_ambientMusicStarted && _ambientMusic.Exists())
            AudioPlayer.instance?.FadeAudioSource(_ambientMusic, 1, 0);
        // Forgotten at once, though the fade may still run, so the next PlayFirstMusic can start a
        // new sound.
        _ambientMusicStarted = false;
        _ambientMusic = null;
    }
}
