/*
 * Gives a theme its music, which may be missing, and its voice pack.
 */
namespace Quillmarsh.Game;

public partial class SlotMachineThemeConfig
{
    public MusicClip? _music;
    public AudioPlayerGlobalAudio.VoPack _voPack;
}
