using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineVector
{
    private const float _DEPTH_BETWEEN_WINS = 5;

    /// <summary>Draws a whole line at once and blinks it; a later win of a list lies nearer.</summary>
    public void ShowPaylineImmediately(PaylineSymbolPositions payline, int index) =>
        StartRoutine(Blink(payline, index));

    // On, off and on again, so that a quarter of the pulse separates two wins.
    private IEnumerator Blink(PaylineSymbolPositions payline, int index)
    {
        if (_invisible)
            yield break;
        if (_3dReels)
        {
            yield return BlinkDrums(payline);
            yield break;
        }
        var color = GetPaylineColor(payline);
        var depth = -_DEPTH_BETWEEN_WINS * index;
        var shadow = CreateVectorLine(Moved(payline._positions, new Vector3(0, -2, depth + 1)),
            Color.Black.WithAlpha(color.A > 0 ? 0.5f : 0));
        var line = CreateVectorLine(Moved(payline._positions, new Vector3(0, 0, depth)), color);
        for (var quarter = 0; quarter < 3; quarter++)
        {
            shadow.OrNull()?.Node.Active = quarter != 1;
            line.OrNull()?.Node.Active = quarter != 1;
            yield return Wait.Seconds(SlotMachine._paylineAnimTime / 4);
        }
        DestroyVectorLine(shadow);
        DestroyVectorLine(line);
    }

    private static Vector3[] Moved(Vector3[] points, Vector3 by) => Array.ConvertAll(points, point => point + by);
}
