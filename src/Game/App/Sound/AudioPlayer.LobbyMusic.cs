using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    private AudioClip? _lobbyMusic;
    private Routine? _loadLobbyMusicCor;

    /// <summary>Plays the lobby's track, which is loaded on first use.</summary>
    public void PlayLobbyMusic()
    {
        var isLoading = _loadLobbyMusicCor?.IsDone == false;
        if (_lobbyMusic == null && !isLoading)
            _loadLobbyMusicCor = StartRoutine(LoadLobbyMusic());
        else
            PlayLobbyTrack();
    }

    // While the track is still loading there is no clip yet, and the present music goes on.
    private void PlayLobbyTrack() =>
        MusicController.instance?.Play(new MusicClip { _audioClip = _lobbyMusic }, forcePlay: false, delay: 0,
            priority: 100, volume: 1);

    private IEnumerator LoadLobbyMusic()
    {
        var load = Assets.LoadAsync<AudioClip>("LobbyTrack_Music");
        yield return load;
        _lobbyMusic = (AudioClip?)load.Result;
        while (!MusicController.instance.Exists())
            yield return null;
        if (_lobbyMusic != null)
            PlayLobbyTrack();
    }
}
