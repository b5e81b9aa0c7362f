namespace Quillmarsh.Game.Tests;

/// <summary>A game at a machine, with the same boards in every run and no level-up in the way.</summary>
public abstract class WinsTest : IDisposable
{
    protected PlayedGame Game { get; } = new();
    protected SlotMachine Machine => Game.Machine;
    protected SlotMachineModel Model => Machine._model!;
    protected static BigWinText Banner => BigWinText.instance!;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void SitDown(string theme = "halvenrun")
    {
        Game.Start();
        Game.Record.xpAmount = -1e9;
        Game.Record.masteryStarsShown = true;
        Game.Enter(theme);
        Model.Seed(7);
    }

    /// <summary>Spins until the reels stand on an outcome; asking for it does not always get it, as multipliers are drawn anew.</summary>
    protected SpinResultSummary Spin(ForcedWinType outcome)
    {
        for (var tries = 0; tries < 20; tries++)
        {
            Game.Force(outcome);
            Game.PressSpin();
            Game.Until(() => Machine._isSpinning, 1);
            Game.Until(() => !Machine._isSpinning);
            var summary = Model._currentSpinResultSummary!;
            var got = summary._freeSpins > 0 ? ForcedWinType.Scatter : Model._gotBigWin ? ForcedWinType.BigWin : summary._totalPayout > 0 ? ForcedWinType.Win : ForcedWinType.NoWin;
            if (got == outcome)
                return summary;
            Game.TapUntil(() => Game.IsMachineAtRest);
        }
        throw new InvalidOperationException($"no spin brought {outcome}");
    }

    protected void AssertBalanceShowsRecord() => Assert.Equal($"{Game.Record.numCoins:N0}", CreditBalance.instanceTotalCredits!._textBox!.text);
}
