using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// On the frame, since a prize is often still on its way when its window has gone.
public partial class UiManager
{
    /// <summary>From 0 to 1: how far a prize has come, and how far aside it swings.</summary>
    public Curve _prizeMoveCurve = Curve.EaseInOut();
    public Curve _prizeMoveCurveUp = new() { Keys = [new(0, 0, 4, 4), new(0.5f, 1, 0, 0), new(1, 0, -4, -4)] };

    /// <summary>Flies a prize to a place in a bow, in front of everything between.</summary>
    public void GenericMoveTransformInArc(Node prize, Vector3 endPos, float totalTime, float arcAmount, Action? onDoneCb) =>
        StartRoutine(GenericMoveTransformInArcCor(prize, endPos, totalTime, arcAmount, onDoneCb));

    private IEnumerator GenericMoveTransformInArcCor(Node prize, Vector3 end, float totalTime, float arcAmount, Action? onDoneCb)
    {
        var start = prize.Position;
        start.Z = end.Z = Math.Min(start.Z, end.Z) - 100;
        prize.Position = start;
        var way = end - start;
        var aside = way == Vector3.Zero ? Vector3.Zero : Vector3.Cross(Vector3.Normalize(way), Vector3.UnitZ) * arcAmount;
        aside.Z = 0;
        var elapsed = 0f;
        do
        {
            yield return null;
            if (!prize.Exists())
                yield break;
            elapsed += Time.Delta;
            var t = elapsed / totalTime;
            prize.Position = Vector3.Lerp(start, end, Math.Clamp(_prizeMoveCurve.At(t), 0, 1)) + aside * Math.Clamp(_prizeMoveCurveUp.At(t), 0, 1);
        }
        while (elapsed < totalTime);
        onDoneCb?.Invoke();
    }
}
