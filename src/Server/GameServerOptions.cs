namespace Quillmarsh.Server;

/// <summary>What a game server needs to know before it starts.</summary>
public sealed class GameServerOptions
{
    /// <summary>0 takes any free port.</summary>
    public int Port { get; set; }

    /// <summary>The database file; a missing one is made.</summary>
    public required string DataFile { get; set; }

    /// <summary>The folder with the texts that it gives out.</summary>
    public string ContentFolder { get; set; } = Path.GetDirectoryName(Nearby.Find("content/server/version.txt"))
        ?? throw new DirectoryNotFoundException("There are no texts for the game server here or above.");

    /// <summary>The edition that is served: its folder among the content's "editions" holds the files that differ.</summary>
    public string? Edition { get; set; }

    /// <summary>Another version file than the one among them.</summary>
    public string? VersionFile { get; set; }

    /// <summary>The folder whose files games may download, if there is one.</summary>
    public string? HostedFolder { get; set; }

    /// <summary>False announces no tournament and no jackpot, whatever the schedule says.</summary>
    public bool HasTournaments { get; set; } = true;

    /// <summary>The server's clock.</summary>
    public Func<DateTime> UtcNow { get; set; } = () => DateTime.UtcNow;

    /// <summary>Makes a run repeatable: the seed of every game's spins and of the server's own draws. Without one all are new each time.</summary>
    public int? Seed { get; set; }

    /// <summary>False sends promotions only to games in test mode.</summary>
    public bool SendsPromotions { get; set; } = true;

    /// <summary>False gives none of the gifts in the list, not even the welcome gift.</summary>
    public bool GivesListedGifts { get; set; } = true;

    /// <summary>What administrators must name in their calls; without one nobody is.</summary>
    public string? AdminToken { get; set; }

    public Faults Faults { get; } = new();

    /// <summary>Where failures are reported.</summary>
    public Action<string>? Log { get; set; }

    /// <summary>The file that announces the edition's tournaments.</summary>
    public string TournamentsFile => Path.Combine(ContentFolder, "editions", Edition ?? "", "tournaments.txt") is var own && File.Exists(own)
        ? own : Path.Combine(ContentFolder, "tournaments", "tournaments.txt");
}
