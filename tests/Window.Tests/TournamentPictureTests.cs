/*
 * Plays tournaments in the game's window and takes a named picture at each stage worth seeing.
 * Each test makes its own GameInWindow and announces its tournaments before the game starts, then
 * steers by clicks, forced spin results and skipped time. The waits let an animation reach the
 * moment that is to be drawn, so the order of the steps and their lengths decide what the pictures
 * show. Texts looked for along the way, such as COLLECT, make sure that the right screen is up
 * before its picture is taken.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class TournamentPictureTests
{
    /// <summary>
    /// Looks the instance up anew at each use, so nothing is held over from the game of an earlier
    /// test.
    /// </summary>
    private static TournamentDataManager State => TournamentDataManager.instance!;

    [Fact]
    public void A_tournament_is_played_from_the_side_bar_to_the_ranking()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.AnnounceTournaments();
        // Halvenrun's round begins with the hour, as the test does; half a minute later its rivals have points.
        game.SkipTime(TimeSpan.FromSeconds(30));
        game.StartAsRegular();
        game.Wait(3);
        game.Picture("tournament-lobby-folded");
        // The folded bar has to be drawn before this, since the tournament's button clicked next
        // is on the unfolded one.
        UnfoldSideBar(game);
        game.Picture("tournament-lobby");

        // The first tournament's button.
        game.Click(316 - Stage.Margin.X, 232);
        game.See("CHOOSE YOUR BET");
        game.Picture("tournament-bets");
        game.Click("20,000");
        game.UntilFree();
        // Opened by a direct call and not by a click, so the picture doesn't depend on what the
        // game would choose to show here.
        UiManager.instance.ShowTournamentFacebookIdentityScreen();
        game.See("PLAY AS GUEST");
        game.Picture("tournament-identity");
        game.Click("PLAY AS GUEST");
        game.UntilFree();
        // A result has to be forced before the spin begins, because the spin is what takes it up.
        game.Force(ForcedWinType.BigWinOver50);
        game.PlaySpin();
        // The rivals win points meanwhile.
        game.Wait(60);
        game.Force(ForcedWinType.Win);
        game.PressSpin();
        // The picture is to catch the points in flight, so the test waits for the flight to begin
        // and a quarter of a second more. Waiting for the machine to rest would come too late.
        game.Until(SpewManager.instance!.TournamentPointsFlying);
        game.Wait(0.25);
        game.Picture("tournament-machine");
        game.TapUntil(() => game.IsMachineAtRest);
        // The panel's button for its prizes; a tap on their table closes it.
        game.Click(250, 114);
        game.Wait(1);
        game.Picture("tournament-prizes");
        game.Click(450, 250);
        // The change is relative, so minus the current index leads to index 0, the lowest bet:
        // from index 4 the step is -4.
        game.Machine.ChangeBetIndex(-game.Machine._model!._currentBetAmountIndex, dropToLowestIfOutOfRange: false);
        game.Wait(1);
        game.Picture("tournament-bet-too-low");

        // Going back while the round still runs brings up a question first. KEEP PLAYING answers
        // it, and the machine stays open for the end of the round.
        game.Click(LobbyTopBar.instance!._backButton!.Node);
        game.See("KEEP PLAYING");
        game.Picture("tournament-isnt-over");
        game.Click("KEEP PLAYING");
        game.UntilFree();
        // Skips just what is left of the round. With an end at 12:10 and the clock at 12:04, that
        // is six minutes.
        game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
        game.See("COLLECT");
        game.Wait(1);
        game.Picture("tournament-results");
        game.Click("RANKING");
        game.See("ALL PRIZES");
        game.Wait(0.6);
        game.Picture("tournament-ranking");
        game.Click("SHOW ALL");
        game.Wait(1);
        // Negative steps scroll on through the list. The jackpot test uses positive ones to get
        // back to the first cards.
        game.Wheel(900, 400, -5);
        game.Wait(1);
        game.Picture("tournament-ranking-long");
        game.AssertNoErrors();
    }

    [Fact]
    public void A_tournament_says_what_keeps_a_player_out()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        // content/server/tournaments/tournaments.txt explains the columns.
        game.AnnounceTournaments("""
            halvenrun, 30, 1x, 500x, 0, 1, 0, 0, 0, no, Open Regatta
            millwend, 30, 1x, 500x, 0, 1, 0, 0, 0, no, Millrace
            halvenrun, 60, 1x, 900x, 0, 25, 0, 0, 0, no, Masters' Regatta
            """);
        game.Start();
        game.Wait(3);
        UnfoldSideBar(game);

        game.Picture("tournament-lobby-locked");
        // Only nodes whose locked area shows are read, so a lock on an open tournament would add a
        // third text and fail the test. The 25 is the sixth column of the last row.
        Assert.Equal(["locked", "level 25"],
            TournamentLobbySideBar.instance!._expanded.Nodes.Where(node => node._lockedArea!.Active)
                .Select(node => node._unlockLevel!.Text));
    }

    [Fact]
    public void A_jackpot_rolls_on_its_card_and_in_its_machine_and_is_won()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        // content/server/tournaments/tournaments.txt explains the columns.
        game.AnnounceTournaments("""
            halvenrun, 52560000, 1x, 150x, 0, 1, 0, 0, 0, yes, Purse
            luckylantern, 52560000, 1x, 9000x, 0, 1, 0, 0, 0, yes, Sack
            """);
        game.StartAsRegular();
        // Back to the first cards.
        game.Wheel(683, 400, steps: 9);
        // The counter rolls on during this wait, so the check below allows 27 to 28 million and
        // not just 9,000 x 3,000 = 27 million.
        game.Wait(4);
        game.Picture("jackpot-card");
        // The pool is 9,000 middle bets of 3,000 coins.
        Assert.InRange(game.Tile("luckylantern")._lobbyCard!._counter!._currentAmount, 27e6, 28e6);
        game.EnterTournament("halvenrun");
        game.Wait(3);
        game.Picture("jackpot-machine");

        game.WinJackpot();
        game.See("COLLECT");
        game.Wait(0.5);
        game.Picture("jackpot-winner");
        // The prize has to be collected first; the taps then clear whatever still keeps the
        // machine from resting.
        game.Click("COLLECT");
        game.TapUntil(() => game.IsMachineAtRest);
        game.AssertNoErrors();
    }

    [Fact]
    public void A_big_win_brings_diamonds_and_free_spins_pay_in_them()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.AnnounceTournaments();
        // Ostrelay's round begins three minutes past the hour.
        game.SkipTime(TimeSpan.FromMinutes(5));
        game.StartAsRegular();
        game.EnterTournament("ostrelay");
        game.Force(ForcedWinType.BigWinOver25);
        game.PressSpin();
        // The banner counts up from a small amount, so the picture waits until it has passed
        // 40,000 and shows a count well under way.
        game.Until(() => BigWinText.instance!._currentTextAmount > 40_000);
        game.Picture("diamonds-big-win");
        game.TapUntil(() => game.IsMachineAtRest);

        game.Force(ForcedWinType.Scatter);
        game.PressSpin();
        // The taps have to stop at exactly 2, while free spins are still being played; a later
        // stop would draw another moment of the round.
        game.TapUntil(() => game.Machine._model!._numFreeSpins == 2);
        game.Picture("diamonds-free-spins");
        game.TapUntil(() => game.Machine._state == SlotMachine.State.FreeSpinsSummary);
        game.Wait(3);
        game.Picture("diamonds-total");
        game.TapUntil(() => game.IsMachineAtRest);

        // The round ends as it does in Brisbow.
        GameSettings.instance._footprint!.resultsScreen = "tournament-slideout";
        // Both settings have to be in place before time skips past the end of the round, since the
        // result is shown then.
        GameSettings.instance._asset._generation = new(GameGeneration.Brisbow);
        // The test begins on the hour, so the skips of 5 and 15 minutes bring it to at least
        // twenty past, well after Ostrelay's start at three past.
        game.SkipTime(TimeSpan.FromMinutes(15));
        // The result slides over the machine while the next round is on.
        game.Until(() => State._tournamentActive && TournamentResultsSlideout.instance.Exists());
        game.Wait(2);
        game.Picture("tournament-slideout");
        game.AssertNoErrors();
    }

    /// <summary>
    /// Clicks the folded bar by its place and waits until it has opened, so the lobby has to be in
    /// view with the bar still folded. The margin is taken off x, as for the tournament's button,
    /// so that the click follows the stage's margin.
    /// </summary>
    private static void UnfoldSideBar(GameInWindow game)
    {
        game.Click(128 - Stage.Margin.X, 200);
        game.Wait(1.5);
    }
}
