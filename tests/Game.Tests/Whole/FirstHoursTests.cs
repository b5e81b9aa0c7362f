using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FirstHoursTests : PlayedTest
{
    [Fact]
    public void A_new_player_who_buys_nothing_has_a_third_machine_in_five_minutes_and_all_in_about_two_hours()
    {
        Game.Start();
        Game.Enter("halvenrun");
        var keys = Brain.instance._keyManager!;
        var all = GameSettings.instance._themes;
        var thirdAfter = double.MaxValue;

        while (Game.Record.unlockedMachines.Count < all.Length && Time.Now < 3 * 3600)
        {
            Game.PlaySpin();
            // A player looks at what has happened before the next spin.
            Game.Wait(1);
            var locked = all.FirstOrDefault(theme =>
                WantsKeys(theme._id) && !Game.Record.unlockedMachines.Contains(theme._id));
            if (locked != null)
                keys.PayAndUnlockTheme(locked._id, null);
            if (Game.Record.unlockedMachines.Count > 2)
                thirdAfter = Math.Min(thirdAfter, Time.Now);
        }
        Assert.InRange(thirdAfter / 60, 1, 5);
        Assert.InRange(Time.Now / 60, 60, 135);
        Game.AssertNoErrors();

        // A machine without settings of its own costs keys too.
        static bool WantsKeys(string machine) =>
            GameSettings.instance.GetThemeSettings(machine)?.RequiresKeys() != false;
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void No_window_follows_the_great_wins_of_the_first_half_hour(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.HasBonuses = true;
        Game.Start();
        // As far as half an hour leads.
        Game.Record.xpLevel = 12;
        Game.Record.lastMysteryGiftLevel = 12;
        // Too far from the next level to reach it.
        Game.Record.xpAmount = -1e9;
        // Tests start with the stars' window seen; here it is still due.
        Game.Record.masteryStarsShown = false;
        Game.Enter("halvenrun");
        List<iWindow> windows = [];
        FullScreenWindow._onOtherWindowOpening += windows.Add;
        ForcedWinType[] sizes = [ForcedWinType.BigWinOver10, ForcedWinType.BigWinOver25, ForcedWinType.BigWinOver50];
        foreach (var size in sizes)
        {
            Game.Force(size);
            Game.PlaySpin();
            Game.Wait(5);
        }
        Assert.Empty(windows);
        Game.AssertNoErrors();
    }
}
