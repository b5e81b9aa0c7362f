using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The catalogue of the sounds that the whole game shares.</summary>
public sealed partial class AudioPlayerGlobalAudio : Component
{
    public VoPack _defaultVoPack;
    public VoPackContainer[] _voPacks = [];

    /// <summary>Kinds of announcer.</summary>
    public enum VoPack
    {
        None = 0,
        Male = 1,
        Female = 2,
    }

    /// <summary>The announcer's clips of one kind.</summary>
    public class VoPackContainer
    {
        public VoPack type;
        public AudioVoPack? vo;
    }

    /// <summary>The first announcer of that kind, if there is one.</summary>
    public AudioVoPack? GetVoPack(VoPack type)
    {
        foreach (var pack in _voPacks)
            if (pack.type == type)
                return pack.vo;
        if (type != VoPack.None)
            Logger.LogError($"AudioPlayerGlobalAudio: No Vo Pack found for type: {type}");
        return null;
    }

    /// <summary>The sound that goes with a prize.</summary>
    public SoundClip GetSoundForPrize(TreasurePrizeType type) => type switch
    {
        TreasurePrizeType.ExperienceVariableAmount => _rewardXp,
        TreasurePrizeType.VIPPoints => _rewardVip,
        TreasurePrizeType.MaxBet => _rewardMaxBet,
        TreasurePrizeType.Key => _rewardKey,
        _ => _rewardCoins,
    };
}
