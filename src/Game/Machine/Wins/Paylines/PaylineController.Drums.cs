using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineController
{
    private const int _DRUM_BLINKS = 3;

    // Six of them are the lamps' going off and on; for the last three they stay on.
    private const float _STEPS_OF_A_PULSE = 9;

    protected static bool _3dReels => ReelManagerView.instance.OrNull()?._reels.FirstOrDefault() is ReelController3D;

    /// <summary>The lamps behind a win's symbols go off and on, and stay on.</summary>
    protected static IEnumerator BlinkDrums(PaylineSymbolPositions payline)
    {
        for (var step = 0; step < 2 * _DRUM_BLINKS; step++)
        {
            for (var i = 0; i < payline._symbols.Length; i++)
            {
                if (!payline.IsWinning(i, everyPosition: false) || payline.GetSymbolForIdx(i) is not ReelSymbol3D cell)
                    continue;
                if (step % 2 == 0)
                    cell.TurnOff(force: false);
                else
                    cell.TurnOn(force: false);
            }
            yield return Wait.Seconds(SlotMachine._paylineAnimTime / _STEPS_OF_A_PULSE);
        }
    }
}
