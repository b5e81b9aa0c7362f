using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What drums ask of a cabinet that stands around them.</summary>
public interface IReelCabinet
{
    /// <summary>The colours of a rainbow on reels or on symbols; null leaves the drum its own.</summary>
    Color[]? RainbowOf(ReelSpinVFXConfiguration.RainbowType type, bool forSymbols);

    void PlayLaughingHeadAnimation();

    void PlayReelAnimation(int reelId);

    void SetMachineVfx(ReelSpinVFXConfiguration? vfx);
}
