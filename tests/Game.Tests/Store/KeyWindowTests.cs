/*
 * Tests the window that sells keys and opens locked machines for them. Since the player owns the
 * test machine from the start, OpenWindow first takes it away, sets the number of keys and clicks
 * the machine's tile in the lobby. From there the tests buy keys, spend them, read the hint about
 * the next level or close the window. Two tests need no window: one compares prices per key, the
 * other times the flight of keys to the counter.
 */
using System.Numerics;

namespace Quillmarsh.Game.Tests;

public class KeyWindowTests : StoreTest
{
    private const string MACHINE = "ostrelay";

    private static KeyManager Keys => Brain.instance._keyManager!;

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.4)]
    public void Keys_bought_with_a_double_click_come_once_and_open_a_machine_for_good(double secondClick)
    {
        var window = OpenWindow(keys: 1);
        Game.Click(window._lockedButton);
        // One key is too few for the price of five: the click must neither take it nor open the
        // machine.
        Assert.Equal((1, false), (Keys._keys, window.HasUnlocked));

        // The third offer brings eight keys.
        var offer = PlayedGame.PlaceOf(window.Node.GetAllBelow<StoreCard>()[2]._button.Node);
        // The place was worked out beforehand and both clicks go to it, so the second one lands
        // there whatever the window shows by then.
        Game.Click(offer.X, offer.Y);
        Game.Wait(secondClick);
        Game.Click(offer.X, offer.Y);
        TakeThanks();
        // One key from before and eight bought make nine; a purchase made twice would show 17.
        Assert.Equal("9", KeyManagerUI.instance!._keysText!.text);

        Game.Click(Game.Tile(MACHINE).Node);
        window = Game.Window<KeyWindow>();
        Game.Click(window._openButton);
        // A second press pays nothing more.
        window.OpenButtonClicked();
        Game.Until(() => Machine._themeLoaded && Machine._themeId == MACHINE
            && !UiManager.instance._inStateTransition);
        Game.AssertNoErrors();

        // Ends the run without another write, so the values below must have been saved already: 9
        // - 5 = 4 keys, the machine owned, one charge.
        CrashAndStart();
        Assert.Equal((4, true, 1), (Keys._keys, Game.Record.OwnsMachine(MACHINE), Charges));
    }

    [Fact]
    public void The_more_keys_at_once_the_less_each_of_them_costs()
    {
        var prices = Store.GetKeyPackages()
            .Select(package => package.dollarPrice / IAPManager.GetKeysForSku(package.sku)).ToArray();
        Assert.Equal(3, prices.Length);
        // Compares neighbours in the order in which the store lists them: each package must cost
        // less than 90% of the one before it, per key.
        Assert.All(prices.Zip(prices.Skip(1)), pair => Assert.True(pair.Second < 0.9 * pair.First));
    }

    // The tuning gives keys for leaving the levels 3, 5 and 13, among others.
    [Theory]
    [InlineData(1, 4)]
    [InlineData(4, 6)]
    [InlineData(12, 14)]
    public void Whoever_lacks_keys_learns_which_level_brings_the_next(int level, int next)
    {
        // Keys for leaving a level arrive on reaching the next one. Level 1 therefore points to 4,
        // level 4 has passed that and points to 6, and level 12 points to 14.
        Game.Record.xpLevel = level;
        Assert.Equal($"Level {next} brings new keys.", OpenWindow(keys: 1)._source.Text);
    }

    [Fact]
    public void Closing_the_window_costs_nothing_and_enters_nothing()
    {
        OpenWindow(keys: 9);
        Game.Type(Engine.Key.Escape);
        // Leaves time for an entry into the machine that was wrongly begun to show itself.
        Game.Wait(3);
        Assert.Equal((9, false, true), (Keys._keys, Game.Record.OwnsMachine(MACHINE), UiManager.IsInLobby()));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 0.5 + 2 * 0.3 + 0.7)]
    public void Flying_keys_call_back_when_the_last_has_landed_even_with_the_counter_hidden(int count, double seconds)
    {
        // Of three keys the last sets out two intervals after the delay, and flies for 0.7 seconds.
        var began = Engine.Time.Now;
        var ended = -1.0;
        // The callback must not hang on the counter being active.
        KeyManagerUI.instance!.Node.Active = false;
        KeyManagerUI.instance.AnimateKeys(Vector3.Zero, new Vector3(900, 700, 0), count, delay: 0.5f,
            done: () => ended = Engine.Time.Now);
        Game.Until(() => ended >= 0);
        // For three keys 0.5 + 2 × 0.3 + 0.7 = 1.8 seconds; with none, the callback is due at
        // once. The upper margin is wider, as the end is noticed only when a frame runs.
        Assert.InRange(ended - began, seconds - 0.01, seconds + 0.15);
    }

    // The machine is the player's from the start; once taken away, it costs five keys.
    private KeyWindow OpenWindow(int keys)
    {
        // Ownership and keys are changed before the tags are reset, so that the lobby's tile is
        // rebuilt from the new state before it is clicked.
        Game.Record.unlockedMachines.RemoveWhere(id => Themes.Same(id, MACHINE));
        Keys.SetKeys(keys, updateView: true);
        UILobby.instance!.ResetTags(forceResetData: true);
        Game.Until(UiManager.IsInLobby);
        Game.Wait(1);
        Game.Click(Game.Tile(MACHINE).Node);
        return Game.Window<KeyWindow>();
    }
}
