using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    /// <summary>Sends stars that carry experience to the level bar; <paramref name="starAmount"/> 1 is eight of them.</summary>
    public void SpewFakeStars(float starAmount, Node? startT, Node endT, Action? onFirstHitCB, Action? onLastHitCB, FlowControl? flowControl, bool fromBonusXpMsg,
        double totalXp, bool noCurve, float minUp, float maxUp, bool fromSpin, float zOffsetStart, float zOffsetEnd, float speedMod = 1)
    {
    }

    /// <summary>Sends tournament symbols; the first to land brings all points.</summary>
    public void SpewTournamentPoints(double points, float amount, Node? start, Node? end, Action<double>? onHitCb, CreditBalance? creditBalance,
        float delay = 0, bool oppositeCurve = false, string preText = "")
    {
    }

    public bool TournamentPointsFlying() => false;
}
