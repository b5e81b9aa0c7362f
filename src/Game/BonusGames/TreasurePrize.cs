namespace Quillmarsh.Game;

/// <summary>So much of one kind of prize.</summary>
public sealed record TreasurePrize(TreasurePrizeType _type, double _quantity)
{
    /// <summary>What players call so much of a kind.</summary>
    public static string GetNameForPrize(TreasurePrizeType type, double quantity) => type switch
    {
        TreasurePrizeType.CoinVariableAmount => "Coins",
        TreasurePrizeType.ExperienceVariableAmount => "Experience",
        TreasurePrizeType.Key => quantity > 1 ? "Keys" : "Key",
        TreasurePrizeType.VIPPoints => "VIP Points",
        _ => "Prize",
    };
}
