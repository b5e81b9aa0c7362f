/*
 * Checks the lobby's offers and hints: the bonus bar, the ways to earn coins and the arrow to
 * further cards. Each test starts the game, moves its time on and reads the state of the nodes,
 * and most then click to see where an offer leads.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class LobbyOfferTests : PlayedTest
{
    [Fact]
    public void On_the_narrow_bar_the_countdown_takes_turns_with_the_offer_to_connect()
    {
        Game.Start(() => Assets.Load<PrefabFootprintConfig>("footprint")!.bottomBar = "bottom-bar-turns");
        var bonus = Bonus.instance!;
        // The countdown has five seconds, then the offer has six.
        Game.Until(() => bonus._fbConnectObject!.Active, 6);
        Game.Until(() => !bonus._fbConnectObject!.Active, 6.1);
        // The countdown's turn has just begun: after 4.8 of its five seconds the offer is still
        // away, and at 5.3 it is back and takes the click.
        Game.Wait(4.8);
        Assert.False(bonus._fbConnectObject!.Active);
        Game.Wait(0.5);
        Game.Click(bonus.Node);
        Game.Window<LoginWindow>();
        Game.AssertNoErrors();
    }

    [Fact]
    public void In_the_Pellham_look_the_timed_bonus_counts_on_its_button_in_five_steps()
    {
        Game.Start();
        GameSettings.instance._asset._generation = new(GameGeneration.Pellham);
        Game.PassTime(TimeSpan.FromHours(1));
        DailyHourlyGiftController.instance!.CollectBonuses();
        List<string> shown = [];
        for (var frame = 0; frame < 60; frame++)
        {
            shown.Add(Bonus.instance!._button._timerText.Text);
            Game.Wait();
        }
        // Many frames show the same text. Distinct keeps the first of each in order, which leaves
        // the start and five steps of 1,000.
        Assert.Equal(["0", "1,000", "2,000", "3,000", "4,000", "5,000"], shown.Distinct());
    }

    [Theory]
    [InlineData("CONNECT", typeof(LoginWindow))]
    [InlineData("RATE", typeof(ReviewScreen))]
    public void The_ways_to_earn_coins_are_stacked_and_lead_on(string button, Type window)
    {
        Game.HasBonuses = true;
        Game.Start();
        var offers = Assets.Load<Template>("earn-coins")!.Spawn().GetAllBelow<EarnCoinsOffer>();
        // The second offer stands 250 from the first, so they do not lie on each other.
        Assert.Equal([0, 250], offers.Select(offer => offer.Node.LocalPosition.Y));
        // Their buttons wake once the window stands.
        Assert.False(offers[1].Node.GetBelow<SpriteButton>()!.Enabled);
        Game.Click(button);
        Game.Until(() => window.IsInstanceOfType(UiManager.instance._currentFullScreenWindow), 5);
    }

    [Fact]
    public void The_arrow_at_the_edge_leads_to_the_last_cards_and_goes_there()
    {
        Game.Start();
        var hint = Game.Lobby.Node.GetBelow<LobbyMoreHint>()!;
        // An alpha of 1 means the arrow has fully appeared, and 0 that it has gone once the last
        // cards are reached.
        Game.Until(() => hint._hint.Alpha == 1, 5);
        Game.Click(1330, 372);
        Game.Until(() => hint._hint.Alpha == 0, 2);
    }
}
