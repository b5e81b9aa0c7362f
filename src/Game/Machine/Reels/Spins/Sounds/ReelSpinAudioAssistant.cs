using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays what is heard while the reels turn and land.</summary>
public sealed partial class ReelSpinAudioAssistant : Component
{
    /// <summary>A mechanic that plays a sound of its own when the reels stop answers true.</summary>
    public Func<bool>? PlayingCustomStopSoundEvent;

    public List<SoundClip>? _customScatterLandSounds;
    public List<SoundClip>? _customBonusLandSounds;
    public List<SoundClip>? _customWildLandSounds;

    /// <summary>Skips the announcer after the next stop.</summary>
    public bool _ignoreReelStopSoundsThisSpinTrigger;

    private readonly List<AudioSource> _sfxSources = [];
    private ReelSpinManager _reelSpinManager = null!;

    /// <summary>The clips behind each sound of a sequence.</summary>
    public Dictionary<ReelSpinSFX, List<SoundClip>?> _sfxDict { get; private set; } = [];

    protected override void OnCreated() => _reelSpinManager = Get<ReelSpinManager>()!;

    /// <summary>Remembers a sound that a quick stop must end.</summary>
    public void AddAudioSource(AudioSource source) => _sfxSources.Add(source);

    public void RemoveAudioSource(AudioSource source) => _sfxSources.Remove(source);

    /// <summary>Fades everything that a segment has started.</summary>
    public void StopAllSfx()
    {
        foreach (var source in _sfxSources)
            AudioPlayer.instance.OrNull()?.FadeAudioSource(source, 0.5f, finalVolume: 0);
        _sfxSources.Clear();
    }

    /// <summary>A looping sound that consecutive segments share is started once, for all their time.</summary>
    public void PotentiallyExtendSounds(List<ReelSpinInfo> singleReelInfo)
    {
        for (var i = 0; i < singleReelInfo.Count; i++)
            foreach (var id in singleReelInfo[i]._sfx)
            {
                var info = singleReelInfo[i];
                var isLooping = _sfxDict.GetValueOrDefault(id)?.FirstOrDefault()?._looping == true;
                if (info._sfxTime <= 0 || !isLooping)
                    continue;
                for (var j = i + 1; j < singleReelInfo.Count; j++)
                {
                    var next = singleReelInfo[j];
                    if (next._sfxTime <= 0 || !next.ContainsSFX(id))
                        break;
                    info._sfxTime += next._sfxTime;
                    next._sfxTime = 0;
                }
            }
    }
}
