/*
 * Presents a list of wins as a routine: first all together, if asked for, then one after the
 * other, each for _NUM_PULSES pulses of _paylineAnimTime seconds. Each pulse goes through Show,
 * which draws and animates the win. A round of single wins ends by telling the done callback, and
 * repeats while _loop is set and the node is active.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineController
{
    private IEnumerator Present(List<PaylineResult> results, bool showAllWins)
    {
        // While _loop is off this does not end by itself, so the done callback below is not
        // reached.
        while (showAllWins)
        {
            for (var pulse = 0; pulse < _NUM_PULSES; pulse++)
            {
                for (var i = 0; i < results.Count; i++)
                    Show(results[i], new PaylineAnimationState { _phase = Phase.All, _pulseNumber = pulse }, i);
                yield return Wait.Seconds(SlotMachine._paylineAnimTime);
            }
            // Without a loop they go on pulsing together until they are hidden.
            showAllWins = !_loop;
        }

        while (true)
        {
            for (var i = 0; i < results.Count; i++)
            {
                var state = new PaylineAnimationState
                {
                    _phase = Phase.Single,
                    _paylineResult = results[i],
                    _firstLoop = _firstAnimLoop,
                    _firstItem = i == 0 && _firstAnimLoop,
                };
                for (var pulse = 0; pulse < _NUM_PULSES; pulse++)
                {
                    state._pulseNumber = pulse;
                    Show(results[i], state, i);
                    yield return Wait.Seconds(SlotMachine._paylineAnimTime);
                }
                // A win of free spins comes first in the list, and is then the only one shown by itself.
                if (results[i]._symbol == SymbolValue.Hi_Scatter)
                    break;
            }

            _firstAnimLoop = false;
            // Has an effect only once for a list, as the call clears its own trigger.
            TellDoneShowingResults();
            if (!_go.ActiveInTree)
            {
                Logger.Log("not looping because we are disabled");
                yield break;
            }
            if (!_loop)
                yield break;
            // Repeats begin at the palette's first colour, so a win looks the same in each of
            // them.
            _currentColorIdx = 0;
        }
    }
}
