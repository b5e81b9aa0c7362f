/*
 * Gathers the fields of a prize post from its arguments and the loaded player data, and builds the
 * text that its hash covers.
 */
using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A post of the player's that promises its readers a prize.</summary>
public class FacebookPost(TreasurePrizeType prize, ulong amount, string trackingText, DateTime postTime)
    : ValidatingMessage
{
    /// <summary>
    /// The time's ticks tell one player's posts apart.
    /// </summary>
    public string? postGuid = $"{Author}_{postTime.Ticks}";
    public string? playerGuid = Author;
    public string? playerFbId = DataPersister.instance._FacebookUserId;
    public string? playerFN = DataPersister._FirstName ?? DataPersister.instance._FacebookUserId;
    public DateTime postDate = postTime;
    public int prizeId = (int)prize;
    public ulong prizeAmount = amount;
    public string postTrackingEvent = trackingText;

    private static string Author => PublicId.Of(DataPersister.instance._data?.guid ?? "");

    /// <summary>
    /// Order, separators and invariant culture are part of the hashed text, so any change here
    /// gives another hash. postGuid and playerFN aren't in it.
    /// </summary>
    public override string GetHashMessage() =>
        string.Create(CultureInfo.InvariantCulture,
            $"{playerGuid}-{playerFbId},{WireText.Date(postDate)}|{prizeId},{prizeAmount}.{postTrackingEvent}");

    public override string ToString() =>
        $"postGuid({postGuid}) fbName({playerFN}) fbId({playerFbId}) prizeAmt({prizeAmount:N0}) prizeId({prizeId})";
}
