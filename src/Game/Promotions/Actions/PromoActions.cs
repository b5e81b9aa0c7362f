/*
 * Decides whether a promotion's action may be offered and carries it out by its type. Timed
 * actions get an end time and go into the player's record, where PassivePromoActions finds them
 * and uses ContainsTheme to match machines. A ShowLimit action closes a loop: TriggerAction raises
 * the promotion's count, and IsValid compares that count with the limit.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;
using static Quillmarsh.Protocol.PromoAction;

namespace Quillmarsh.Game;

/// <summary>What an offer does besides giving goods.</summary>
public static class PromoActions
{
    private static Dictionary<string, int> ShowCounts => DataPersister.instance._log!.shownPromoLog;

    /// <summary>The action's limit is not reached, and it names no machine or one that this game has.</summary>
    public static bool IsValid(this PromoAction action)
    {
        // A promotion without a count has not reached its limit. With a limit of 3, counts 1 and 2
        // pass and 3 fails.
        if (action._type == (int)ActionType.ShowLimit
            && ShowCounts.TryGetValue(action._promoId!, out var count) && count >= action._amount)
            return false;
        var themes = action._themeIds;
        return themes == null || themes.Count == 0
            || themes.Exists(theme => IsAll(theme) || UiManager.instance.IsThemeValidForGame(theme));
    }

    /// <summary>The action names that machine, or all.</summary>
    public static bool ContainsTheme(this PromoAction action, string? themeId)
    {
        // A missing or empty list matches no machine here, though IsValid accepts it; "all"
        // matches even when themeId is null.
        foreach (var theme in action._themeIds ?? [])
            if (IsAll(theme) || Themes.Same(theme, themeId))
                return true;
        return false;
    }

    /// <summary>Carries the action out; a timed one goes into the player's record.</summary>
    public static void TriggerAction(this PromoAction action)
    {
        switch ((ActionType)action._type)
        {
            case ActionType.Buff or ActionType.NewUnlockCost:
                // The end must be set before the action enters the record, since
                // PassivePromoActions keeps, drops or shortens it by that time. The minutes run
                // from this moment, not from when the offer was read.
                action._endTime = PromoTimes.After(ServerTimeManager.GetServerTimeUtcNow(), action._minutes);
                Logger.LogDetail("PromoAction: began " + action.ToStringSpecial());
                DataPersister.instance._data!.AddPassivePromoAction(action);
                DataPersister.instance.SaveData();
                break;
            // Without a machine the guard fails and nothing happens; with several, the lobby goes
            // to the first.
            case ActionType.TryEnterMachine when action._themeIds?.Count > 0:
                UILobby.instance.OrNull()?.SetThemeUnlockPromo();
                UILobby.instance.OrNull()?.SelectTheme(action._themeIds[0], startPlaying: true, time: 1,
                    fromPromo: true, fromBuild: false);
                break;
            case ActionType.OpenAppPage:
                Device.Current.OpenAddress(RemoteSaves.ANDROID_STORE_URL);
                break;
            case ActionType.ShowLimit:
                // Counts are kept by promotion, not by action; a missing one reads as 0, so the
                // first trigger stores 1.
                ShowCounts[action._promoId!] = ShowCounts.GetValueOrDefault(action._promoId!) + 1;
                break;
            case ActionType.WheelSpin:
                Logger.LogError("PromoAction: WheelSpin not supported yet");
                break;
        }
    }

    private static bool IsAll(string theme) => Themes.Same(theme, "all");
}
