/*
 * Opens the bet list of a running machine by clicks at screen positions and checks which bet is
 * set, which entry is ticked and whether the list closes. The constructor enters the machine,
 * TapBet opens the list, and Choose clicks an entry. Both helpers wait afterwards, so that the
 * assertions see the list settled.
 */
namespace Quillmarsh.Game.Tests;

public sealed class BetListTests : PlayedTest
{
    public BetListTests()
    {
        Game.Start();
        Game.Enter("halvenrun");
    }

    private static BetDropdownControl List => UiManager.instance._slotMachineUi!.Node.GetBelow<BetDropdownControl>()!;

    private static List<BetDropdownEntry> Entries => List.Node.GetAllBelow<BetDropdownEntry>();

    /// <summary>
    /// Single throws unless exactly one entry is ticked, so reading this also checks that no second
    /// tick is left.
    /// </summary>
    private static string Ticked => Entries.Single(entry => entry._ticked.Active)._text.Text;

    [Fact]
    public void A_choice_sets_the_bet_and_the_ticked_one_changes_nothing()
    {
        TapBet();
        Assert.Equal(["1,000", "800", "500", "300", "200", "100"], Entries.Select(entry => entry._text.Text));
        Choose("300");
        Assert.Equal((true, "300"), (List._shown, Ticked));

        Choose("800");
        Assert.Equal((false, 800, 800),
            (List._mainPanel.Active, Model._currentBetAmount, CreditBalance.instanceBetAmount!.GetCredits()));
        TapBet();
        Assert.Equal("800", Ticked);
    }

    // On the bet, on the message line and on the spin button.
    [Theory]
    [InlineData(184, 732)]
    [InlineData(683, 690)]
    [InlineData(1266, 670)]
    public void After_any_close_the_next_tap_opens_it(float x, float y)
    {
        TapBet();
        Game.Click(x, y);
        // Rest is awaited along with the closed panel, because a click on the spin button can set
        // the reels turning.
        Game.TapUntil(() => Game.IsMachineAtRest && !List._mainPanel.Active, 60);
        TapBet();
        Assert.True(List._shown && List._mainPanel.Active);
    }

    [Fact]
    public void A_table_that_is_too_long_scrolls_to_the_chosen_bet_and_free_spins_keep_it()
    {
        // Gives bets from 100 to 1,400. With the highest on top, 1,400 to 900 are in sight and 400
        // lies below them.
        Model._betAmounts = [.. Enumerable.Range(1, 14).Select(step => step * 100.0)];
        TapBet();
        // Six bets are in sight, at first the highest: only a scrolled list offers this one.
        Choose("400");
        Assert.Equal((false, 400), (List._shown, Model._currentBetAmount));

        TapBet();
        // Set while the list is already open, so the refusal has to happen at the choice itself:
        // the list closes, the bet stays 400.
        Model._numFreeSpins = 3;
        Choose("500");
        Assert.Equal((false, 400), (List._shown, Model._currentBetAmount));
    }

    [Fact]
    public void The_back_key_closes_the_list_and_not_the_machine()
    {
        TapBet();
        Game.Type(Engine.Key.Escape);
        Game.Wait(1);
        Assert.Equal((false, true), (List._shown, Game.IsMachineAtRest));
    }

    private void TapBet()
    {
        Game.Click(184, 732);
        Game.Wait(0.5);
    }

    private void Choose(string amount)
    {
        Game.Click(Entries.Single(entry => entry._text.Text == amount).Node);
        Game.Wait(0.6);
    }
}
