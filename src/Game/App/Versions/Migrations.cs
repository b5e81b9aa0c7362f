using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>Repairs to records that old clients saved.</summary>
public static class Migrations
{
    /// <summary>Turns numbers of machines into names; a number that never was one is dropped.</summary>
    public static void UpdateLastPlayedAndUnlockedThemes(PersistedData record)
    {
        var named = new HashSet<string>();
        foreach (var entry in record.unlockedMachines)
            if (!int.TryParse(entry, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
                named.Add(entry);
            else if (Enum.GetName((SlotMachineThemeTypeLegacy)number) is { } name) named.Add(name);
        record.unlockedMachines = named;
    }

    /// <summary>Sets the last daily bonus back by a day, so that the next is due a day earlier.</summary>
    public static void UpdateLastDayPlayed(PersistedData record)
    {
        if (HelperMethods.IsSet(record.lastDayPlayed)) record.lastDayPlayed = record.lastDayPlayed.AddDays(-1);
    }

    /// <summary>Caps the piggy bank at the highest int; one that holds less stays as it is.</summary>
    public static void ResetPiggyBankToMaxInt(PersistedData record) =>
        record.piggyBankTotal = Math.Min(record.piggyBankTotal, int.MaxValue);
}
