using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Bends the odds of a spin when one of the server's segments strikes: of several boards it takes the best or the
/// worst.
/// </summary>
public class DynamicTuningManager
{
    private const int CHANCE_STEPS = 1000;

    public static DynamicTuningManager? instance;

    /// <summary>The segments, in the server's order.</summary>
    public static DynamicTuning[] _tuning = [];

    private readonly Brain _brain;

    public DynamicTuningManager(Brain brain)
    {
        instance = this;
        _brain = brain;
        // These came before there was a manager, and only the log has still to hear of them.
        if (_tuning.Length > 0)
            GotTuningData(_tuning);
        if (SlotMachineModel.Current is { } model)
            model._onSlotMachineSpin += GotSpin;
    }

    public void GotTuningData(DynamicTuning[]? segments)
    {
        if (segments is not { Length: > 0 })
        {
            Logger.Log("DynamicTuning: No dynamic tuning!");
            return;
        }
        _tuning = segments;
        Logger.Log($"DynamicTuning: GotDynamicTuning! ({segments.Length})");
    }

    /// <summary>Odds are never bent in free or special spins, which are paid for already.</summary>
    public static bool ShouldApplyDynamicTuning() => SlotMachineModel.Current?.MaySteerOutcome != false;

    public void GotSpin(int count)
    {
        if (SlotMachineModel.Current is not { } model || !ShouldApplyDynamicTuning()
            || GetNewDynamicTuning() is not { } segment)
            return;
        Logger.Log("Dynamic Tuning: Applying tuning: " + segment);
        model._symbolCollectionManagerModel.ForceOdds(segment._positiveInfluence, segment._numRespins,
            segment._segmentName ?? "");
    }

    /// <summary>The first segment that holds for the present bet and wins its draw.</summary>
    public DynamicTuning? GetNewDynamicTuning()
    {
        if (_tuning.Length == 0 || SlotMachineModel.Current is not { } model)
            return null;
        var bet = model.GetBetAmount(dropToLowestIfOutOfRange: false);
        foreach (var segment in _tuning)
            if (Strikes(segment, bet))
                return segment;
        return null;
    }

    private bool Strikes(DynamicTuning segment, double bet)
    {
        var holds = segment._numRespins > 0
            && (segment._minBet <= 0 || bet >= segment._minBet)
            && (segment._maxBet <= 0 || bet <= segment._maxBet);
        if (!holds || _brain._secureRnd is not { } random)
            return false;
        var drawn = random.Range(1, CHANCE_STEPS) / (float)CHANCE_STEPS;
        return drawn <= segment._percentChanceToTrigger;
    }
}
