using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class KeyManager
{
    /// <summary>How many keys a machine costs now.</summary>
    public int NextMachineUnlockKeyCost(string themeId)
    {
        var promo = PromoAction.GetPassiveUnlockCost(themeId);
        var cap = promo < 0 ? int.MaxValue : promo;
        if (GameSettings.instance.GetThemeSettings(themeId) is { } settings)
            return settings.RequiresKeys() ? Math.Min(cap, settings._unlockKeys) : 0;
        var bought = (Record?.unlockedMachines.Count ?? 0) - GameConsts.instance!.INITIAL_THEMES.Count;
        var price = bought switch { 0 => 2, 1 => 3, _ => 5 };
        return Math.Min(cap, price);
    }

    /// <summary>Buys a machine with keys; false, and no key lost, if there are too few or it is open already.</summary>
    public bool PayAndUnlockTheme(string themeId, Action? onThemeUnlock)
    {
        var price = NextMachineUnlockKeyCost(themeId);
        if (!SubtractKeys(price, updateView: true))
            return false;
        if (UnlockTheme(themeId, onThemeUnlock))
            return true;
        AddKeys(price, updateView: true);
        return false;
    }

    /// <summary>Opens a machine for good; false when it was open already.</summary>
    public bool UnlockTheme(string themeId, Action? onThemeUnlock)
    {
        if (Record is not { } record || record.OwnsMachine(themeId))
            return false;
        OnMachineUnlock.Raise(record.unlockedMachines.Count);
        record.unlockedMachines.Add(themeId);
        onThemeUnlock?.Invoke();
        DataPersister.instance.SaveData(forceUploadSave: true);
        UILobby.instance?.ResetTags(forceResetData: false);
        return true;
    }

    /// <summary>Opens every machine whose level is reached, unless it costs keys; true when there was one.</summary>
    public bool UnlockThemesOnLevelUp()
    {
        var unlocked = false;
        foreach (var theme in GameSettings.instance._themes)
        {
            var settings = GameSettings.instance.GetThemeSettings(theme._id);
            if (settings == null || !settings.RequiresLevel() || settings.RequiresKeys())
                continue;
            if (Record?.xpLevel >= settings._unlockLevel)
                unlocked |= UnlockTheme(theme._id, onThemeUnlock: null);
        }
        return unlocked;
    }
}
