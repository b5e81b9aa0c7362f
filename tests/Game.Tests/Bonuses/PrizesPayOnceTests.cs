using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

/// <summary>Whatever happens around the press that takes a free prize, nothing is lost and nothing doubled.</summary>
public sealed class PrizesPayOnceTests : IDisposable
{
    private static readonly Dictionary<string, (string Button, Goods Goods)> PRIZES = new()
    {
        ["wheel"] = ("COLLECT", new(Coins: 60_000)),
        ["timed bonus"] = ("COLLECT", new(Coins: 5_000)),
        ["gifts"] = ("TAKE ALL", new(Coins: 700, Experience: 3, Points: 5, Keys: 2)),
        ["mystery gift"] = ("COLLECT", new(Coins: 15_000)),
        ["winner bonus"] = ("COLLECT", new(Coins: 15_000)),
        ["rating"] = ("SEND", new(Coins: 25_000)),
    };

    private PlayedGame _game = null!;

    public enum Trouble
    {
        PressedTwice,
        ClosedMidway,
        AnswerLost,
        AnswerLate,

        // With these, the run ends before the prize is seen to arrive.
        EndedBeforePress,
        EndedAtOnce,
        EndedInFlight,
        EndedUnsaved,
    }

    // Only gifts have a request of their own.
    public static IEnumerable<object[]> Cases => from kind in PRIZES.Keys
                                                 from trouble in Enum.GetValues<Trouble>()
                                                 where kind == "gifts" || trouble != Trouble.AnswerLate
                                                 select new object[] { kind, trouble };

    private Faults Faults => _game.ServerOptions.Faults;

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_prize_arrives_once(string kind, Trouble trouble)
    {
        _game = new PlayedGame { HasBonuses = true, HasDailyBonus = kind == "wheel" };
        _game.Start();
        var expected = Holdings() + PRIZES[kind].Goods;
        Earn(kind);
        var button = Offer(kind)!;
        Press(button, trouble);
        var goesOn = trouble < Trouble.EndedBeforePress;
        if (goesOn)
        {
            _game.Wait(6);
            Assert.Equal(expected, Holdings());
            Assert.Equal(expected.Coins, CreditBalance.instanceTotalCredits!._displayedCredits);
        }

        // Only what was saved by now outlasts the run.
        DataPersister.instance._allowSaves = false;
        _game.ComeBackAfter(TimeSpan.FromMinutes(1));
        _game.Wait(2);
        // A prize that was not taken is offered again.
        Offer(kind)?.Click();
        _game.Wait(3);
        Assert.Equal(expected, Holdings());
        Assert.Equal(0L, _game.OnServer("SELECT count(*) FROM gifts WHERE claimed = 0"));
        _game.AssertNoErrors();
    }

    private void Earn(string kind)
    {
        var record = _game.Record;
        switch (kind)
        {
            case "wheel":
                // Slices of 9 and 3 times the plain 20,000, and their weights. Below level 5 nobody wins the first.
                TuningDataManager._data!._dailyWheelData = "9,3\n1,1\n5,0";
                // On the first visit there is no wheel yet.
                record.numSessions = 2;
                break;
            case "timed bonus":
                record.bct = _game.UtcNow.AddMinutes(-1);
                break;
            case "gifts":
                _game.LayOutGift("coins", TreasurePrizeType.CoinVariableAmount, 700);
                _game.LayOutGift("stars", TreasurePrizeType.ExperienceVariableAmount, 3);
                _game.LayOutGift("points", TreasurePrizeType.VIPPoints, 5);
                _game.LayOutGift("keys", TreasurePrizeType.Key, 2);
                _game.AskForGifts();
                break;
            case "mystery gift":
                record.xpLevel = 6;
                break;
            case "winner bonus":
                // Two goals are passed, and the round has used up its spins.
                record.winnerBonusLevel = 3;
                record.winnerBonusSpins = 100;
                WinnerBonusModel.UpdateWinnerBonus(coinAmount: 0);
                break;
            case "rating":
                record.xpLevel = 15;
                // No mystery gift comes in between.
                record.lastMysteryGiftLevel = 15;
                break;
        }
        DataPersister.instance.SaveData();
        PromoManager.instance!.TryShowingLobbyPopUps();
    }

    // The button that takes the prize, if the game has one to give.
    private SpriteButton? Offer(string kind)
    {
        if (kind == "timed bonus" && Bonus.instance!._IsBonusReady)
            UiManager.instance.ShowCollectChestWindow();
        if (kind == "rating" && ReviewScreen.ShouldShowPopUpReviewScreen())
            UiManager.instance.ShowReviewScreen(popUpReview: true, delay: 0);
        _game.Wait(1);
        if (_game.IsInLobby)
            return null;
        if (kind == "wheel")
            _game.SpinDailyWheel();
        if (kind == "rating")
            _game.Window<ReviewScreen>().StarClick(2);
        return _game.See(PRIZES[kind].Button).Node.Parent!.Get<SpriteButton>();
    }

    private void Press(SpriteButton button, Trouble trouble)
    {
        var window = _game.Window<FullScreenWindow>();
        Faults.Path = trouble == Trouble.AnswerLate ? "/gifts" : "/";
        Faults.BrokenJson = trouble == Trouble.AnswerLost;
        // The server waits in real time, and the game's frames go on without its answer.
        Faults.Delay = trouble == Trouble.AnswerLate ? TimeSpan.FromMilliseconds(200) : default;
        DataPersister.instance._allowSaves = trouble != Trouble.EndedUnsaved;
        if (trouble != Trouble.EndedBeforePress)
            button.Click();
        if (trouble == Trouble.PressedTwice)
            for (var frame = 0; frame < 60 && button.Exists(); frame++)
            {
                button.Click();
                _game.Wait();
            }
        var seconds = trouble switch
        {
            Trouble.ClosedMidway => 0.1,
            Trouble.EndedInFlight or Trouble.EndedUnsaved => 0.5,
            Trouble.AnswerLost => 3,
            Trouble.AnswerLate => 20,
            _ => 0,
        };
        _game.Wait(seconds);
        if (trouble == Trouble.ClosedMidway)
            window.HideImmediately();
        Faults.BrokenJson = false;
        Faults.Delay = default;
    }

    private Goods Holdings() =>
        new(_game.Record.numCoins, _game.Record.xpAmount, _game.Record.vipPoints, _game.Record.keyCount);

    private sealed record Goods(double Coins = 0, double Experience = 0, double Points = 0, double Keys = 0)
    {
        public static Goods operator +(Goods a, Goods b) =>
            new(a.Coins + b.Coins, a.Experience + b.Experience, a.Points + b.Points, a.Keys + b.Keys);
    }
}
