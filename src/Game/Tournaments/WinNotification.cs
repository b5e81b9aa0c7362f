using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells of big wins under the top bar.</summary>
public partial class WinNotification : Component
{
    public enum NotifType
    {
        Epic = 4,
    }

    public static void ShowWinNotifAfterBigWin(ulong winAmount, string themeName, NotifType type) { }
}
