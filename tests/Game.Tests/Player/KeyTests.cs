/*
 * Checks what the next machine costs in keys, and that a refused purchase takes none. The tests
 * start the game, meet the server, set a known number of keys and then buy through the key
 * manager, reading the price from the keys that are left.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class KeyTests : PlayerTest
{
    [Fact]
    public void Machines_cost_more_keys_with_each_one_bought_and_a_promotion_caps_the_price()
    {
        StartGame();
        MeetServer();
        var keys = Brain.instance._keyManager!;
        keys.SetKeys(10, updateView: false);

        Assert.True(keys.PayAndUnlockTheme("Reef", null));
        // The first machine cost 2 keys; the second costs 3, which leaves 5.
        Assert.Equal(8, keys._keys);
        Assert.True(keys.PayAndUnlockTheme("Tower", null));
        Assert.Equal(5, keys._keys);
        Data.passivePromoActions =
        [
            new()
            {
                _type = (int)PromoAction.ActionType.NewUnlockCost,
                _amount = 1,
                _themeIds = ["garden"],
                _endTime = WallClock.UtcNow.AddHours(1),
            },
            new()
            {
                _type = (int)PromoAction.ActionType.NewUnlockCost,
                _amount = 0,
                _themeIds = ["all"],
                _endTime = WallClock.UtcNow.AddHours(-1),
            },
        ];
        // The promotion names "garden" and still holds for "Garden", so case doesn't count.
        // Harbour costs the full 5, because the promotion for all machines ended an hour ago.
        Assert.Equal(1, keys.NextMachineUnlockKeyCost("Garden"));
        Assert.Equal(5, keys.NextMachineUnlockKeyCost("Harbour"));
    }

    [Fact]
    public void Keys_are_never_lost_on_a_machine_that_cannot_be_bought()
    {
        StartGame();
        MeetServer();
        var keys = Brain.instance._keyManager!;
        keys.SetKeys(2, updateView: false);
        keys.UnlockTheme("Reef", null);

        Assert.False(keys.PayAndUnlockTheme("Tower", null));
        keys.AddKeys(2, updateView: false);
        // A negative amount adds nothing.
        keys.AddKeys(-3, updateView: false);
        // Reef is already unlocked, and is known as such in lower case too, so it can't be paid
        // for again. The 2 keys from before and the 2 added make 4.
        Assert.False(keys.PayAndUnlockTheme("reef", null));
        Assert.Equal(4, keys._keys);
        Assert.DoesNotContain("Tower", Data.unlockedMachines);
    }
}
