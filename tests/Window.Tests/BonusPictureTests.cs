/*
 * Takes pictures of the bonuses that a player meets: the daily wheel, the gifts, the mystery gift
 * and the rating in the lobby, then the winner bonus and a new level at a machine. Both tests
 * start the game, write the state they need into its `Record`, then quit and start again, so that
 * the game comes up with that state. After that they go through the windows in the order in which
 * the game shows them, so a step can't be moved alone. The check for errors at the end covers the
 * whole walk.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class BonusPictureTests
{
    [Fact]
    public void The_lobby_has_its_wheel_gifts_and_rating()
    {
        using var game = new GameInWindow
        {
            DrawsOnlyPictures = true,
            MovesRealMouse = false,
            HasDailyBonus = true,
            HasBonuses = true,
        };
        game.AnnounceTournaments();
        game.Start();
        game.Record.xpLevel = 23;
        game.Record.lastMysteryGiftLevel = 20;
        game.Record.xpAmount = 1_600;
        game.Record.vipPoints = 700;
        // With yesterday as the last day played, today follows on the three days in a row.
        game.Record.lastDayPlayed = DailyGiftController.Today.AddDays(-1);
        game.Record.daysPlayedInARow = 3;
        game.Record.numSessions = 2;
        game.LayOutGift("a", TreasurePrizeType.CoinVariableAmount, 5_000, "from Pipwick");
        game.LayOutGift("b", TreasurePrizeType.ExperienceVariableAmount, 250, "for level 23");
        game.LayOutGift("c", TreasurePrizeType.VIPPoints, 20, "from the ferryman");
        game.LayOutGift("d", TreasurePrizeType.Key, 1, "from Fernlea");
        game.Quit();
        game.Start();
        game.See("Return Bonus");
        game.Wait(0.5);
        game.Picture("daily-wheel-multipliers");
        game.SpinDailyWheel();
        game.Wait(4);
        game.Picture("daily-wheel");
        game.Click("COLLECT");

        game.See("TAKE ALL");
        game.Picture("gifts");
        // Escape leaves the gifts untaken, so the box in the lobby offers `TAKE ALL` again below.
        // Opened once more after that, it has only `OK`, which gives the picture of the empty box.
        game.Type(Key.Escape);
        game.Wait(3);
        game.Picture("lobby-full");
        game.Click(World.Root.GetBelow<DailyGiftBoxButton>()!.Node);
        game.Click("TAKE ALL");
        game.Wait(0.5);
        game.Picture("gifts-taken");
        game.UntilFree();
        game.Click(World.Root.GetBelow<DailyGiftBoxButton>()!.Node);
        game.See("OK");
        game.Picture("gifts-empty");
        game.Click("OK");
        game.UntilFree();

        game.Click(World.Root.GetBelow<MysteryGiftButton>()!.Node);
        game.See("Mystery Gift");
        game.Wait(1);
        game.Picture("mystery-gift");
        game.Click("OK");
        game.UntilFree();

        game.Click(World.Root.GetBelow<ReviewButtonLobby>()!.Node);
        // The index counts from 0, so this is the fourth star.
        game.Click(game.Window<ReviewScreen>()._starImages[3].Node);
        game.Wait(0.5);
        game.Picture("rate");
        game.Click("SEND");
        game.Wait(0.8);
        game.Picture("rate-thanks");
        game.Click("LATER");
        game.UntilFree();
        game.PassTime(TimeSpan.FromDays(1));
        game.Wait(3);
        game.Picture("lobby-ready");
        // The window is spawned straight from its template, so the picture doesn't depend on a way
        // to it through the lobby.
        Assets.Load<Template>("earn-coins")!.Spawn();
        game.See("EARN EXTRA COINS");
        game.Picture("earn-coins");
        game.AssertNoErrors();
    }

    [Fact]
    public void A_machine_has_its_meter_and_its_rewards()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false, HasBonuses = true };
        game.AnnounceTournaments();
        // Halvenrun's round begins with the hour, as the test does; half a minute later its rivals have points.
        game.SkipTime(TimeSpan.FromSeconds(30));
        game.Start();
        game.Record.xpLevel = 24;
        game.Record.lastMysteryGiftLevel = 20;
        game.Record.numCoins = 1_284_500;
        game.Record.winnerBonusLevel = 4;
        game.Record.winnerBonusStartLevel = 4;
        game.Record.winnerBonusSpins = 37;
        game.Record.winnerBonusCoinsWon = 215_000;
        // Nothing asks for a rating of this version any more.
        game.Record.lastReviewAppVersion = AppVersion.buildDateInt;
        game.Quit();
        game.Start();
        game.EnterTournament("halvenrun");
        game.Wait(2);
        game.Picture("machine-full");
        game.Click(WinnerBonusView.instance!.Node);
        game.Wait(0.5);
        game.Picture("winner-bonus-info");

        // Raises the coins won from 215,000 to 250,000, and the forced win then leads to the
        // picture of the goal.
        game.Record.winnerBonusCoinsWon = 250_000;
        game.Force(ForcedWinType.Win);
        game.PlaySpin();
        game.Wait(1);
        game.Picture("winner-bonus-goal");
        // One spin of the winner bonus is left, and below the experience is set to the amount for
        // the next level. The single spin that follows therefore ends the bonus and also raises
        // level 24 to 25. The slider, the winner bonus and the mystery gift then come one after
        // the other.
        WinnerBonusModel.SetWinnerBonusSpinsToOne();
        var footprint = GameSettings.instance._footprint!;
        // The slider comes at every level, even where a greater bet would bring gift boxes.
        footprint.levelUp = "level-up-slider";
        footprint.levelUpSlider = "level-up-slider";
        game.Record.xpAmount = Brain.instance._xp!._nextExpAmount;
        game.Force(ForcedWinType.Win);
        game.PressSpin();
        game.Until(() => LevelUpAnimationBase._shown);
        game.Wait(1);
        game.Picture("level-up-slider");
        game.See("WINNER BONUS");
        game.Wait(3);
        game.Picture("winner-bonus");
        game.Click("COLLECT");
        game.See("LEVEL 25. Mystery Gift Awarded!");
        game.Wait(1.2);
        game.Picture("mystery-gift-opened");
        game.Click("COLLECT");
        game.Wait(2.5);
        game.Picture("mystery-gift-notice");
        // Opens the window directly instead of waiting for the game to offer it.
        UiManager.instance.ShowCollectChestWindow();
        game.See("FREE COINS!");
        game.Picture("bonus-prompt");
        game.AssertNoErrors();
    }
}
