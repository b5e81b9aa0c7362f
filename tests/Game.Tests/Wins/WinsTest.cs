namespace Quillmarsh.Game.Tests;

/// <summary>A game at a machine, with the same boards in every run and no level-up or star in the way.</summary>
public abstract class WinsTest : PlayedTest
{
    protected static BigWinText Banner => BigWinText.instance!;

    protected void SitDown(string theme = "halvenrun")
    {
        Game.Start();
        Game.Record.xpAmount = -1e9;
        Game.Record.highestWinForTheme[theme] = 1e15;
        Game.Enter(theme);
    }

    /// <summary>Spins, and waits until the reels stand on that outcome.</summary>
    protected SpinResultSummary Spin(ForcedWinType outcome)
    {
        Game.Force(outcome);
        Game.PressSpin();
        Game.Until(() => Machine._isSpinning, 1);
        Game.Until(() => !Machine._isSpinning);
        return Model._currentSpinResultSummary!;
    }

    protected void AssertBalanceShowsRecord() =>
        Assert.Equal($"{Game.Record.numCoins:N0}", CreditBalance.instanceTotalCredits!._textBox!.text);
}
