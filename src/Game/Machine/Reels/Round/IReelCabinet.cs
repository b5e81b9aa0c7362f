using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What drums ask of a cabinet that stands around them.</summary>
public interface IReelCabinet
{
    /// <summary>The colours of a rainbow on reels or on symbols; null leaves the drum its own.</summary>
    Color[]? RainbowOf(ReelSpinVFXConfiguration.RainbowType type, bool forSymbols);

    /// <summary>Plays the head that laughs over the reels, if the theme has one.</summary>
    void PlayLaughingHeadAnimation();

    /// <summary>Plays what the theme shows over that reel, if anything.</summary>
    void PlayReelAnimation(int reelId);

    /// <summary>Lights the cabinet's own glow; null puts it out.</summary>
    void SetMachineVfx(ReelSpinVFXConfiguration? vfx);
}
