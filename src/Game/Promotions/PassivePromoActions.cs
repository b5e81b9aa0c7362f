using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The timed promotion actions that the player's record holds.</summary>
public static class PassivePromoActions
{
    extension(PromoAction)
    {
        /// <summary>The lowest key price that a promotion offers for a machine; -1 without one.</summary>
        public static int GetPassiveUnlockCost(string themeId)
        {
            if (DataPersister.Existing?._data?.passivePromoActions is not { } actions || ServerTimeManager.instance is not { _hasServerTime: true })
                return -1;
            var now = ServerTimeManager.GetServerTimeUtcNow();
            var prices = actions
                .Where(action => action._type == (int)PromoAction.ActionType.NewUnlockCost && action._endTime > now && Covers(action, themeId))
                .Select(action => (int)action._amount);
            return prices.DefaultIfEmpty(-1).Min();
        }
    }

    private static bool Covers(PromoAction action, string themeId) =>
        action._themeIds?.Exists(id => Themes.Same(id, "all") || Themes.Same(id, themeId)) == true;
}
