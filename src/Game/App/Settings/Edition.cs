namespace Quillmarsh.Game;

/// <summary>Which edition of the game this run is.</summary>
public static class Edition
{
    public const GameGeneration USUAL = GameGeneration.Orvane;

    /// <summary>The edition of this run, chosen before the game starts.</summary>
    public static GameGeneration Chosen { get; set; } = USUAL;

    /// <summary>The data asset with its settings; the usual edition's are those that the others differ from.</summary>
    public static string SettingsName =>
        Trial ?? (Chosen == USUAL ? "game-settings-target" : Chosen.FolderName() + "-settings");

    /// <summary>Other settings to try out in place of the edition's own.</summary>
    public static string? Trial { get; set; } = Environment.GetEnvironmentVariable("QUILLMARSH_SETTINGS");

    /// <summary>How files, folders and the command line spell an edition.</summary>
    public static string FolderName(this GameGeneration edition) => edition.ToString().ToLowerInvariant();

    /// <summary>The edition of that name, if there is one.</summary>
    public static GameGeneration? Named(string name) =>
        Enum.GetValues<GameGeneration>().Cast<GameGeneration?>()
            .FirstOrDefault(edition => name.Equals(edition.ToString(), StringComparison.OrdinalIgnoreCase));
}
