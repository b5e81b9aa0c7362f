using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lifts the coin symbols of a reward to the middle, lets their coins fly, and puts them back.</summary>
public sealed class CustomCoinRewardsView : Component
{
    private const float MoveTime = 0.5f, OpenTime = 1.5f, LiftedScale = 1.4f, Lift = -200;

    /// <summary>How far apart the lifted symbols stand.</summary>
    public float _spacing;

    /// <summary>Takes each symbol's place while its coins fly.</summary>
    public Template? _opened;

    /// <summary>Lies over the reels while symbols are lifted.</summary>
    public Template? _backdrop;

    /// <summary>Marks each cell whose symbol is away.</summary>
    public Template? _emptied;

    /// <summary>From the middle of the reels to where the amount stands.</summary>
    public Vector3 _amountOffset;

    public SoundClip? _liftSound;
    public SoundClip? _openSound;

    private SlotMachine _slotMachine = null!;
    private CustomCoinRewards? _customCoinRewards;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _customCoinRewards = _slotMachine._model!.GetCustomMechanics<CustomCoinRewards>();
        _slotMachine.OnReelsStopBlocking += Show;
    }

    protected override void OnDestroyed() => _slotMachine.OnReelsStopBlocking -= Show;

    private IEnumerator Show()
    {
        var reward = _customCoinRewards;
        if (reward?._triggered != true || reward._symbolPositions.Count == 0)
            yield break;
        var cells = reward._symbolPositions.ConvertAll(CellAt);
        var middle = _slotMachine._reelsHolder!.Position;
        _liftSound.Play();
        _backdrop?.Spawn(Node).Destroy(2 * MoveTime + OpenTime);
        cells.ForEach(MarkEmptied);
        for (var i = 0; i < cells.Count; i++)
            Animate(cells[i], middle + new Vector3((i - (cells.Count - 1) / 2f) * _spacing, 0, 0));
        yield return Wait.Seconds(MoveTime);
        cells.ForEach(Open);
        ShowCoins(reward._winAmount, cells[^1].Node, middle);
        yield return Wait.Seconds(OpenTime);
        foreach (var cell in cells)
        {
            cell.ShowSymbol();
            cell.RestorePosition(animated: true, MoveTime, Layers.symbols);
        }
        // A little longer than their way, so that wins find every cell in its reel.
        yield return Wait.Seconds(MoveTime + 0.05f);
    }

    private static ReelSymbol CellAt(SymbolPosition place) =>
        ReelManagerView.instance!.GetSymbols(place._reel, includeExtra: false)![place._position];

    private void MarkEmptied(ReelSymbol cell)
    {
        if (_emptied?.Spawn(Node) is not { } mark)
            return;
        mark.Position = cell.Node.Position with { Z = mark.Position.Z };
        mark.Destroy(2 * MoveTime + OpenTime);
    }

    private static void Animate(ReelSymbol cell, Vector3 place)
    {
        cell.MoveToPosition(Lift, place, MoveTime, callback: null, Layers.reelsOverlay);
        cell.Node.ScaleTo(LiftedScale, MoveTime);
    }

    private void Open(ReelSymbol cell)
    {
        if (_opened?.Spawn(Node) is not { } opened)
            return;
        cell.HideSymbol();
        opened.Position = cell.Node.Position;
        opened.LocalScale = new Vector3(LiftedScale, LiftedScale, 1);
        opened.Destroy(OpenTime);
    }

    // The amount is part of the spin's payout, which the machine counts up afterwards: these coins bring nothing.
    private void ShowCoins(double amount, Node from, Vector3 middle)
    {
        var payout = _slotMachine._model!._currentSpinResultSummary!.ToPayout(amount);
        _openSound.Play();
        var balance = CreditBalance.instanceFreeSpin.OrNull() ?? CreditBalance.instanceTotalCredits.OrNull();
        if (balance != null)
            SpewManager.instance.OrNull()?.SpewFakeCoins(coinsToAddToBank: 0, amount: 0.1f, from,
                startPosMod: Vector3.Zero, balance);
        var place = middle + _amountOffset + new Vector3(0, 0, Lift - 20);
        _slotMachine._regularWinMessages.OrNull()?.ShowWinAmount(payout, place, delta: new Vector3(0, -50, 0),
            particleDestroyTime: 1.6f, destroyTime: 1);
        _slotMachine._toldAmount = payout;
    }
}
