using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private static TournamentIcons? _tournamentIcons =>
        GameSettings.instance?._footprint?.tournamentIcons is { Length: > 0 } name
            ? Assets.Load<TournamentIcons>(name)
            : null;

    /// <summary>The picture of a player who has none; the same on every device.</summary>
    public static Sprite? GetGuestSprite(string? guid) => GuestSprite(Guests.Number(guid));

    /// <summary>
    /// The picture of a row's player, should he have none; the server names that of one whom it shows under an alias.
    /// </summary>
    public static Sprite? GetGuestSprite(LeaderboardRank row) =>
        Guests.NumberOfPicture(row.guestPicture) is { } number ? GuestSprite(number) : GetGuestSprite(row.g);

    /// <summary>Any guest's picture.</summary>
    public static Sprite? GetRandomGuestSprite()
    {
        var sprite = GuestSprite(Dice.Shared.Next());
        if (sprite == null)
            Logger.Log("Error finding Tournament Guest Sprite");
        return sprite;
    }

    /// <summary>The picture of a tournament point.</summary>
    public static Sprite? GetDiamondSprite(bool big) =>
        big ? _tournamentIcons?._tournamentDiamondBig : _tournamentIcons?._tournamentDiamondSmall;

    private static Sprite? GuestSprite(long number)
    {
        var sprites = _tournamentIcons?._tournamentGuestSprites;
        return sprites?.Length > 0 ? sprites[number % sprites.Length] : null;
    }
}
