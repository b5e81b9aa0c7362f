using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class PersistedData
{
    private const string DAY_OF_MAX_COINS = "max_coins_day";
    private const int MOST_TIMED_ACTIONS = 20;

    /// <summary>Keeps a timed promotion action; beyond twenty the oldest gives way, which will be over.</summary>
    public void AddPassivePromoAction(PromoAction action) =>
        passivePromoActions = [.. (passivePromoActions ?? []).TakeLast(MOST_TIMED_ACTIONS - 1), action];

    /// <summary>Keeps the highest balances of today and yesterday; without the server's time the day goes on.</summary>
    public void NoteBalance()
    {
        if (ServerTimeManager.instance is { _hasServerTime: true })
        {
            var today = DateOnly.FromDateTime(ServerTimeManager.GetServerTimeLocal()).DayNumber;
            var noted = genericKeyValueCollection.GetIntOrDefault(DAY_OF_MAX_COINS, today);
            if (noted != today)
            {
                maxCoinsYesterday = noted == today - 1 ? maxCoinsToday : 0;
                maxCoinsToday = 0;
            }
            genericKeyValueCollection.Set(DAY_OF_MAX_COINS, today);
        }
        maxCoinsToday = Math.Max(maxCoinsToday, numCoins);
    }

    /// <summary>Marks the record as suspicious.</summary>
    public void SetShady(string reason)
    {
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug, TrackingEventType.hacker)
        {
            val = 1,
            sub3 = "shady",
            sub4 = reason,
        }, sendToOurTrackingSystem: true);
        shady = true;
    }

    public void UnsetShady() => shady = false;
}
