using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Logs the sounds that start and stop, as errors, which stand out in the log.</summary>
public sealed class AudioPlayerDebug : Component
{
    /// <summary>What the sound's name must contain, in small or capital letters.</summary>
    public string _soundFilter = "";
    public string _clipNameFilter = "";

    /// <summary>Whether both filters let the sound through; a name that it lacks is not held against it.</summary>
    public bool CheckFilters(AudioPlayer.PlayParams? p) =>
        Passes(p?.clipName, _soundFilter) && Passes(p?.clip?.Name, _clipNameFilter);

    protected override void OnStart() => StartRoutine(Listen());

    protected override void OnDestroyed()
    {
        AudioPlayer.instance?.OnSoundPlay -= OnSoundPlay;
        AudioPlayer.instance?.OnSoundStop -= OnSoundStop;
    }

    private static bool Passes(string? name, string filter) =>
        name?.Contains(filter, StringComparison.OrdinalIgnoreCase) != false;

    private IEnumerator Listen()
    {
        // The audio player may be created later than this.
        yield return Wait.Seconds(0.5);
        AudioPlayer.instance?.OnSoundPlay += OnSoundPlay;
        AudioPlayer.instance?.OnSoundStop += OnSoundStop;
    }

    private void OnSoundPlay(AudioPlayer.PlayParams p) => LogParams(p, "<Play>");

    private void OnSoundStop(AudioPlayer.PlayParams p) => LogParams(p, "<Stop>");

    private void LogParams(AudioPlayer.PlayParams p, string suffix)
    {
        if (Enabled && CheckFilters(p))
            Logger.LogError($"{suffix} Time: {Time.Now:F2} sound={p.clipName} delay={p.delay} clip={p.clip?.Name}");
    }
}
