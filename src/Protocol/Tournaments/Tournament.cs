using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>One running tournament as the server lists it for a player.</summary>
public class Tournament : ValidatingMessage
{
    private const int LEVEL_TO_JOIN = 4;

    // Nobody reads image, special, forceJoin and harbeckPointMode, but the hash covers the last two.

    /// <summary>Names the round: "t-", the theme, "pj-" for a jackpot, and numbers.</summary>
    public string? key;

    /// <summary>The theme's id; players read <see cref="displayName"/>.</summary>
    public string? name;
    public string? displayName;
    public string? image;
    public string? theme;
    public double durationMinutes;

    /// <summary>How long after a round's start the next one starts.</summary>
    public double everyMinutes;
    public bool special;
    public double startSeconds;
    public double endSeconds;
    public DateTime startTime;
    public DateTime endTime;
    public int unlockLevel;
    public ulong numPlayers;
    public ulong prizePool;
    public ulong xpPool;

    /// <summary>The player that the list is for.</summary>
    public string? guid;
    public double yourScore;
    public long yourRank;
    public double yourBet;
    public string? supportedThemes;
    public double minBetAmount;
    public bool forceJoin;

    /// <summary>Above 0, gems land on the reels, each worth the points of this share of the bet.</summary>
    public float gemsOnReels;

    /// <summary>Above 0, big wins and features pay points in place of coins.</summary>
    public float bigWinPoints;
    public bool harbeckPointMode;

    /// <summary>What a spin costs on top of its bet, as a share of it.</summary>
    public float betAnte;
    public HashSet<string>? supportedThemeIds;

    public override string GetHashMessage()
    {
        // no comma behind the theme: both sides have always hashed it so
        var themes = string.IsNullOrEmpty(supportedThemes) ? theme : theme + supportedThemes + ",";
        return string.Join(',', guid, WireText.Exact(yourBet), WireText.Whole(yourRank), WireText.Exact(yourScore),
            key, WireText.Whole(unlockLevel), themes + WireText.Short(minBetAmount), forceJoin,
            WireText.Short(gemsOnReels), WireText.Short(bigWinPoints), harbeckPointMode, displayName,
            WireText.Short(betAnte));
    }

    /// <summary>
    /// Sets the times by the device's clock, universal since a local hour can come twice,
    /// and keeps the themes that this game has.
    /// </summary>
    public void SetupData(DateTime utcNow, Func<string, bool> isThemeInGame)
    {
        startTime = utcNow.AddSeconds(startSeconds);
        endTime = utcNow.AddSeconds(endSeconds);
        if (string.IsNullOrEmpty(supportedThemes))
            return;
        supportedThemeIds = [];
        foreach (var id in supportedThemes.ToLowerInvariant().Split('-'))
            if (isThemeInGame(id))
                supportedThemeIds.Add(id);
    }

    public bool IsTournamentValidForTheme(string id) =>
        theme == id || supportedThemeIds?.Contains(id.ToLowerInvariant()) == true;

    public bool IsTournamentValidForGame() => supportedThemeIds?.Count > 0;

    public bool IsProgressiveTournament() => key?.Contains("pj", StringComparison.Ordinal) == true;

    /// <summary>The level from which players may join.</summary>
    public int GetLockLevel() => unlockLevel > 0 ? unlockLevel : LEVEL_TO_JOIN;

    public static string GetThemeFromKey(string key)
    {
        var parts = key.Split('-', StringSplitOptions.RemoveEmptyEntries);
        return parts.Length < 2 ? "" : parts[1];
    }

    /// <summary>The key of the tournament that a prize gift comes from.</summary>
    public static string GetTournamentKeyFromGift(FreeGifts gift) =>
        (gift.giftGuid ?? "").Replace("-coin", "").Replace("-xp", "");

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{key} theme({theme} {supportedThemes}) endDate({endTime}) "
        + $"prizePool({prizePool} yourRank({yourRank:N0}) yourScore({yourScore:N0}))");
}
