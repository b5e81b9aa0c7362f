using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>All kinds of prizes that the game can show and give.</summary>
public class TreasurePrizeDefinitions : Component
{
    public static TreasurePrizeDefinitions? instance;

    private Dictionary<TreasurePrizeType, TreasurePrizeDefinition> _prizes = [];

    /// <summary>The definition of a kind, if it has one.</summary>
    public static TreasurePrizeDefinition? Of(TreasurePrizeType type) => instance?._prizes.GetValueOrDefault(type);

    /// <summary>Gathers the definitions and makes them the game's.</summary>
    public void LoadPrizes()
    {
        instance = this;
        _prizes = [];
        foreach (var definition in Node.GetAllBelow<TreasurePrizeDefinition>(includeHidden: true))
            _prizes.TryAdd(definition._type, definition);
        Logger.LogDetail($"loaded {_prizes.Count} prizes");
    }
}
