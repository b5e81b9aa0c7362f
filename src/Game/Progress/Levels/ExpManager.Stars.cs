using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class ExpManager
{
    /// <summary>Where stars come from when their sender names no place.</summary>
    public Node? _starSpewOrigin;

    private readonly FlowControl _starFlow = new();

    /// <summary>
    /// Lets stars fly to the bar, which shows their experience as they land;
    /// the record has it already.
    /// </summary>
    public void AddFakeExperienceWithSpewingStars(double xp, Node? starSpewArea, float starAmount,
        bool fromBonusXpMessage = false, double xpMod = 1, bool noCurve = false, float minUp = 0, float maxUp = 0,
        bool freeSpin = false, float zOffsetStart = 0, float zOffsetEnd = 0,
        Action? onLastHitCB = null, float speedMod = 1)
    {
        if (!SpewManager.instance.Exists())
        {
            AddExperienceToView(xp * xpMod);
            onLastHitCB.Raise();
            return;
        }
        _starFlow._enabled = true;
        UiManagerBrisbow.instance.OrNull()?.AnimateLevel(true);
        UiManager.instance.OrNull()?._pendingExpManagerStars = HurryStars;
        SpewManager.instance.SpewFakeStars(starAmount, starSpewArea.OrNull() ?? _starSpewOrigin, _starT,
            () => Beat(strength: 0.25f, seconds: 0.4f), StarsHitDone + onLastHitCB, _starFlow, fromBonusXpMessage,
            xp * xpMod, noCurve, minUp, maxUp, freeSpin, zOffsetStart, zOffsetEnd, speedMod);
    }

    /// <summary>The last star has landed: nothing is left to hurry.</summary>
    public void StarsHitDone()
    {
        UiManager.instance.OrNull()?._pendingExpManagerStars = null;
        UiManagerBrisbow.instance.OrNull()?.AnimateLevel(false);
    }

    // With the gate closed, the flight jumps to its last star.
    private void HurryStars() => _starFlow._enabled = false;
}
