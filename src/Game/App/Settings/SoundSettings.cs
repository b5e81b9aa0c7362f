namespace Quillmarsh.Game;

/// <summary>An edition's choices about sound.</summary>
public class SoundSettings
{
    public bool _pitchTransitionToSuspenseSound = true;
}
