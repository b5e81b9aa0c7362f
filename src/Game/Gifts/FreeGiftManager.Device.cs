using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// Gifts that the server does not know live in the record until they are taken.
public partial class FreeGiftManager
{
    /// <summary>Puts a gift that was made on this device into the inbox.</summary>
    public void AddPendingClientGift(FreeGifts gift) => GiftsReceived(new() { freeGifts = [gift] });

    private void KeepClientGift(FreeGifts gift)
    {
        Logger.Log("FreeGiftManager: adding client gift: " + Describe(gift));
        Store([.. ParsePendingClientGifts(), gift]);
    }

    private void RemovePendingClientGift(FreeGifts gift)
    {
        Logger.Log("FreeGiftManager: removing client gift: " + Describe(gift));
        Store(ParsePendingClientGifts().FindAll(kept => kept.giftGuid != gift.giftGuid));
    }

    private void Store(List<FreeGifts> gifts) => _pd!.pendingClientGifts = gifts.Count > 0 ? Json.Write(gifts) : "";

    private List<FreeGifts> ParsePendingClientGifts()
    {
        if (_pd!.pendingClientGifts.IsEmpty())
            return [];
        if (Json.TryRead<List<FreeGifts>>(_pd.pendingClientGifts, out var gifts) && gifts != null)
            return gifts;
        Logger.LogError("FreeGiftManager: could not parse existing pending client gift json! "
            + _pd.pendingClientGifts);
        return [];
    }
}
