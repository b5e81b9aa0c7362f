using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The timed promotion actions that the player's record holds.</summary>
public static class PassivePromoActions
{
    /// <summary>After a longer gap this is the run's first look, or the clock may have been set ahead.</summary>
    private static readonly TimeSpan LONGEST_LOOK_AWAY = TimeSpan.FromDays(1);

    private static DateTime _lastLook;

    extension(PromoAction)
    {
        /// <summary>What promotions multiply such gains by on the machine that is loaded; 1 without any.</summary>
        public static double GetPassiveBuffMod(PromoAction.GiftType buffType)
        {
            var factor = 1.0;
            foreach (var action in CheckPassives())
                factor += action.GetBuffMod(buffType);
            return factor;
        }

        /// <summary>How many timed actions run now.</summary>
        public static int CountPassives() => CheckPassives().Length;

        /// <summary>The lowest key price that a promotion offers for a machine; -1 without one.</summary>
        public static int GetPassiveUnlockCost(string themeId) => CheckPassives()
            .Where(action => action._type == (int)PromoAction.ActionType.NewUnlockCost && action.ContainsTheme(themeId))
            .Select(action => (int)action._amount)
            .DefaultIfEmpty(-1).Min();
    }

    private static double GetBuffMod(this PromoAction action, PromoAction.GiftType buffType) =>
        action._type == (int)PromoAction.ActionType.Buff && action._gift == (int)buffType
            && action.ContainsTheme(SlotMachine.instance.OrNull()?._themeId)
            ? action._buffModifier / 100
            : 0;

    /// <summary>The timed actions that run now; those that have just ended leave the record.</summary>
    private static PromoAction[] CheckPassives()
    {
        var record = DataPersister.Existing?._data;
        return TuningDataManager.HasTuning && record?.passivePromoActions?.Length > 0
            ? CheckPassives(record, record.passivePromoActions)
            : [];
    }

    private static PromoAction[] CheckPassives(PersistedData record, PromoAction[] actions)
    {
        // The server's time as last heard will do: after a pause a new one may be long in coming.
        var now = ServerTimeManager.GetServerTimeUtcNow(safe: true);
        record.passivePromoActions = Array.FindAll(actions, action => !HasJustEnded(action, now));
        _lastLook = now;
        foreach (var action in record.passivePromoActions)
            PullIn(action, now);
        return Array.FindAll(record.passivePromoActions, action => action._endTime >= now);
    }

    // One that was over before anybody looked stays in the record: if the clock is ahead, it still has time to run.
    private static bool HasJustEnded(PromoAction action, DateTime now) =>
        _lastLook <= action._endTime && action._endTime < now && now - _lastLook < LONGEST_LOOK_AWAY;

    // One that would run for longer than it can was begun while the clock was ahead.
    private static void PullIn(PromoAction action, DateTime now)
    {
        var latest = PromoTimes.After(now, action._minutes);
        if (action._endTime > latest)
            action._endTime = latest;
    }
}
