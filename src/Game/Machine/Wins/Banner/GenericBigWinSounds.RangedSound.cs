namespace Quillmarsh.Game;

public partial class GenericBigWinSounds
{
    /// <summary>The sound for wins up to a multiple of the bet; -1 has no upper end.</summary>
    public class RangedSound
    {
        public float _end = -1;
        public SoundClip _clip = new();
    }
}
