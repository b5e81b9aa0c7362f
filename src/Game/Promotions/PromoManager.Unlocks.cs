using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// A promotion may lend the player a locked machine for as long as it runs.
public partial class PromoManager
{
    private readonly List<Promo> _machineUnlockPromos = [];

    /// <summary>A promotion that the player has seen, and that still runs, lets him into that machine.</summary>
    public static bool IsThemeUnlocked(string themeId)
    {
        if (instance.OrNull() is not { } manager)
            return false;
        // Those on display count too, so that a restart does not take the machine away.
        var promos = manager._machineUnlockPromos.Concat(manager._promos);
        return promos.Any(promo =>
            promo._info.SeenTime() != null && promo.Unlocks(themeId) && promo._info.IsCurrentlyActivePromo());
    }

    /// <summary>False for art that opens a machine which this game lacks; its promotion is then put off.</summary>
    private static bool CheckValidTheme(PromoInfo info, FullScreenPromo art)
    {
        if (!art.IsThemeUnlockPromo || UiManager.instance.IsThemeValidForGame(art._validTheme))
            return true;
        info.Postpone();
        return false;
    }

    /// <summary>Opens the machine that a promotion lends, if it lends one.</summary>
    private void ProcessNewPromo(Promo promo, FullScreenPromo art)
    {
        if (art.IsThemeUnlockPromo)
            promo._validTheme = art._validTheme;
        else if (!promo._info.GetActionsOfType(PromoAction.ActionType.TryEnterMachine).Any())
            return;
        _machineUnlockPromos.RemoveAll(known => known._info._id == promo._info._id);
        _machineUnlockPromos.Add(promo);
        UILobby.instance.OrNull()?.SetThemeUnlockPromo();
    }
}
