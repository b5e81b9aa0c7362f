using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// A gift that was taken stays marked in the record until the server has long known of it, so that none is taken twice.
public partial class FreeGiftManager
{
    /// <summary>Gifts whose claim on the server was started in this run and is not settled.</summary>
    public readonly HashSet<string> _claimedGiftsOnServer = [];

    /// <summary>
    /// Whether a gift may be listed and taken; tournaments also ask for those that are listed already.
    /// </summary>
    public bool IsGiftClaimable(FreeGifts gift, bool skipAlreadyExistsCheck)
    {
        if (_pd == null || gift?.giftGuid is not { } id || gift.claimed)
            return false;
        if (gift.prizeId <= 0 || !Enum.IsDefined((TreasurePrizeType)gift.prizeId))
        {
            Logger.LogError($"FreeGifts: invalid prize id. guid({id}) prizeId({gift.prizeId})");
            return false;
        }
        var isListed = gift.isTournament
            ? !skipAlreadyExistsCheck && _tourneyGifts.ContainsKey(id)
            : _freeGifts.ContainsKey(id);
        if (isListed)
            return false;
        if (!_pd.claimedGifts.Contains(id))
            return true;
        // It was taken, and the server does not know yet.
        ClaimFreeGiftOnServer(id, gift.isProgressive ? gift.quantity : 0, extraData: null);
        return false;
    }

    /// <summary>Whether every gift of a delivery may be listed and taken.</summary>
    public bool IsGiftClaimable(FreeGiftResponse response) =>
        response.freeGifts?.TrueForAll(gift => IsGiftClaimable(gift, skipAlreadyExistsCheck: false)) ?? true;

    /// <summary>
    /// Tells the server that a gift was taken, once for each id,
    /// and not before it has the goods as well: until then it must keep the gift.
    /// <paramref name="quantity"/> is what a jackpot has paid, where that is known, and otherwise 0;
    /// <paramref name="extraData"/> is "new" for a gift that no server has sent.
    /// </summary>
    public void ClaimFreeGiftOnServer(string giftGuid, double quantity, string? extraData)
    {
        if (_claimedGiftsOnServer.Add(giftGuid))
            DataPersister.instance.OnceWritten(() =>
                RemoteSaves.instance?.ClaimFreeGift(giftGuid, quantity, extraData));
    }

    /// <summary>
    /// Marks a gift as taken once its goods are given; one that could not be paid counts as taken too.
    /// </summary>
    public void ClaimGiftComplete(FreeGifts gift, bool claimSuccess, bool save)
    {
        Logger.Log($"FreeGifts.ClaimGiftComplete: {gift.giftGuid}, success={claimSuccess}");
        if (gift.claimed)
            return;
        gift.claimed = true;
        if (gift.isTournament)
            _tourneyGifts.Remove(gift.giftGuid!);
        if (gift.isClientOnly)
            RemovePendingClientGift(gift);
        else
            NoteAsTaken(gift, extraData: null);
        if (!claimSuccess)
            return;
        ReportClaim(gift);
        if (save)
            DataPersister.instance.SaveData();
    }

    /// <summary>Marks a gift of the inbox, lets it be paid, and saves both in one record.</summary>
    public void TakeFromInbox(FreeGifts gift, Action pay)
    {
        gift.claimed = true;
        if (gift.isClientOnly)
            RemovePendingClientGift(gift);
        else
            NoteAsTaken(gift, extraData: null);
        // Only takes it off the inbox's list.
        ClaimFreeGift(gift);
        pay();
        ReportClaim(gift);
        DataPersister.instance.SaveData();
    }

    /// <summary>Marks the free offer of a promotion as taken, and tells the server.</summary>
    public void ClaimPromoGift(FreeGifts gift)
    {
        gift.claimed = true;
        NoteAsTaken(gift, extraData: "new");
    }

    private void NoteAsTaken(FreeGifts gift, string? extraData)
    {
        if (!_pd!.claimedGifts.Contains(gift.giftGuid!))
            _pd.claimedGifts.Add(gift.giftGuid!);
        ClaimFreeGiftOnServer(gift.giftGuid!, gift.isProgressive ? gift.quantity : 0, extraData);
    }

    private static void ReportClaim(FreeGifts gift) =>
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.channel)
        {
            sub2 = TrackingEventSub2.gift,
            sub3 = ((TreasurePrizeType)gift.prizeId).ToString(),
            sub4 = "client",
            sub5 = SourceOf(gift),
            sub6 = nameof(TrackingEventSub6.claim),
            val = gift.quantity,
            txt_val = $"{gift.giftGuid}, {gift.giftDescription}",
            cnt = 1,
            target_fbId = gift.senderSnId,
        }, sendToOurTrackingSystem: true);

    private static string SourceOf(FreeGifts gift)
    {
        if (gift.isProgressive)
            return "progressive";
        if (gift.isAdmin)
            return "admin";
        return gift.isTournament ? "tournament" : "facebook";
    }
}
