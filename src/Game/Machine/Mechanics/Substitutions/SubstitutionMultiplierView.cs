/*
 * Finds the substitutes that took part in multiplied wins and flies sparks from their cells to the
 * last-win display, one after another. Show collects the cells just before the machine presents
 * its line results, and Send then plays as a routine. A reset for the next spin stops that
 * routine, so sparks yet to start are dropped.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sends a spark from each wild that has multiplied a win to the machine's win, which jumps.</summary>
public sealed class SubstitutionMultiplierView : Component
{
    /// <summary>Holds a <see cref="FlyingSpark"/>.</summary>
    public Template _spark = null!;

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnBeforeShowPaylineResults += Show;
        _slotMachine?.OnResetForSpin += StopAllRoutines;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnBeforeShowPaylineResults -= Show;
        _slotMachine?.OnResetForSpin -= StopAllRoutines;
    }

    private void Show()
    {
        var wilds = _slotMachine!._model!.GetCustomMechanics<CustomSubstitutionMultiplier>()?._multipliers ?? [];
        // A wild shared by two multiplied lines turns up twice, and Distinct leaves it one spark;
        // the sort sends them in reel order.
        var cells = _slotMachine._lastPaylineResults
            .Where(win => win._multiplier > 1)
            .SelectMany(CellsOf)
            .Where(cell => wilds.Exists(wild => wild._symbol == cell._SymbolValue))
            .Distinct()
            .OrderBy(cell => cell._ReelId);
        if (CreditBalance.instanceLastWin.OrNull() is { } amount)
            StartRoutine(Send([.. cells], amount.Node));
    }

    /// <summary>
    /// Entry n of the positions is the row on reel n, and only the first _count reels belong to the
    /// win.
    /// </summary>
    private static IEnumerable<ReelSymbol> CellsOf(PaylineResult win) =>
        win._symbolPositions.Take(win._count)
            .Select((row, reel) => ReelManagerView.instance!.GetSymbols(reel, includeExtra: false)![row]);

    private IEnumerator Send(ReelSymbol[] cells, Node amount)
    {
        foreach (var cell in cells)
        {
            yield return Wait.Seconds(0.3);
            yield return _spark.Spawn(Node).Get<FlyingSpark>()!.Fly(cell.Node.Position, amount.Position);
            amount.PunchScale(new Vector3(0.35f), 0.28f);
        }
    }
}
