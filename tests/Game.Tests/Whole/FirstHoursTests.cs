using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class FirstHoursTests : PlayedTest
{
    [Fact]
    public void A_new_player_who_buys_nothing_has_a_third_machine_in_five_minutes_and_all_in_about_two_hours()
    {
        Game.Start();
        Game.Enter("halvenrun");
        var (keys, all) = (Brain.instance._keyManager!, GameSettings.instance._themes);
        var thirdAfter = double.MaxValue;

        while (Game.Record.unlockedMachines.Count < all.Length && Time.Now < 3 * 3600)
        {
            Game.PlaySpin();
            // A player looks at what has happened before the next spin.
            Game.Wait(1);
            if (all.FirstOrDefault(theme => GameSettings.instance.GetThemeSettings(theme._id)?.RequiresKeys() != false && !Game.Record.unlockedMachines.Contains(theme._id)) is { } locked)
                keys.PayAndUnlockTheme(locked._id, null);
            if (Game.Record.unlockedMachines.Count > 2)
                thirdAfter = Math.Min(thirdAfter, Time.Now);
        }
        Assert.InRange(thirdAfter / 60, 1, 5);
        Assert.InRange(Time.Now / 60, 60, 135);
        Game.AssertNoErrors();
    }
}
