using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A player leaves his game open at two computers and goes on at one or the other.</summary>
public sealed class TwoOpenGamesTests : PlayedTest
{
    private const double PRIZE = 200_000_000;

    // machine, minutes, least bet, coin pool, experience pool, level, ante, gems, big-win points, jackpot, name
    // 1x is the machine's middle bet. Alone in the round, the player takes a fifth of the pool.
    private const string ROUNDS = "halvenrun, 30, 1x, 1000000000, 0, 1, 0, 0, 0, no, Regatta";

    private static readonly string[] KINDS =
        ["tournament", "jackpot", "gift", "offer", "purchase", "daily bonus", "level gift"];

    private static readonly string[] YES = ["PLAY HERE", "COLLECT", "TAKE", "TAKE IT", "SPIN", "OK", "CONTINUE"];

    public static IEnumerable<object[]> Cases =>
        from kind in KINDS
        from edition in Enum.GetValues<GameGeneration>()
        where kind != "level gift" || edition != GameGeneration.Moonbrook
        select new object[] { kind, edition };

    [Theory]
    [MemberData(nameof(Cases))]
    public void What_waits_at_one_computer_and_is_taken_at_the_other_is_paid_once(string kind, GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Prepare(kind);
        var before = Game.Record.numCoins;
        Earn(kind);

        Game.SitDownAt("second");
        Game.Start();
        LogIn();
        Take(kind);
        var coins = Game.Record.numCoins;
        Assert.True(coins > before, $"nothing came: {coins}");
        // By then the record has forgotten what it has claimed.
        Game.Wait(310);
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.Wait(2);

        foreach (var computer in new[] { "first", "second", "first" })
        {
            Game.SitDownAt(computer);
            // The game learns at its next save that another one has been played.
            DataPersister.instance.SaveData(forceUploadSave: true);
            Take(kind);
            // A jackpot is collected by a spin, which costs its bet.
            Assert.Equal(coins, Game.Record.numCoins, tolerance: kind == "jackpot" ? 1_000_000 : 0.5);
        }
    }

    private void Prepare(string kind)
    {
        Game.AnnounceTournaments(kind switch
        {
            "tournament" => ROUNDS,
            "jackpot" => $"halvenrun, 5000000, 1, {PRIZE}, 0, 1, 0, 0, 0, yes, Hoard",
            _ => "",
        });
        if (kind == "offer")
        {
            Game.KeepOffers(["offer-marsh-gift"]);
            Game.ServerOptions.SendsPromotions = true;
        }
        Game.StartAsRegular();
        LogIn();
        // Nothing pops up on a first visit.
        Game.Record.numSessions = 2;
        Game.HasBonuses = true;
        Game.ComeBackAfter(TimeSpan.FromHours(1));
        if (kind != "offer")
            TakeWhatComes();
    }

    /// <summary>Lets a prize wait, and leaves the player in front of a window that holds it back.</summary>
    private void Earn(string kind)
    {
        switch (kind)
        {
            case "tournament":
                Game.EnterTournament("halvenrun");
                Game.Force(ForcedWinType.Win);
                Game.PlaySpin();
                Game.Wait(5);
                UiManager.instance.OptionsButtonPressed();
                Game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
                break;
            case "jackpot":
                Game.EnterTournament("halvenrun");
                Game.Force(ForcedWinType.NoWin);
                Game.PlaySpin();
                Assert.True(Game.ForceJackpot());
                Game.Until(TournamentDataManager.instance!.IsProgressiveWinner);
                Game.Type(Key.Escape);
                break;
            case "gift":
                UiManager.instance.OptionsButtonPressed();
                Game.LayOutGift("a-gift", TreasurePrizeType.CoinVariableAmount, (ulong)PRIZE);
                Game.AskForGifts();
                break;
            case "offer":
                Game.Until(() => PromoManager.instance!._promos.Count > 0);
                break;
            case "purchase":
                Game.ServerOptions.Faults.Path = PlayedGame.RECEIPT_CHECK;
                Game.ServerOptions.Faults.Unavailable = true;
                Game.Click(LobbyTopBar.instance!._addCreditsButton!);
                Game.Window<IAPScreen>().Node.GetBelow<StoreCard>()!._button.Click();
                Game.Wait(40);
                Game.ServerOptions.Faults.Unavailable = false;
                break;
            case "daily bonus":
                Game.HasDailyBonus = true;
                Game.SkipTime(TimeSpan.FromDays(1));
                break;
            default:
                UiManager.instance.OptionsButtonPressed();
                Game.Record.lastMysteryGiftLevel = 5;
                DataPersister.instance.SaveData(forceUploadSave: true);
                break;
        }
        Game.Wait(8);
    }

    private void Take(string kind)
    {
        TakeWhatComes();
        if (kind != "jackpot")
            return;
        Game.EnterTournament("halvenrun");
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.Wait(5);
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.GoBack();
    }

    private void LogIn()
    {
        Game.Until(() => Game.IsInLobby);
        SocialNetworkFacebook.FacebookLogin(onConnected: null, onError: null, requirePublish: false);
        Game.FillIn(Game.Window<LoginWindow>(), "Puddlewick", "reed-and-rush");
        Game.Until(() => Game.Log.Exists(line => line.Contains("OnFbConnected")));
    }

    /// <summary>Says yes to all that comes, and takes the game that the server has.</summary>
    private void TakeWhatComes()
    {
        for (var second = 0; second < 30; second++)
        {
            Game.Wait(1);
            if (UiManager.instance._currentFullScreenWindow is not FullScreenWindow window
                || !window.CanHide(overrideAdvance: true))
                continue;
            if (window is CloudSyncDialog choice)
                Game.Click(choice._card2!.Node.GetBelow<Button>()!.Node);
            else if (window.Node.GetAllBelow<Label>().Find(label => YES.Contains(label.Text)) is { } button)
                Game.Click(button.Node);
            else
                Game.Type(Key.Escape);
        }
    }
}
