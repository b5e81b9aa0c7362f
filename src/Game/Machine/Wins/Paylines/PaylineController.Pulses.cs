using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineController
{
    // The second round skips the first pulse of the first win when that has just been shown again for its text.
    private IEnumerator Present(List<PaylineResult> results, bool showAllWins)
    {
        var skipFirstWin = false;
        while (true)
        {
            if (showAllWins)
            {
                for (var pulse = 0; pulse < _NUM_PULSES; pulse++)
                {
                    for (var i = 0; i < results.Count; i++)
                    {
                        var together = new PaylineAnimationState { _phase = Phase.All, _pulseNumber = pulse };
                        Show(results[i], together, withMessage: true, i);
                    }
                    yield return Wait.Seconds(SlotMachine._paylineAnimTime);
                }
                // Without a loop they go on pulsing together until they are hidden.
                if (!_loop)
                    continue;
            }

            var skippedFirstText = false;
            for (var i = 0; i < results.Count; i++)
            {
                var isFirst = i == 0 && _firstAnimLoop;
                var state = new PaylineAnimationState
                {
                    _phase = Phase.Single,
                    _paylineResult = results[i],
                    _firstLoop = _firstAnimLoop,
                    _firstItem = isFirst,
                };
                for (var pulse = 0; pulse < _NUM_PULSES; pulse++)
                {
                    if (i == 0 && pulse == 0 && skipFirstWin)
                        continue;
                    state._pulseNumber = pulse;
                    var silent = isFirst && _skipFirstPaylineText;
                    skippedFirstText |= silent;
                    Show(results[i], state, withMessage: !silent, i);
                    yield return Wait.Seconds(SlotMachine._paylineAnimTime);
                }
                // A win of free spins comes first in the list, and is then the only one shown by itself.
                if (results[i]._symbol == SymbolValue.Hi_Scatter)
                    break;
            }
            var pulsesWithFirstText = skippedFirstText ? _NUM_PULSES : 0;
            for (var pulse = 0; pulse < pulsesWithFirstText; pulse++)
            {
                var again = new PaylineAnimationState
                {
                    _phase = Phase.Single,
                    _paylineResult = results[0],
                    _pulseNumber = pulse,
                };
                Show(results[0], again, withMessage: true, index: 0);
                yield return Wait.Seconds(SlotMachine._paylineAnimTime);
            }

            _firstAnimLoop = false;
            TellDoneShowingResults();
            if (!_go.ActiveInTree)
            {
                Logger.Log("not looping because we are disabled");
                yield break;
            }
            if (!_loop)
                yield break;
            _currentColorIdx = 0;
            skipFirstWin = skippedFirstText;
            showAllWins = false;
        }
    }
}
