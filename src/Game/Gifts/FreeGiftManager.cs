using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// The gifts that wait for the player.
/// The server keeps each until it is claimed, and only a gift that was taken is claimed.
/// </summary>
public partial class FreeGiftManager : Component
{
    public static FreeGiftManager? instance;

    /// <summary>The inbox, by gift id.</summary>
    public readonly Dictionary<string, FreeGifts> _freeGifts = [];

    private readonly HashSet<string> _giftsSeen = [];
    private readonly List<FreeGiftResponse> _waitingResponses = [];
    private PersistedData? _pd;

    /// <summary>Raised after each delivery.</summary>
    public event Action? _onFreeGiftsListUpdated;

    /// <summary>Raised with the id of a gift that has left the inbox.</summary>
    public event Action<string>? _onFreeGiftRemoved;

    /// <summary>How many gifts wait in the inbox.</summary>
    public int GiftCount() => _freeGifts.Count;

    /// <summary>The gift at the top of the inbox.</summary>
    public FreeGifts? GetFirstFreeGift() => _freeGifts.Values.FirstOrDefault();

    /// <summary>Begins to follow the player's record.</summary>
    public void Init() => DataPersister.instance.AddOnDataLoadedCallback(GotPersistedData);

    /// <summary>Takes in a delivery; one that comes before the record waits for it.</summary>
    public void GiftsReceived(FreeGiftResponse response)
    {
        if (_pd == null)
        {
            _waitingResponses.Add(response);
            return;
        }
        Logger.LogDetail($"GiftsReceived: we have {response.freeGifts?.Count ?? 0} gifts from the server!");
        foreach (var gift in response.freeGifts ?? [])
            if (gift?.giftGuid == null)
                Logger.LogError("GiftsReceived: GIFT IS NULL!");
            else if (IsGiftClaimable(gift, skipAlreadyExistsCheck: false))
                ListGift(gift, gift.giftGuid);
        _onFreeGiftsListUpdated.Raise();
        TakeTournamentResults(response.json);
    }

    /// <summary>Takes a gift out of the inbox.</summary>
    public void ClaimFreeGift(FreeGifts gift)
    {
        if (_freeGifts.Remove(gift.giftGuid!))
            _onFreeGiftRemoved.Raise(gift.giftGuid!);
    }

    /// <summary>Forgets all gifts; those that wait for the present record come again.</summary>
    public void Forget()
    {
        _freeGifts.Clear();
        _tourneyGifts.Clear();
        _keyToTournamentUserScore.Clear();
        _giftsSeen.Clear();
        _giftsOffered.Clear();
        _claimedGiftsOnServer.Clear();
    }

    protected override void OnCreated() => instance = this;

    private void GotPersistedData(PersistedData pd)
    {
        _pd = pd;
        // Older records still carry the lists of an earlier way of sending gifts.
        pd.sentGiftKeys = null;
        pd.claimedGiftKeys = null;
        pd.sentGiftDates = null;
        pd.claimedGiftDates = null;
        pd.claimedGifts ??= [];
        foreach (var id in pd.claimedGifts)
            ClaimFreeGiftOnServer(id, quantity: 0, extraData: null);
        var kept = ParsePendingClientGifts();
        if (kept.Count > 0)
            GiftsReceived(new() { freeGifts = kept });
        // What the inbox refuses goes.
        Store(kept.FindAll(gift => _freeGifts.ContainsKey(gift?.giftGuid ?? "")));
        foreach (var response in _waitingResponses)
            GiftsReceived(response);
        _waitingResponses.Clear();
        // The last run may have ended before the server had what it took.
        if (pd.claimedGifts.Count > 0)
            DataPersister.instance.WriteData(forceUploadSave: true, writeData: true, forceGetTuningData: false);
        _onFreeGiftsListUpdated.Raise();
    }

    private void ListGift(FreeGifts gift, string id)
    {
        if (!_giftsSeen.Add(id))
        {
            RemoteSaves.instance?.UploadUserError("FreeGift",
                "we thought gift was claimable but we've already seen it! " + Describe(gift), alsoSendLogDump: false);
            return;
        }
        Logger.Log("GiftsReceived: added gift! " + Describe(gift));
        if (gift.isTournament)
        {
            _tourneyGifts[id] = gift;
            return;
        }
        _freeGifts[id] = gift;
        _hasNews = true;
        if (gift.isClientOnly)
            KeepClientGift(gift);
    }

    private static string Describe(FreeGifts gift) => gift.Describe(((TreasurePrizeType)gift.prizeId).ToString());
}
