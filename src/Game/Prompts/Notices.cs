using System.Collections;

namespace Quillmarsh.Game;

/// <summary>
/// Decides when a notice may slide in beside the reels. A win comes first, then the windows that follow it one after
/// the other at the end of the spin, and then the notices. In the lobby the windows come in the order of
/// <see cref="PromoManager.TryShowingLobbyPopUps"/>.
/// </summary>
public static class Notices
{
    /// <summary>Nothing is celebrated, and no window is open or on its way.</summary>
    public static bool MayCome => UiManager.instance.IsFree
        && !ExpManager._levelingUp
        && !IsPlayerWinning
        && SlotMachine.instance?._isHandlingEndOfSpin != true
        && PromoManager.instance?._blockTriggers != true;

    /// <summary>The player looks at a win or a feature of his own.</summary>
    public static bool IsPlayerWinning
    {
        get
        {
            if (BonusArea.IsShown || BigWinText.IsRunning)
                return true;
            var machine = SlotMachine.instance;
            if (machine == null)
                return false;
            return machine._inBonusGame || machine._inFreeSpinsStartScreen || machine.IsFreeSpinning
                || (machine._isHandlingEndOfSpin && machine._lastSpinResultSummary?._totalPayout > 0);
        }
    }

    /// <summary>Waits until a notice may come.</summary>
    public static IEnumerator UntilTheyMayCome()
    {
        while (!MayCome)
            yield return null;
    }
}
