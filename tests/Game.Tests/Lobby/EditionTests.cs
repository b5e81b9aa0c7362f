/*
 * Runs the same round in each edition: enter a machine, win twice, return to the lobby and collect
 * the timed bonus.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class EditionTests : LobbyTest
{
    /// <summary>
    /// Taken from the enum, so a new edition is tested without a change here.
    /// </summary>
    public static TheoryData<GameGeneration> Editions => [.. Enum.GetValues<GameGeneration>()];

    [Theory]
    [MemberData(nameof(Editions))]
    public void Every_edition_gives_its_bonuses_plays_a_machine_and_finds_back(GameGeneration edition)
    {
        Game.Start(() => Settings._generation._value = edition);
        Game.EnterByCard("halvenrun");
        foreach (var outcome in (ForcedWinType[])[ForcedWinType.Win, ForcedWinType.BigWin])
        {
            Game.Force(outcome);
            Game.PlaySpin();
        }
        Game.GoBack();

        var coins = Game.Record.numCoins;
        // The timed bonus is due.
        Game.Record.bct = WallClock.UtcNow.AddDays(-1);
        Game.Wait();
        Game.Click(Bonus.instance!._button.Node);
        Game.Wait(15);

        Assert.True(Game.Record.numCoins > coins);
        // The shown balance counts up, and must have reached the real one by now.
        Assert.Equal(Game.Record.numCoins, CreditBalance.instanceTotalCredits!._displayedCredits);
        Game.AssertNoErrors();
    }
}
