namespace Quillmarsh.Game;

/// <summary>The reminder of the next mystery gift after a new level.</summary>
public static class MysteryGiftNotifManager
{
    /// <summary>This version has no such reminder; an edition that names one is told so.</summary>
    public static void Show()
    {
        if (GameSettings.instance is { _useMysteryGift: true, _footprint.mysteryGiftNotif.Length: > 0 })
            Logger.LogWarning("MysteryGift: there is no notice to show");
    }
}
