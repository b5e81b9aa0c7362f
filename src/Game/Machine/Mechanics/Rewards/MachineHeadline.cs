using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A line over the reels: it greets, counts the free spins, and counts up what a <see cref="CustomPaylineRewards"/> has
/// paid.
/// </summary>
public sealed class MachineHeadline : Component
{
    private const float RewardDelay = 0.5f, CountTime = 1.5f;

    /// <summary>The line itself; its first text is the greeting.</summary>
    public Label _label = null!;

    /// <summary>The text of a free spin, with its number and that of all.</summary>
    public string _freeSpinsText = "FREE SPIN {0} OF {1}";

    /// <summary>What stands before a reward's amount.</summary>
    public string _rewardText = "";

    /// <summary>Made on each cell of the reward.</summary>
    public Template? _rewardLight;

    private SlotMachine _slotMachine = null!;
    private string _greeting = "";
    private Tween? _count;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _greeting = _label.Text;
        _slotMachine.OnSpinStarted += OnSpinStarted;
        _slotMachine.OnReelsStopped += OnReelsStopped;
        _slotMachine.OnAfterFreeSpinsSummary += Greet;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnSpinStarted -= OnSpinStarted;
        _slotMachine.OnReelsStopped -= OnReelsStopped;
        _slotMachine.OnAfterFreeSpinsSummary -= Greet;
    }

    private void Greet(double payout) => _label.Text = _greeting;

    private void OnSpinStarted()
    {
        _count?.Kill();
        var model = _slotMachine._model!;
        var played = _slotMachine._totalFreeSpins;
        // Without those that this very spin wins, which its reels have yet to show.
        var left = model._numFreeSpins - (model._currentSpinResultSummary?._freeSpins ?? 0);
        _label.Text = model._spinType == SlotMachineModel.SpinType.Paid
            ? _greeting
            : string.Format(_freeSpinsText, played, played + left);
    }

    private void OnReelsStopped()
    {
        var model = _slotMachine._model!;
        var rule = model.GetCustomMechanics<CustomPaylineRewards>();
        if (rule?._triggered != true)
            return;
        _count = Tweens.Number(this, 0d, rule._extraCoins, CountTime, coins => _label.SetNumber(coins, _rewardText))
            .Delay(RewardDelay);
        foreach (var win in model._currentPaylineResults ?? [])
        {
            if (win._symbol != rule._symbol._symbol)
                continue;
            var cells = new PaylineSymbolPositions(win);
            for (var i = 0; i < cells._symbols.Length; i++)
                if (cells.GetSymbolForIdx(i) is { } cell)
                    _rewardLight?.Spawn(_slotMachine.Node).Position = cell.Node.Position with { Z = 0 };
        }
    }
}
