/*
 * Checks that the help shown on entering a machine gives back what it borrows: the reel symbols it
 * lifts out, the bet button it brings to the front, and the backdrop. Each test enters a machine
 * with help switched on, ends the help in some way, and then looks at the scene or plays on. Waits
 * matter here, since places and layers are compared only after the closing has run its course.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class HelpTests : PlayedTest
{
    public HelpTests()
    {
        Game.HasHelp = true;
        Game.Start();
    }

    private static ReelSymbol[] Cells => [.. ReelManagerView.instance!._reels.SelectMany(reel => reel._symbolsVisible)];

    /// <summary>
    /// Ends the help in three ways: by a spin, by a click, or by the back key with a paytable
    /// opened on top. The short wait ends it soon after it opens, the long one later.
    /// </summary>
    [Theory]
    [InlineData("spin", 0.2)]
    [InlineData("spin", 2)]
    [InlineData("click", 0.2)]
    [InlineData("paytable", 2)]
    public void However_the_help_ends_its_symbols_are_back_in_their_reels(string end, double after)
    {
        Game.Click(Game.Tile("halvenrun").Node);
        Game.Until(() => Machine._themeLoaded);
        // Has to be recorded before the help takes symbols out, as these values are what the end
        // is compared with.
        var homes = Cells.ToDictionary(cell => cell, cell => (cell.Node.Parent, cell.Node.Layer, cell.Node.LocalScale));
        Game.Window<MachineSymbolTutorial>();
        Game.Wait(after);
        // A symbol in its reel has a Mask above it, so one without has been lifted out.
        var liftedOut = Cells.Where(cell => cell.Node.GetAbove<Mask>() == null);
        Assert.Equal([SymbolValue.Mid7, SymbolValue.Hi_Wild, SymbolValue.Hi_Scatter],
            liftedOut.Select(cell => cell._SymbolValue));

        if (end == "spin")
            Game.PlaySpin();
        else if (end == "click")
            Game.Click(683, 300);
        else
        {
            Game.Type(Key.Escape);
            UiManager.instance.ShowPaytable(PaytablePage.Layout.None, numPageSkips: 0, themeStart: false);
            Game.Window<Paytable>().Hide();
        }
        Game.UntilFree();
        Game.Wait(0.5);

        Assert.All(homes,
            home => Assert.Equal(home.Value, (home.Key.Node.Parent, home.Key.Node.Layer, home.Key.Node.LocalScale)));
        Assert.False(UiManager.instance.IsBackdropVisible);
        Game.PlaySpin();
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_bet_stays_bright_until_a_click_on_it_closes_the_help()
    {
        Game.Click(Game.Tile("halvenrun").Node);
        Game.Window<MachineSymbolTutorial>();
        var minus = Machine._uiManagerSlotMachine!._betMinus!.Node;
        var place = Model._currentBetAmountIndex;
        // The layer of the windows, in front of what darkens the machine.
        Assert.Equal("FSW", minus.GetAbove<SortGroup>()!.SortingLayer);

        // This click only closes the help: the bet index stays and the button returns to its
        // layer. The same click afterwards lowers the index by one.
        Game.Click(minus);
        Game.UntilFree();
        Game.Wait(0.5);
        Assert.Equal(("Default", place), (minus.GetAbove<SortGroup>()!.SortingLayer, Model._currentBetAmountIndex));
        Game.Click(minus);
        Assert.Equal(place - 1, Model._currentBetAmountIndex);
    }

    [Fact]
    public void A_theme_may_show_its_paytable_after_the_help()
    {
        // Set on the template before the tile is clicked, so that the machine is entered with it.
        Assets.Load<Template>("slot machine - halvenrun")!.Get<SlotMachineThemeConfig>()!._showPaytableOnStart = true;
        Game.Click(Game.Tile("halvenrun").Node);
        Game.Window<MachineSymbolTutorial>().Hide();

        Assert.True(Game.Window<Paytable>()._themeStart);
        // A window that waits for the machine's buttons hurries a running spin, and must not start one here.
        Assert.Equal(0, Game.Record.totalCoinsBet);
    }

    [Fact]
    public void Help_that_comes_after_its_machine_has_been_left_leaves_the_lobby_free()
    {
        Game.Enter("halvenrun");
        Game.Window<MachineSymbolTutorial>().HideImmediately();
        Game.Wait(0.5);
        Game.GoBack();

        // Asks for the help by hand once the lobby is back, as a late call would. No window and no
        // backdrop may come of it.
        UiManager.instance.TryShowEnteringHelp();
        Game.Wait(1);

        Assert.True(Game.IsInLobby && !UiManager.instance.IsBackdropVisible && FullScreenWindow._windows.Count == 0);
    }
}
