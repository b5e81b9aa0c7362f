namespace Quillmarsh.Game;

/// <summary>Reminds the player of the next mystery gift.</summary>
public static partial class MysteryGiftNotifManager
{
    public static void Show() { }
}
