namespace Quillmarsh.Game;

/// <summary>Which set of multipliers the player chose for free spins.</summary>
public static class PersistedDataChangeInfoCustomFreeSpinsMultiplier
{
    /// <summary>Stands in the record until the chosen free spins begin; the game itself never reads it.</summary>
    private const string STARTING_OPTION = "free_spins_with_multiplier_starting_option";
    private const string BETWEEN_SPINS_OPTION = "free_spins_multiplier_between_spins_option";

    public static void SetMultipliers<T>(Brain brain, T choice) where T : struct, Enum
    {
        var collection = brain.GetGenericKeyValueCollection();
        collection?.Set(STARTING_OPTION, choice);
        collection?.Set(BETWEEN_SPINS_OPTION, choice);
    }

    /// <summary>The last choice, or the first option.</summary>
    public static T GetMultipliers<T>(Brain brain) where T : struct, Enum
    {
        var stored = brain.GetGenericKeyValueCollection()?.GetValueOrDefault(BETWEEN_SPINS_OPTION);
        return Enum.TryParse(stored, out T choice) && Enum.IsDefined(choice) ? choice : default;
    }

    /// <summary>The chosen free spins have begun; <see cref="GetMultipliers"/> still finds the choice.</summary>
    public static void ResetMultipliers(Brain brain) => brain.GetGenericKeyValueCollection()?.Remove(STARTING_OPTION);
}
