/*
 * Turns counters raised by the slot machine, the experience model, the key manager and the shop
 * into milestone events for new players. When a record is loaded, OnDataLoadedCb takes over its
 * set of completed numbers, drops the old chains and lets Setup build new ones from the milestones
 * still missing. A chain whose counter reaches its next threshold calls the static
 * CompleteObjective, which enters the number in the set and uploads an event.
 */
using static Quillmarsh.Game.TrackingObjective;

namespace Quillmarsh.Game;

/// <summary>Reports how far a new player gets: each milestone once, ever.</summary>
public class Tracking
{
    public static Tracking? instance;

    private readonly Brain _brain;
    private readonly List<TrackingItem> _objectiveTypes = [];
    /// <summary>
    /// Null until a record has loaded; till then CompleteObjective returns false and reports
    /// nothing.
    /// </summary>
    private HashSet<int>? _completedObjectives;

    public Tracking(Brain brain)
    {
        // Set before the callback is registered, because Watch reads the completed set through
        // this static field.
        instance = this;
        _brain = brain;
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoadedCb);
    }

    /// <summary>The player has reached that milestone, in whichever run.</summary>
    public static bool IsObjectiveComplete(TrackingObjective objective) =>
        instance?._completedObjectives?.Contains((int)objective) == true;

    /// <summary>Notes what a new player has reached; true when it is the first time.</summary>
    public static bool CompleteObjective(TrackingObjective objective)
    {
        if (instance?._completedObjectives is not { } reached)
            return false;
        // Add tests and enters in one step, so a repeated milestone stops here before anything is
        // uploaded.
        if (!reached.Add((int)objective))
        {
            Logger.Log("tried to CompleteObjective, but already complete: " + objective);
            return false;
        }
        Logger.Log("CompleteObjective: " + objective);
        TrackingEngine.UploadEvent(new(TrackingEventCategory.ftue)
        {
            sub3 = HelperMethods.CurrentSlotMachineName,
            sub6 = objective.ToString(),
            cnt = 1,
        }, sendToOurTrackingSystem: true);
        return true;
    }

    // Another record has other milestones behind it.
    private void OnDataLoadedCb(PersistedData data)
    {
        _completedObjectives = data.completedObjectives;
        // Old chains must stop listening before they are dropped, or their counters would go on
        // completing milestones against the new record.
        foreach (var chain in _objectiveTypes)
            chain.Destroy();
        _objectiveTypes.Clear();
        Setup();
    }

    private void Setup()
    {
        if (SlotMachineModel.Current is { } machine)
        {
            // Thresholds must rise within a chain, since Track looks at the first one only: with
            // Spin10 and Spin20 ahead, a report of 25 completes Spin10 and the next report Spin20.
            Watch(track => machine._onSlotMachineSpin += track, track => machine._onSlotMachineSpin -= track,
                (Spin1, 1), (Spin10, 10), (Spin20, 20), (Spin50, 50), (Spin100, 100), (Spin200, 200), (Spin300, 300));
            Watch(track => machine._onBonusGamePlayed += track, track => machine._onBonusGamePlayed -= track,
                (BonusGame1, 1), (BonusGame3, 3), (BonusGame5, 5), (BonusGame10, 10));
            Watch(track => machine._onSlotMachineWinRegular += track,
                track => machine._onSlotMachineWinRegular -= track, (Win1, 1));
        }
        if (_brain._xp is { } xp)
            Watch(track => xp._onLevelIncreased += track, track => xp._onLevelIncreased -= track,
                (Level2, 2), (Level3, 3), (Level5, 5), (Level6, 6), (Level7, 7), (Level9, 9), (Level10, 10),
                (Level15, 15), (Level20, 20));
        // Told with the number of machines that the player had before.
        Watch(track => KeyManager.OnMachineUnlock += track, track => KeyManager.OnMachineUnlock -= track,
            (SlotMachine1, 0), (SlotMachine2, 1), (SlotMachine3, 2), (SlotMachine4, 3));
        Watch(track => IAPManager._onCoinSkuBought += track,
            track => IAPManager._onCoinSkuBought -= track, (BoughtCoins, 1));
        Watch(track => IAPManager._onPromoSkuBought += track,
            track => IAPManager._onPromoSkuBought -= track, (BoughtPromo, 1));
    }

    private void Watch(Action<Action<int>> subscribe, Action<Action<int>> unsubscribe,
        params (TrackingObjective, int)[] milestones)
    {
        var chain = new TrackingItem();
        // With Spin1 and Spin10 already in the record, the spin chain begins at Spin20.
        foreach (var (objective, threshold) in milestones)
            if (!IsObjectiveComplete(objective))
                chain.AddIntItem(objective, threshold);
        if (chain.ObjectivesLeft == 0)
            return;
        subscribe(chain.Track);
        // Each use of chain.Track makes a new delegate, but delegates with the same target and
        // method are equal, so the removal finds the one subscribed.
        chain.SetReady(() => unsubscribe(chain.Track));
        _objectiveTypes.Add(chain);
    }
}
