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

    /// <summary>Spins, and waits until the reels stand.</summary>
    protected SpinResultSummary Spin(ForcedWinType outcome)
    {
        Game.Force(outcome);
        Game.PressSpin();
        Game.Until(() => Machine._isSpinning, 1);
        Game.Until(() => !Machine._isSpinning);
        return Model._currentSpinResultSummary!;
    }

    /// <summary>Spins until a spin brings nothing; a new player is helped to some wins whatever is asked for.</summary>
    protected void SpinNothing()
    {
        bool won;
        do
        {
            won = Spin(ForcedWinType.NoWin)._containsAnyWin;
            Game.TapUntil(() => Game.IsMachineAtRest);
        }
        while (won);
    }

    protected void AssertBalanceShowsRecord() => Assert.Equal($"{Game.Record.numCoins:N0}", CreditBalance.instanceTotalCredits!._textBox!.text);
}
