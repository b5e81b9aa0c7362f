using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts the game's sounds while it exists, then logs which have played and which have not.</summary>
public sealed class AudioPlayerStatsClient : Component
{
    public static AudioPlayerStatsClient? instance;

    /// <summary>An empty list is filled with all of the game's clips.</summary>
    public AudioPlayerStats? _audios;

    /// <summary>Counts one play.</summary>
    public void TrackSound(string? sound) => _audios?.TrackSound(sound);

    protected override void OnCreated()
    {
        instance = this;
        if (_audios?._list.Count == 0)
            _audios._list = [.. Assets.Names<AudioClip>().Select(name => new AudioPlayerStats.Entry { _sound = name })];
        AudioPlayer.instance?.OnSoundPlay += Heard;
    }

    protected override void OnDestroyed()
    {
        AudioPlayer.instance?.OnSoundPlay -= Heard;
        if (_audios == null)
            return;
        Logger.Log("Sounds played: "
            + string.Join(", ", _audios._list.Where(entry => entry._numPlayed > 0).Select(entry => entry._stats)));
        _audios.CleanNonZero();
        Logger.Log("Sounds never played: " + string.Join(", ", _audios._list.Select(entry => entry._sound)));
    }

    private void Heard(AudioPlayer.PlayParams sound) => TrackSound(sound.clipName);
}
