/*
 * Takes pictures of demo machines in the middle of their features, and of the game under two sets
 * of trial settings. `Enter` opens a demo machine as admin and takes its first picture; the tests
 * then spin into a feature, wait for the moment they want, and tap until the machine is at rest.
 * Checking for errors comes after that, so it covers the feature to its end.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

public class DemoPictureTests
{
    [Fact]
    public void Pachinko_is_drawn_with_balls_on_their_way()
    {
        using var game = Enter("Peg Parlour", "pegparlour");
        var pachinko = game.SpinInto<PachinkoGame>("Bonus: 3+");
        game.Wait(1);
        // A ball every 0.4 seconds makes seven in 2.8 seconds, so the later ones are still falling
        // when the picture is taken.
        for (var ball = 0; ball < 7; ball++)
        {
            game.Click(pachinko._dropButton.Node);
            game.Wait(0.4);
        }
        game.Picture("pegparlour-pachinko");
        game.TapUntil(() => game.IsMachineAtRest);
        game.AssertNoErrors();
    }

    [Fact]
    public void The_board_game_is_drawn_in_a_move_and_with_its_chests()
    {
        using var game = Enter("Duckboards", "duckboards");
        game.SpinInto<BoardGameTurn>("Board: crown");
        game.Wait(2.6);
        game.Picture("duckboards-move");
        // Taps until at least two chests are open, so that the picture shows more than the first.
        game.TapUntil(() => World.Root.GetAllBelow<PickBox>().Count(box => box.IsOpen) > 1);
        game.Wait(0.8);
        game.Picture("duckboards-chests");
        game.TapUntil(() => game.IsMachineAtRest);
        game.AssertNoErrors();
    }

    [Fact]
    public void Drums_turn_in_the_dark_until_they_land()
    {
        using var game = Enter("Night Bakery", "nightbakery-entered");
        game.PressSpin();
        game.Wait(0.6);
        game.Picture("nightbakery-dark");
        game.TapUntil(() => game.IsMachineAtRest);
        game.AssertNoErrors();
    }

    [Fact]
    public void Settings_to_try_out_make_another_game()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.AnnounceTournaments();
        // The trial settings are named in the callback of the start, so they belong to this start
        // of the game.
        game.Start(() => Edition.Trial = "quiet-settings");
        game.Wait(2);
        game.Picture("quiet-lobby");
        // The bell in the corner.
        game.Click(1262, 142);
        game.Wait(1);
        game.Picture("quiet-note");
        game.Click("GOOD");
        // The note has to be closed first, as the tile is clicked next.
        game.Until(() => UiManager.instance._currentFullScreenWindow == null);
        game.Click(game.Tile("halvenrun").Node);
        game.Wait(1.2);
        game.Picture("quiet-entering");
        game.Until(() => game.IsInMachine);
        game.Force(ForcedWinType.BigWin);
        // In this game a tap on the reels spins them.
        game.Click(683, 400);
        // The wait for the start of the spin is needed: a reel that hasn't begun to turn isn't
        // spinning either, and the next wait would be over at once.
        game.Until(() => game.Machine._isSpinning);
        game.Until(() => !game.Machine._isSpinning);
        game.Wait(1);
        game.Picture("quiet-big-win");
        game.TapUntil(() => game.IsMachineAtRest);
        game.GoBack();
        game.EnterByCard("kettlemere");
        game.Wait(1);
        game.Picture("quiet-jackpot");
        // The server goes on naming the machines that these settings leave out.
        Assert.All(game.Errors, error => Assert.Contains("Can't find theme config", error));
    }

    [Fact]
    public void Settings_may_make_more_of_a_win()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.AnnounceTournaments();
        game.Start(() => Edition.Trial = "loud-settings");
        game.EnterTournament("halvenrun");
        game.Force(ForcedWinType.BigWin);
        game.PressSpin();
        // The paylines are taken after the reels stop and before the text of the big win holds up
        // the game, which is awaited next.
        game.Until(() => !game.Machine._isSpinning);
        game.Wait(0.6);
        game.Picture("loud-paylines");
        game.Until(() => BigWinText.instance!._isBlockingFlow);
        game.Wait(1.2);
        game.Picture("loud-big-win");
        game.TapUntil(() => game.IsMachineAtRest);
        game.AssertNoErrors();
    }

    /// <summary>
    /// Returns a game that is still running in the machine; the caller owns it and disposes of it.
    /// </summary>
    private static GameInWindow Enter(string name, string picture)
    {
        var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.StartAsAdmin();
        game.EnterDemo(name);
        game.Wait(1);
        game.Picture(picture);
        return game;
    }
}
