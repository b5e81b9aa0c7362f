/*
 * Visits the offers in two games. The first shows one promotion after another, buys from the last,
 * comes back on later days for the streak and answers the question about push messages. The second
 * breaks the piggy bank open from the lobby and finds it again on a machine. UntilFree stands
 * between the windows, so that one is gone before the next is asked for.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class OfferPictureTests
{
    [Fact]
    public void Every_promotion_and_the_streak_are_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.StartWithOffers();
        game.Window<FullScreenPromo>().Hide();
        game.UntilFree();
        // Those that have a window of their own; the one from which we buy below comes last.
        var promos = PromoManager.instance!.GetFullPromoList()
            .Where(info => info._id == info._url)
            .OrderBy(info => info._id == "offer-seven-days");
        foreach (var info in promos)
        {
            UiManager.instance.ShowPromoPopup(
                new Promo(info), onCloseCallback: null, refer: "test", clickedObject: null);
            var window = game.Offer(info._id!);
            game.Wait(0.8);
            game.Picture(info._id == "offer-lantern-sale" ? "promo" : info._id!);
            // Leaves the loop before Hide, because the purchase below needs this window open.
            if (info._id == "offer-seven-days")
                break;
            window.Hide();
            game.UntilFree();
        }
        game.Click("$2.99");
        game.Click("PLAY ON");
        // Without promotions, no offer gets in front of the streak window when the player comes
        // back.
        game.ServerOptions.SendsPromotions = false;
        // Two days in a row, then one is missed.
        foreach (var days in (int[])[1, 1, 2])
        {
            game.ComeBackAfter(TimeSpan.FromDays(days));
            game.Window<DailyStreakReward>();
            game.Wait(1);
            // The names are the same in each round, so the pictures that remain are those after
            // the missed day.
            game.Picture("streak");
            game.Click("COLLECT");
            game.Wait(0.4);
            game.Picture("streak-collected");
            game.UntilFree();
        }
        IncentivizedPush.Show(Assets.Load<Template>("push-permission")!);
        game.Window<IncentivizedPushWindow>();
        game.Picture("push-permission");
        game.Click("YES, PLEASE");
        game.UntilFree();
        Assert.Equal(IncentivizedPush.IncentivizedPushStatus.Yes, DataPersister.instance._log!.incPuStatus);
        game.AssertNoErrors();
    }

    [Fact]
    public void The_piggy_bank_is_on_both_bars_and_is_broken_open()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true };
        game.StartWithOffers("offer-lantern-sale");
        game.Offer("offer-lantern-sale").Hide();
        game.UntilFree();
        // Fills the bank directly, without the play that it would take.
        game.Record.piggyBankTotal = 1_860_000;
        game.Wait(1);
        game.Picture("lobby-offers");
        // The piggy bank on the lobby's bottom bar.
        game.Click(1310, 724 + Stage.Margin.Y);
        game.Window<PiggyBankWindow>();
        game.Wait(1);
        game.Picture("piggy");
        game.Click("OPEN $0.99");
        game.Until(() => game.Record.piggyBankBreaks == 1);
        // The moments follow each other by 0.3 seconds, so the pictures show the breaking at about
        // 0.3, 0.6 and 0.9 seconds after it was counted.
        foreach (var moment in (string[])["swing", "hit", "shower"])
        {
            game.Wait(0.3);
            game.Picture("piggy-" + moment);
        }
        game.Click("PLAY ON");
        game.UntilFree();
        game.EnterByCard("halvenrun");
        game.Wait(1);
        game.Picture("machine-piggy");
        // The one on the machine's top bar.
        game.Click(1050, 32 - Stage.Margin.Y);
        game.Window<PiggyBankWindow>();
        game.AssertNoErrors();
    }
}
