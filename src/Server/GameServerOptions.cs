namespace Quillmarsh.Server;

/// <summary>What a game server needs to know before it starts.</summary>
public sealed class GameServerOptions
{
    /// <summary>The port to listen on; 0 takes any free one.</summary>
    public int Port { get; set; }

    /// <summary>The database file; a missing one is made.</summary>
    public required string DataFile { get; set; }

    /// <summary>The folder with the texts that the server gives out.</summary>
    public string ContentFolder { get; set; } = Path.GetDirectoryName(Nearby.Find("content/server/version.txt"))
        ?? throw new DirectoryNotFoundException("There are no texts for the game server here or above.");

    /// <summary>
    /// The edition that is served: its folder among the content's "editions" holds the files that differ.
    /// </summary>
    public string? Edition { get; set; }

    /// <summary>A version file to serve in place of the content folder's.</summary>
    public string? VersionFile { get; set; }

    /// <summary>The folder whose files games may download, if there is one.</summary>
    public string? HostedFolder { get; set; }

    /// <summary>False announces no tournament and no jackpot, whatever the schedule says.</summary>
    public bool HasTournaments { get; set; } = true;

    /// <summary>The server's clock.</summary>
    public Func<DateTime> UtcNow { get; set; } = () => DateTime.UtcNow;

    /// <summary>
    /// Makes a run repeatable: the seed of every game's spins and of the server's
    /// own draws. Without one all are new each time.
    /// </summary>
    public int? Seed { get; set; }

    /// <summary>False sends promotions only to games in test mode.</summary>
    public bool SendsPromotions { get; set; } = true;

    /// <summary>False gives none of the gifts in the list, not even the welcome gift.</summary>
    public bool GivesListedGifts { get; set; } = true;

    /// <summary>The token that makes its sender an administrator; without one there are none.</summary>
    public string? AdminToken { get; set; }

    /// <summary>How the server misbehaves, once a test or a developer tells it to.</summary>
    public Faults Faults { get; } = new();

    /// <summary>Where failures are reported.</summary>
    public Action<string>? Log { get; set; }

    /// <summary>The file that announces the edition's tournaments.</summary>
    public string TournamentsFile
    {
        get
        {
            var own = Path.Combine(ContentFolder, "editions", Edition ?? "", "tournaments.txt");
            return File.Exists(own) ? own : Path.Combine(ContentFolder, "tournaments", "tournaments.txt");
        }
    }
}
