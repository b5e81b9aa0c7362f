/*
 * Plays the gift inbox as a player sees it, from the arrival of a gift to its payment or refusal.
 * Gifts come from connecting, from the server's text list or from LayOutGift, and AskForGifts
 * fetches them without a restart. The tests then press buttons in the window and compare the
 * record, the coins shown and the gifts still held. The constructor sets HasBonuses before any
 * game starts, and tests that use the list also set the server's options before the start.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class InboxTests : PlayedTest
{
    public InboxTests() => Game.HasBonuses = true;

    [Fact]
    public void The_gift_for_connecting_comes_to_the_lobby_by_itself_and_is_paid_once()
    {
        Game.Start();
        // Or the login window would look for gifts as it closes.
        PromoManager._seenPromo = true;
        // Taken before the login, so that the bonus is the only difference allowed.
        var expected = Game.Record.numCoins + AccountRules.CONNECTION_BONUS;
        // the offer to connect
        Game.Click(980, 730);
        Game.FillIn(Game.Window<LoginWindow>(), "Pipwick", "reed-and-rush");
        Game.See("For joining Marsh Friends");
        Game.Click("TAKE");
        Game.Until(() => ShownCoins == expected);
        Game.UntilFree();
        Assert.False(LobbyBottomBar.instance!.Node.GetBelow<LobbyBottomBarButtonRotator>()!._facebookButton.Active);

        Game.ComeBackAfter(TimeSpan.FromHours(1));
        Game.Wait(3);
        // An hour later the same sum, the lobby and no waiting gift show that the bonus was not
        // given again.
        Assert.Equal((expected, true, 0),
            (Game.Record.numCoins, Game.IsInLobby, FreeGiftManager.instance!.GiftCount()));
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_servers_list_welcomes_everybody_gives_to_one_player_without_a_restart_and_names_a_bad_line()
    {
        List<string> complaints = [];
        var list = CopyGiftList();
        Game.ServerOptions.GivesListedGifts = true;
        Game.ServerOptions.Log = complaints.Add;
        Game.Launch();
        Game.See("Welcome to Quillmarsh!", seconds: 5);
        Game.Click("TAKE");
        Game.UntilFree();

        // A line holds id, player, prize, quantity and text, and the text may have a comma of its
        // own, as "Sorry, friend" does. The first line names this player by guid, the second
        // somebody else, and the third a prize that does not exist.
        File.AppendAllLines(list,
            [$"sorry, {Game.Record.guid}, keys, 2, Sorry, friend", "other, somebody, coins, 5, Not yours",
                "odd, all, frogs, 5, Croak"]);
        Game.AskForGifts();
        Game.See("Sorry, friend");
        Game.See("2 keys");
        // The welcome was taken and must not return, though its line is still in the list.
        Assert.Equal(["sorry"], FreeGiftManager.instance!._freeGifts.Keys);
        Assert.Contains(complaints, line => line.Contains("\"odd\""));

        // "sorry" was seen but not taken, so it has to be offered again.
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        Game.See("Sorry, friend");
        Assert.Equal("sorry", FreeGiftManager.instance.GetFirstFreeGift()!.giftGuid);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_listed_gift_finds_its_player_by_his_name()
    {
        // The list says "pipwick" and the login "Pipwick", so the case of letters must not matter.
        // Writing the whole file anew also removes the welcome, which would come first.
        File.WriteAllLines(CopyGiftList(),
            ["mine, pipwick, coins, 5, For Pipwick", "other, Tansy, coins, 5, For Tansy"]);
        Game.ServerOptions.GivesListedGifts = true;
        Game.Start();
        Game.LogIn("Pipwick");
        Game.AskForGifts();
        Game.See("For Pipwick");
        Assert.DoesNotContain("other", FreeGiftManager.instance!._freeGifts.Keys);
    }

    [Fact]
    public void In_Pellham_it_stays_until_all_is_taken_and_the_coins_count_into_the_balance()
    {
        Game.ChooseEdition(GameGeneration.Pellham);
        Game.Start();
        // Only the 7000 coins count here, since the other gift is experience.
        var expected = Game.Record.numCoins + 7000;
        Game.LayOutGift("coins", TreasurePrizeType.CoinVariableAmount, 7000);
        Game.LayOutGift("stars", TreasurePrizeType.ExperienceVariableAmount, 1);
        Game.AskForGifts();
        var inbox = Game.Window<GiftBoxWindow>();
        // Escape must leave the very same window open while gifts remain.
        Game.Type(Key.Escape);
        Game.Wait(1);
        Assert.Same(inbox, UiManager.instance._currentFullScreenWindow);
        Assert.False(inbox._closeButton!.Active);

        inbox.CollectAll();
        Game.UntilFree();
        // The shown balance may take a while to count up, so it gets ten seconds.
        Game.Until(() => ShownCoins == expected, seconds: 10);
        Assert.Equal(expected, Game.Record.numCoins);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_gift_that_cannot_be_paid_stays_unclaimed_and_does_not_hold_the_player()
    {
        Game.Start();
        Game.LayOutGift("bet", TreasurePrizeType.MaxBet, 1);
        Game.AskForGifts();
        Game.Click("TAKE");
        Game.See("Oops, we don't support MaxBet gifts. "
            + "This is either a bug, or you need to update Quillmarsh to the latest version.");
        Game.Click("OK");
        Game.Window<GiftBoxWindow>();
        // The message has covered the top bar, which this window keeps in front.
        Assert.Equal("FSW", LobbyTopBar.instance.Node.Require<SortGroup>().SortingLayer);
        Game.Type(Key.Escape);
        Game.Wait(3);
        // After three seconds the lobby is still free, so the inbox has not forced itself open
        // again, and the gift is kept on both sides.
        Assert.Equal((true, 1, 0L),
            (Game.IsInLobby, FreeGiftManager.instance!.GiftCount(), Game.OnServer("SELECT claimed FROM gifts")));

        // the inbox on the top bar, which stays in front but sleeps
        var buttons = PlayedGame.ButtonsInReach(LobbyTopBar.instance.Node);
        Game.Click(1258, 32);
        Game.Window<GiftBoxWindow>().Hide();
        // Hide has only begun to close the window, so the bar's buttons must still be asleep. They
        // were gathered before the inbox opened, which lets the same ones be checked again once it
        // has gone.
        Assert.DoesNotContain(buttons, button => button.Interactable);
        Game.UntilFree();
        Assert.All(buttons, button => Assert.True(button.AcceptsInput));
    }

    // Lets the server read a list of gifts that the test may change, and answers where that is.
    private string CopyGiftList()
    {
        // The copy lies beside this server's data file, so changing it leaves the shipped list
        // alone.
        var folder = Path.Combine(Path.GetDirectoryName(Game.ServerOptions.DataFile)!, "own");
        return Path.Combine(Game.ServerOptions.CopyContentTo(folder), "gifts.txt");
    }
}
