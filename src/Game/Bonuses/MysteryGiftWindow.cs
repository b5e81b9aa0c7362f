using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the machine asks of the window that gives the gift of some levels, in an edition that has one.</summary>
public abstract class MysteryGiftWindow : FullScreenWindow
{
    public static MysteryGiftWindow? instance;

    /// <summary>False while the window holds the end of the spin.</summary>
    public static bool _finished => !instance.Exists() && !UiManager.instance._inStateTransition;

    /// <summary>The player's level has a gift, and the edition a window to give it in.</summary>
    public static bool WillShow() => GameSettings.instance is { _useMysteryGift: true, _isMoonbrook: false, _footprint.mysteryGiftWindow.Length: > 0 }
        && HasGift(DataPersister.instance._data!.xpLevel);

    /// <summary>Asks for the window when the player's level has a gift.</summary>
    public static bool TryShowForCollecting()
    {
        if (!WillShow())
            return false;
        UiManager.instance.MysteryGiftButtonPressed();
        return true;
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    // Each line of the tuning is a level and its coins.
    private static bool HasGift(int level) => (TuningDataManager._data?._mysteryGift ?? "").Split('\n')
        .Any(line => line.Split([',', ' '], StringSplitOptions.RemoveEmptyEntries) is [var first, _, ..] && int.TryParse(first, out var giftLevel) && giftLevel == level);
}
