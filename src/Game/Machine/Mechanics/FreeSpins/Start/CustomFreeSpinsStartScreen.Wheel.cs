/*
 * Runs the start screen with a wheel that settles what a symbol pays. ShowWheel plays the
 * entrance, spawns the wheel and waits in HoldFor, while the wheel's result is written to the
 * reward mechanic through an event. Once the wheel no longer counts as shown, the mechanic is told
 * that the bonus spins are done.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class CustomFreeSpinsStartScreen
{
    /// <summary>Has a <see cref="BrisbowWheelSelection"/>.</summary>
    public Template? _brisbowWheelPrefab;

    private CustomFreeSpinSymbolReward? _freeSpinSymbolReward;

    private void FindReward()
    {
        _freeSpinSymbolReward = _slotMachine?._model?.GetCustomMechanics<CustomFreeSpinSymbolReward>();
        if (_freeSpinSymbolReward == null)
            Logger.LogError("CustomFreeSpinsStartScreen: CustomFreeSpinSymbolReward not set.");
    }

    private IEnumerator ShowWheel()
    {
        if (_brisbowWheelPrefab == null)
        {
            Logger.LogError("BrisbowWheelSelection not set.");
            yield break;
        }
        // Hands the fanfare's audio source to the wheel's static field before the wheel is
        // spawned.
        yield return Announce(source => BrisbowWheelSelection._entranceBgmSource = source);
        _screen = _brisbowWheelPrefab.Spawn();
        var wheel = _screen.Get<BrisbowWheelSelection>()!;
        // Added before Show, so that no result can come before the listener.
        wheel.OnSpinResultsCalculated += OnSpinResultsCalculated;
        wheel.Show();
        yield return HoldFor(wheel, () => _freeSpinSymbolReward?.InvokeBonusSpinsDone());
    }

    private void OnSpinResultsCalculated(double coinsPerSymbol) =>
        _freeSpinSymbolReward?._coinRewardForSymbol = coinsPerSymbol;
}
