/*
 * Keeps its own account of a player's coins from the events of one machine, and compares it with
 * the record and the balance on screen. The constructor takes the opening sum and subscribes to
 * the machine that is open then, so it must be made after entering and before the spins it is to
 * count. Wins, bets and bonus prizes go through Add, and Check first lets the counting end.
 */
namespace Quillmarsh.Game.Tests;

/// <summary>Reckons what the player must have from what the machine shows: bets, wins and bonus games.</summary>
public sealed class Ledger
{
    private readonly PlayedGame _game;
    /// <summary>
    /// _coins leaves out star prizes, which Check adds afresh. With 10,000 coins, 500 of them from
    /// stars, it starts at 9,500; a new star worth 300 makes 10,300 due.
    /// </summary>
    private double _coins, _paid;
    private bool _shownOtherwise;

    public Ledger(PlayedGame game)
    {
        _game = game;
        _coins = game.Record.numCoins - StarPrizes;
        var machine = game.Machine;
        var model = machine._model!;
        model.OnPostProcessSpinResults += (_, summary, _) =>
        {
            // Boards that are only tried are evaluated through the same event, and their payouts
            // must not be counted.
            if (model._evaluation == BoardEvaluation.Played)
                Add(summary._totalPayout);
        };
        machine.OnSpinStart += () =>
        {
            if (model._spinType == SlotMachineModel.SpinType.Paid)
                Add(-model._lastBetAmount);
            // The result is already known when the reels start. The amount is kept to be compared
            // with the one calculated for the show, and a single difference stays noted until
            // Check.
            _paid = model._currentSpinResultSummary!._totalPayout;
        };
        machine.OnAfterSpinResultCalculation += (_, summary) => _shownOtherwise |= summary._totalPayout != _paid;
        machine.OnEndMinigame += (_, prize) => Add(prize?._quantity ?? 0);
    }

    /// <summary>
    /// Stars are reached in order, so a machine with two stars has earned the coins of its first
    /// two goals. The sum runs over all machines, since they pay into one record.
    /// </summary>
    private static double StarPrizes =>
        MachineFeatures.IdsWithDemos.Sum(id => MasteryStarsModel.Goals.Take(MasteryStarsModel.GetStars(id))
            .Sum(goal => goal.Coins));

    public void Add(double coins) => _coins += coins;

    /// <summary>Fails unless record and balance hold what the player must have, in whole coins.</summary>
    public void Check(string when)
    {
        // A new star's coins come with its notice.
        _game.TapUntil(() => MasteryStarsView.instance?.HasNews != true && !SlotMachine.IsCountingUp());
        var expected = _coins + StarPrizes;
        var record = _game.Record.numCoins;
        var shown = CreditBalance.instanceTotalCredits!._displayedCredits;
        Assert.False(_shownOtherwise, $"{when}: a spin showed another win than it paid");
        // The record must match to a hundredth of a coin; the balance may be off by about half a
        // coin, as a rounded display is.
        Assert.True(Math.Abs(record - expected) < 0.01 && Math.Abs(shown - record) < 0.51,
            $"{when}: {expected} coins are due, the record has {record}, the balance shows {shown}");
        Assert.True(Math.Abs(record - Math.Round(record)) < 1e-6, $"{when}: {record} is no whole number of coins");
    }
}
