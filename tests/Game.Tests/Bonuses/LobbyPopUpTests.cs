using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

// Options and VIP ladder stand in for the windows, since only their order matters here.
// Gifts, winner bonus and rating have a window only where a test gives them one: PlayedGame takes theirs away.
public sealed class LobbyPopUpTests : IDisposable
{
    private readonly PlayedGame _game = new() { HasDailyBonus = true, HasDailyChest = true };

    public LobbyPopUpTests()
    {
        _game.Start();
        _game.Wait(3);
    }

    private static PrefabFootprintConfig Footprint => GameSettings.instance._footprint!;

    private static iWindow? Window => UiManager.instance._currentFullScreenWindow;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void They_wait_for_the_lobby_and_come_one_after_the_other_in_their_order()
    {
        _game.Enter("halvenrun");
        Footprint.dailyStreakReward = Footprint.options;
        Footprint.giftBox = Footprint.vipMain;
        var over = Streak(daysAgo: 3);
        var due = Streak(daysAgo: 1);
        // The last of its three prizes was taken.
        over.lastClaimedDate = over.startDate.AddDays(2);
        _game.Record.consecPromoInfo = [over, due];
        var gift = SendGift();
        var noneLeft = 0;
        PromoManager._onPromoWindowClosed += _ => noneLeft++;
        PromoManager.instance!.TryShowingLobbyPopUps();
        _game.Wait(1);
        Assert.Null(Window);

        UiManager.instance.ShowLobby();
        // The stand-ins take no prizes, so the test does.
        CloseNext<OptionsScreen>(() => due.lastClaimedDate = WallClock.UtcNow);
        CloseNext<DailyHourlyWindow>(() => Assert.Equal([due], _game.Record.consecPromoInfo));
        CloseNext<VipMainWindow>(() => gift.claimed = true);
        Assert.Equal(1, noneLeft);
        _game.Wait(2);
        Assert.True(UiManager.IsInLobby());
    }

    [Fact]
    public void What_has_no_window_holds_up_nothing_and_is_not_lost()
    {
        UiManager.instance._footprint.dailyStreakReward = "";
        _game.Record.consecPromoInfo = [Streak(daysAgo: 1)];
        // The daily bonus and promotions stay away on a first visit.
        _game.Record.numSessions = 2;
        SendGift();
        var noneLeft = false;
        PromoManager._onPromoWindowClosed += _ => noneLeft = true;

        PromoManager.instance!.TryShowingLobbyPopUps();
        CloseNext<DailyHourlyWindow>(() => Assert.False(noneLeft));
        Assert.True(noneLeft);
        Assert.Single(_game.Record.consecPromoInfo);
        Assert.Single(FreeGiftManager.instance!._freeGifts);
    }

    [Fact]
    public void The_winner_bonus_pays_for_the_goals_of_a_round_but_only_where_it_has_a_window()
    {
        GameSettings.instance._asset._useWinnerBonus._value = true;
        // Each line: the coins that must be passed, the reward, the spins. A passed goal uses up its coins.
        TuningDataManager._data!._winnerBonusData = "1000,500,2\n3000,800,2\n9000,2000,2";
        PlayRound(5000);
        Assert.False(WinnerBonusView._gotReward);

        Footprint.winnerBonusWindow = Footprint.options;
        PlayRound(500);
        Assert.False(WinnerBonusView._gotReward);
        PlayRound(2001);
        PromoManager.instance!.TryShowingLobbyPopUps();
        CloseNext<OptionsScreen>(() => Assert.Equal(1300, WinnerBonusModel.GiveRewardAndReset()));
        Assert.True(UiManager.IsInLobby());
    }

    [Fact]
    public void No_mystery_gift_or_rating_is_asked_for_where_it_has_no_window()
    {
        GameSettings.instance._asset._useMysteryGift._value = true;
        // Level 15 brings the next gift, and is the first to be asked for a rating.
        _game.Record.xpLevel = 15;
        _game.Record.lastMysteryGiftLevel = 10;
        Assert.Equal((false, false), Due());
        Footprint.mysteryGiftWindow = Footprint.options;
        Footprint.rateUs = Footprint.options;
        Assert.Equal((true, true), Due());
        _game.Record.xpLevel = 14;
        Assert.Equal((false, false), Due());

        static (bool, bool) Due() => (MysteryGiftWindow.WillShow(), ReviewScreen.ShouldShowPopUpReviewScreen());
    }

    private static void PlayRound(double coinsEachSpin)
    {
        for (var spin = 0; spin < 2; spin++)
        {
            WinnerBonusModel.IncreaseWinnerBonusSpins();
            WinnerBonusModel.UpdateWinnerBonus(coinsEachSpin);
        }
    }

    private static ConsecPromoInfo Streak(int daysAgo) =>
        new() { startDate = WallClock.UtcNow.AddDays(-daysAgo), dailyPrizes = [new(), new(), new()] };

    private static Protocol.FreeGifts SendGift()
    {
        var gift = new Protocol.FreeGifts { giftGuid = "gift", prizeId = (int)TreasurePrizeType.CoinVariableAmount };
        FreeGiftManager.instance!.GiftsReceived(new() { freeGifts = [gift] });
        return gift;
    }

    private void CloseNext<T>(Action meanwhile) where T : FullScreenWindow
    {
        _game.Until(() => Window is FullScreenWindow next
            && next.CanHide(overrideAdvance: true)
            && !UiManager.instance._inStateTransition, seconds: 5);
        var window = Assert.IsType<T>(Assert.Single(FullScreenWindow._windows));
        meanwhile();
        _game.Type(Key.Escape);
        _game.Until(() => !window.Exists(), seconds: 5);
    }
}
