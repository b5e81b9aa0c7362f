using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Which build of the game this is.</summary>
public static class AppVersion
{
    public const int CURRENT_VERSION = DataVersion.CURRENT;
    public const int _VersionNumber = CURRENT_VERSION;
    public const int majorVersion = CURRENT_VERSION;

    // the releases that brought checked changes, tournaments and jackpots
    public const int PD_CHANGE_VERIFICATION_VERSION = 42;
    public const int TOURNAMENT_VERSION = 55;
    public const int PROGRESSIVE_VERSION = 58;

    public const string companyName = "Brackenfold";

    private static string _baseVersion = "";
    private static int _buildDate;
    private static int _jenkinsBuildNumber;
    private static bool updatedFromFile;

    /// <summary>The marketing version.</summary>
    public static string BaseVersion => Read(ref _baseVersion);

    /// <summary>Date and hour of the build as yyMMddHH.</summary>
    public static int buildDateInt => Read(ref _buildDate);

    /// <summary>The present date and hour as yyMMddHH.</summary>
    public static int currentDateString =>
        int.Parse(WallClock.UtcNow.ToString("yyMMddHH", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    public static int jenkinsBuildNumber => Read(ref _jenkinsBuildNumber);
    public static string appStoreVersion => $"{BaseVersion}.{jenkinsBuildNumber}";
    public static string fullVersion => $"{BaseVersion}.{jenkinsBuildNumber}.{buildDateInt}.{majorVersion}";

    // The first call fills all three fields, so the one asked for comes by reference.
    private static T Read<T>(ref T field)
    {
        if (updatedFromFile) return field;
        updatedFromFile = true;
        var info = Assets.Load<TextAsset>("AppVersion/build_info")?.Text;
        var parts = info?.Split('|', StringSplitOptions.TrimEntries) ?? [];
        if (parts.Length < 3) return field;
        try
        {
            _buildDate = int.Parse(parts[0], CultureInfo.InvariantCulture);
            _baseVersion = parts[1];
            _jenkinsBuildNumber = int.Parse(parts[2], CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Logger.LogError("Bad input: " + e.Message);
        }
        return field;
    }
}
