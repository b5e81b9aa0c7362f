using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class CustomFreeSpinsStartScreen
{
    /// <summary>Has an <see cref="IPrizeWheel"/>.</summary>
    public Template? _brisbowWheelPrefab;

    private IPrizeReward? _freeSpinSymbolReward;

    /// <summary>A screen that draws what a symbol will be worth, and stops being shown when that is settled.</summary>
    public interface IPrizeWheel : iWindow
    {
        event Action<double>? OnSpinResultsCalculated;

        void Show();
    }

    /// <summary>The rule that pays what the wheel has drawn.</summary>
    public interface IPrizeReward
    {
        double _coinRewardForSymbol { set; }
        Action? _onBonusSpinsDone { get; }
    }

    private void FindReward()
    {
        _freeSpinSymbolReward = _slotMachine?._model?._customMechanics.OfType<IPrizeReward>().FirstOrDefault();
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
        yield return Announce();
        _screen = _brisbowWheelPrefab.Spawn();
        var wheel = _screen.GetAllBelow<Component>().OfType<IPrizeWheel>().First();
        wheel.OnSpinResultsCalculated += OnSpinResultsCalculated;
        wheel.Show();
        yield return HoldFor(wheel, () => _freeSpinSymbolReward?._onBonusSpinsDone.Raise());
    }

    private void OnSpinResultsCalculated(double totalWinnings) => _freeSpinSymbolReward?._coinRewardForSymbol = totalWinnings;
}
