namespace Quillmarsh.Game;

public partial class SlotMachineThemeConfig
{
    public AudioPlayerGlobalAudio.VoPack _voPack = AudioPlayerGlobalAudio.VoPack.Male;
    public MusicClip? _music;
    public SoundClip? _reelStart;
    public SoundClip? _reelStop;

    /// <summary>A sound that rises while a reel keeps the player waiting.</summary>
    public SoundClip? _suspenseSound;

    /// <summary>The sound of the head that the cabinet shows over the reels.</summary>
    public SoundClip? _laughingHead;

    /// <summary>A sound that goes round while the reels turn.</summary>
    public SoundClip? _reelSpinLoop;

    /// <summary>The sound of the cabinet's animation over a reel.</summary>
    public SoundClip? _reelAnimation;

    /// <summary>The theme's own clip for <see cref="ReelSpinSFX.VOChance"/>.</summary>
    public SoundClip? _chance;

    /// <summary>The theme's own clips for sounds of the reels.</summary>
    public AudioOverride[] _sfxOverrides = [];

    public sealed class AudioOverride
    {
        public ReelSpinSFX sfx;
        public SoundClip clip = new();
    }
}
