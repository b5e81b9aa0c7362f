using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Collects analytics events and sends them to the game server a few at a time.</summary>
public static partial class TrackingEventManager
{
    private const float DELAY_BEFORE_SENDING_EVENT = 30;
    private const int MAX_EVENTS_TO_GROUP = 20;
    private const int MAX_EVENTS_WAITING = 500;
    private const int FRAMES_BETWEEN_LOOKS = 5;

    private static ArrayQueue<TrackingEvent>? __queue;

    // made before the game knew whose they are
    private static List<TrackingEvent>? _preEvents;
    private static double _nextSendTime;
    private static bool _isSending;
    private static bool _sendsInLoop;

    private static ArrayQueue<TrackingEvent> _queue => __queue ??= new(MAX_EVENTS_WAITING);

    /// <summary>Stamps an event with the player's state and queues it; a full queue drops it.</summary>
    public static void UploadUserEvent(TrackingEvent uEvent)
    {
        if (!Brain.FullyLoaded || !DataPersister.HasGuid)
        {
            _preEvents ??= [];
            if (_preEvents.Count < MAX_EVENTS_WAITING)
                _preEvents.Add(uEvent);
            return;
        }
        Stamp(uEvent, DataPersister.instance._data!);
        _queue.Enqueue(uEvent);
    }

    /// <summary>Lets the events go that waited for the first tuning, and starts sending.</summary>
    public static void OnFullyLoaded()
    {
        var held = _preEvents ?? [];
        _preEvents = null;
        foreach (var uEvent in held)
        {
            uEvent.date = ServerTimeManager.GetServerTimeUtcNow(safe: true);
            UploadUserEvent(uEvent);
        }
        _nextSendTime = Time.Now + DELAY_BEFORE_SENDING_EVENT;
        if (_sendsInLoop)
            return;
        _sendsInLoop = true;
        Brain.instance.StartRoutine(SendLoop());
    }

    /// <summary>Sends all that waits at once, since no frame follows when the game is about to sleep or end.</summary>
    public static void SendNow()
    {
        _nextSendTime = 0;
        _isSending = false;
        while (_sendsInLoop && _queue.Count > 0)
            Send();
    }

    private static void Stamp(TrackingEvent uEvent, PersistedData record)
    {
        uEvent.playerGuid = record.guid;
        uEvent.playerFbId = record.fbUserId;
        uEvent.platform = HelperMethods.OperatingSystem;
        uEvent.version_number = AppVersion.buildDateInt;
        uEvent.is_payer = record.numPurchases > 0;
        uEvent.bank_balance = record.numCoins;
        uEvent.level = record.xpLevel;
        uEvent.experience = record.xpAmount;
        uEvent.themesUnlocked = record.unlockedMachines.Count;
        if (uEvent.bet == 0)
            uEvent.bet = (ulong)(SlotMachineModel.Current?._lastBetAmount ?? 0);
        uEvent.vip_lvl = (ulong)(Brain.instance._vipManagerModel?.GetCurrentLevel() ?? 0);
        if (TournamentDataManager.instance.OrNull() is { } state && state.CanPlayInTournament(checkBetAmount: false))
            Stamp(uEvent, state, TournamentDataManager._data!);
    }

    private static void Stamp(TrackingEvent uEvent, TournamentDataManager state, Protocol.Tournament tournament)
    {
        // A round's result may be reported when the next has begun.
        if (uEvent.tournament_key.IsNotEmpty() && uEvent.tournament_key != tournament.key)
            return;
        uEvent.tournament_rank = (ulong)state.GetCurrentPlayerRank();
        uEvent.tournament_score = (ulong)state.GetTournamentPointsModel();
        uEvent.tournament ??= TournamentDataManager.GetTournamentTypeForKey(tournament.key);
        uEvent.tournament_key ??= tournament.key;
        if (uEvent.tournament_length == 0)
            uEvent.tournament_length = (int)tournament.durationMinutes;
    }

    private static IEnumerator SendLoop()
    {
        while (true)
        {
            yield return null;
            if (Time.Frame % FRAMES_BETWEEN_LOOKS == 0 && _queue.Count > 0 && !_isSending
                && (Time.Now >= _nextSendTime || _queue.Count >= MAX_EVENTS_TO_GROUP))
                Send();
        }
    }
}
