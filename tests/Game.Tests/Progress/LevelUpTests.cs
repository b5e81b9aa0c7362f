/*
 * Checks that a level-up is booked once and shown rightly, whatever happens to its screen, to the
 * game or to the spin that earned it. Most tests enter a machine a few points short of a level, so
 * that a single bet of 20 experience crosses it. They use BeginSpin when they must watch or
 * disturb the level-up, and Spin when it should simply run its course. Coins, experience and level
 * are read from Game.Record and compared with sums worked out beforehand.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.Progress;

public class LevelUpTests : ProgressTest
{
    /// <summary>
    /// The default bet of the machine at the levels entered here, and below it the experience it
    /// brings. Both come from the shipped tables, so a change there must be followed here.
    /// </summary>
    private const double BET = 300;
    private const double XP_OF_BET = 20;
    /// <summary>
    /// The row's number is the level being left: going from 1 to 2 pays 777 coins and 2 keys.
    /// </summary>
    private const string PRIZES = "1: coins 777; keys 2";

    [Theory]
    [InlineData("level-up-boxes", false, null)]
    [InlineData("level-up-boxes", true, null)]
    [InlineData("no-such-screen", false, "Level up animation not found")]
    [InlineData("vip-perk", false, "Level up animation failed to load")]
    public void Level_and_prizes_come_once_whatever_becomes_of_the_screen(
        string screen, bool isScreenOff, string? error)
    {
        EnterAt(1, missing: 5);
        Tune(tuning => tuning.jackpotPrizesPick2 = PRIZES);
        GameSettings.instance._footprint!.levelUp = screen;
        GameSettings.instance._asset._noPrizesOnLevelUp = new(isScreenOff);
        var coins = Game.Record.numCoins;
        var keys = Game.Record.keyCount;

        BeginSpin();
        Game.Until(() => Game.Record.xpLevel == 2);
        // Without a screen the first condition would stay false, so the end of the levelling is
        // awaited as well. What was shown must be noted before the game comes to rest, when the
        // screen is gone.
        Game.Until(() => LevelUpAnimationBase._shown || !ExpManager._levelingUp);
        var wasShown = LevelUpAnimationBase._shown;
        UntilAtRest();

        Assert.Equal(error == null && !isScreenOff, wasShown);
        // The bet costs 300 and the prize gives 777. Of the 20 experience, 5 fill level 1 and 15
        // carry over into level 2.
        Assert.Equal((coins - BET + 777, keys + 2, XP_OF_BET - 5),
            (Game.Record.numCoins, Game.Record.keyCount, Game.Record.xpAmount));
        Assert.Equal((Game.Record.numCoins, "2", $"15 / {Xp._nextExpAmount}"),
            (ShownCoins, Bar._levelText.Text, Bar._expText.Text));
        // An error's message stands between its time and its stack.
        Assert.Equal(error == null ? [] : [error], Game.Errors.Select(line => line.Split('\t', '\n')[1]));
        Assert.Empty(FullScreenWindow._windows);
        // Another spin costs its bet and nothing else, so no prize is left over to be paid again
        // and nothing blocks the machine.
        Spin();
        Assert.Equal(coins - 2 * BET + 777, Game.Record.numCoins);
    }

    [Fact]
    public void Two_taps_take_both_prizes_and_start_no_spin()
    {
        EnterAt(1, missing: 5);
        Tune(tuning => tuning.jackpotPrizesPick2 = PRIZES);
        BeginSpin();
        See("OPEN YOUR GIFTS");
        Game.Wait(1);
        // The right one of the two boxes.
        Game.Click(866, 480);
        See("COLLECT", 2);
        // One tap opened both boxes: with no time to wait, both prizes must already be on screen.
        See("+ 777", 0);
        See("KEYS", 0);
        Game.Wait(0.5);
        // Space also starts spins, so the tap that collects must not reach the machine. The count
        // of spins below would then be 2.
        Game.Type(Key.Space);
        Game.Until(() => Game.Record.xpLevel == 2, 1);
        Game.Wait(3);

        Assert.Equal(1, Game.Record.numSpins);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_power_cut_around_the_collect_neither_loses_nor_doubles_nor_changes_the_prizes(bool hasCollected)
    {
        EnterAt(1, missing: 5);
        // Powers of ten let the sum tell which prizes were drawn: 1010 can only be 10 and 1000.
        // Drawing anew after the restart would show.
        Tune(tuning => tuning.jackpotPrizesPick2 =
            "1: coins 1; coins 10; coins 100; coins 1000; coins 10000; coins 100000");
        var coins = Game.Record.numCoins;
        BeginSpin();
        // Left alone, the screen opens its boxes and collects by itself.
        See("COLLECT");
        coins += Brain.instance._levelUpModel!._prizes.Sum(prize => prize._quantity);
        // Either the game dies at once, with the screen still up, or only after the screen has
        // closed.
        Game.Until(() => !hasCollected || !LevelUpAnimationBase._shown);
        Game.Kill();

        Game.Start();
        // In both cases the level and its prizes are in the record before any further spin.
        Assert.Equal((2, coins - BET), (Game.Record.xpLevel, Game.Record.numCoins));
        Game.Enter("halvenrun");
        Spin();

        // Two bets bring 40 experience, of which 5 went into level 1.
        Assert.Equal((2, coins - 2 * BET, 2 * XP_OF_BET - 5),
            (Game.Record.xpLevel, Game.Record.numCoins, Game.Record.xpAmount));
        Game.AssertNoErrors();
    }

    [Fact]
    public void Experience_from_the_lobby_raises_level_after_level_at_the_next_spin_up_to_the_cap()
    {
        Game.Start();
        Tune(tuning =>
        {
            // Every level takes 100, so 10,000 would go far beyond level 4 if the cap did not stop
            // it.
            tuning.xpLevels = "1,100";
            tuning.levelCap = 4;
            tuning.jackpotPrizesPick2 = "1: coins 1; xp 5\n2: coins 10; vip 3\n3: coins 100; coins 1000";
        });
        List<int> levels = [];
        Xp._onLevelIncreased += levels.Add;
        var coins = Game.Record.numCoins;
        Xp.AddExperienceRaw(10_000, addToView: true);
        Game.Wait(2);
        // Experience alone raises nothing in the lobby; the levels wait for a spin.
        Assert.Empty(levels);

        Game.Enter("halvenrun");
        Spin();
        Spin();

        Assert.Equal([2, 3, 4], levels);
        // The coins of three levels are 1 + 10 + 100 + 1000 = 1111, each paid once. At the cap no
        // experience is kept, neither the surplus nor the 5 won as a prize.
        Assert.Equal((coins - 2 * BET + 1111, 0, 3),
            (Game.Record.numCoins, Game.Record.xpAmount, Game.Record.vipPoints));
        Assert.Equal((Game.Record.numCoins, "4", "MAX LEVEL"), (ShownCoins, Bar._levelText.Text, Bar._expText.Text));
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_level_earned_in_free_spins_waits_for_their_end()
    {
        EnterAt(3, missing: 5);
        BeginSpin(ForcedWinType.Scatter);
        // At one tap a second, the free spins have 600 seconds to end. Up to then the level must
        // stay at 3, although its experience was earned by the first spin.
        for (var taps = 0; !ExpManager._levelingUp && taps < 600; taps++)
        {
            Assert.Equal(3, Game.Record.xpLevel);
            // START, where the screen of the free spins has it.
            Game.Click(683, 654);
            Game.Wait(1);
        }

        Assert.True(ExpManager._levelingUp);
        // More than one spin shows that free spins were really played, without which the test
        // would prove nothing.
        Assert.True(Game.Record.numSpins > 1);
        Assert.Equal(0, Game.Machine._model!._numFreeSpins);
        Game.Until(() => Game.Record.xpLevel == 4);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Auto_spin_goes_on_after_a_level_with_the_same_bet_and_a_higher_limit()
    {
        EnterAt(4, missing: 5);
        var model = Game.Machine._model!;
        var limit = Game.Machine._model!._maxBetAmount;
        BeginSpin();
        // Switched on while the levelling spin is under way, so the second spin must start by
        // itself after the level-up.
        Game.Machine.SetAutoSpin(true);
        Game.Until(() => Game.Record.numSpins == 2, 15);

        // The level raises the limit but must leave the player's bet at 300.
        Assert.Equal((5, BET, BET),
            (Game.Record.xpLevel, model._lastBetAmount, CreditBalance.instanceBetAmount!.GetCredits()));
        Assert.True(model._maxBetAmount > limit);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_level_opens_its_machine_and_no_other()
    {
        Game.Start();
        var next = GameSettings.instance._themeSpecificSettings.Where(theme => theme.RequiresLevel())
            .MinBy(theme => theme._unlockLevel)!;
        // Two levels below the nearest machine: if that opens at 10, the first step leads to 9 and
        // opens nothing, the second to 10 and opens just that one.
        Game.Record.xpLevel = next._unlockLevel - 2;
        string[] open = [.. Game.Record.unlockedMachines];

        Xp.IncrementLevel();
        Assert.Equal(open, Game.Record.unlockedMachines);
        Xp.IncrementLevel();

        Assert.Equal([next._theme!._id], Game.Record.unlockedMachines.Except(open));
        Assert.Equal(0, Game.Record.xpAmount);
    }
}
