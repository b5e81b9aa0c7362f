namespace Quillmarsh.Game;

public partial class SlotMachineThemeConfig
{
    public AudioPlayerGlobalAudio.VoPack _voPack = AudioPlayerGlobalAudio.VoPack.Male;
    public MusicClip? _music;
    public SoundClip? _reelStart;
    public SoundClip? _reelStop;
    public SoundClip? _suspenseSound;
    public SoundClip? _laughingHead;
    public SoundClip? _reelAnimation;
    public SoundClip? _chance;
}
