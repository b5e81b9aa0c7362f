using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Tournament rules that need no state: what a bet is worth in points, and what guests are called.</summary>
public static class TournamentDataManagerModel
{
    /// <summary>The points of a plain spin; they grow far slower than the bet.</summary>
    public static double GetNormalPointsForBet(double bet) => TournamentPoints.OfSpin(bet);

    /// <summary>The points that a big win adds.</summary>
    public static double GetBigWinPointsForBet(double bet) => TournamentPoints.OfBigWin(bet);

    /// <summary>The unit of a bonus game's prizes when they are points.</summary>
    public static double GetBonusGameBasePointsForBet(double bet) => bet / 10;

    /// <summary>The points of one symbol on the reels.</summary>
    public static double GetBonusReelPointsForBet(double bet) => 2 * GetNormalPointsForBet(bet);

    /// <summary>The player has the level from which the server offers tournaments.</summary>
    public static bool TournamentsUnlocked()
    {
        var level = TuningDataManager._data?.tournaments;
        return level > 0 && DataPersister.Existing?._data?.xpLevel >= level;
    }

    /// <summary>The name of a player who has none; the same on every device.</summary>
    public static string GetGuestName(string? guid) => Guests.Name(guid);

    /// <summary>What the others call the one who plays here.</summary>
    public static string GetPlayerName()
    {
        var ownName = DataPersister.instance._FacebookUserId.IsEmpty() ? null : DataPersister._FirstName;
        return ownName ?? GetGuestName(DataPersister.Existing?._data?.guid);
    }

    /// <summary>The picture of a player who has none; the same on every device.</summary>
    public static string GetGuestPictureName(string? guid) => Guests.PictureName(guid);

    /// <summary>The row is the player's own.</summary>
    public static bool IsCurrentPlayer(this LeaderboardRank row) =>
        row.g != null && row.g == DataPersister.Existing?._data?.guid;

    /// <summary>What a leaderboard calls the player of a row.</summary>
    public static string ShownName(this LeaderboardRank row) => row.IsCurrentPlayer() ? "YOU" : row.n ?? "";

    /// <summary>Gives a player without a name or picture those of a guest.</summary>
    public static void NameGuest(this LeaderboardRank row)
    {
        if (row.guestPicture.IsEmpty())
            row.guestPicture = GetGuestPictureName(row.g);
        row.n = AccountRules.Shown(row.n);
        if (row.n.IsEmpty())
            row.n = GetGuestName(row.g);
    }

    /// <summary>Where the content host keeps a machine's small picture.</summary>
    public static string IconFilenameForTheme(string? theme) => $"images/Tournaments/icon_{theme}.png";
}
