/*
 * Starts the game in windows of three shapes and checks that the first one settles the layouts,
 * that the bars' buttons can be reached, and that a later resize leaves the shape alone. The lobby
 * comes first, then a machine with its help, then a tournament, whose panel pushes the reels
 * aside.
 */
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

public class ShapeTests
{
    // At 16:10 the reels must give way further to the tournament's panel.
    [Theory]
    [InlineData("1024x768", true, false, 72, 750)]
    [InlineData("1280x800", false, false, 127, 625)]
    [InlineData("1600x720", false, true, 72, 450)]
    public void The_first_shape_chooses_the_layouts_and_outlasts_a_resize(
        string size, bool isTablet, bool isSuperWide, float asideInTournament, float heightAt1000)
    {
        using var game = new GameInWindow(size) { DrawsOnlyPictures = true, HasHelp = true };
        game.AnnounceTournaments();
        game.StartAsRegular();
        game.Wait(2);
        game.Picture("lobby");
        Assert.Equal((isTablet, isSuperWide),
            (GameLoadingManager._tabletSlotMachine, LoadingBackgroundController.IS_SUPER_WIDESCREEN));
        AssertAllInReach(LobbyTopBar.instance!.Node, LobbyBottomBar.instance!.Node);
        // The top bar keeps to the upper edge of every screen.
        Assert.Equal(32 - Stage.Margin.Y, PlayedGame.PlaceOf(LobbyTopBar.instance._optionsButton!).Y, 1.0);

        game.Enter("vesko");
        game.Wait(2.5);
        game.Picture("help");
        // The help has not been closed, and the spin must still begin within 2 seconds.
        game.PressSpin();
        game.Until(() => game.Machine._isSpinning, 2);
        game.TapUntil(() => game.IsMachineAtRest);
        game.Picture("machine");
        AssertAllInReach(LobbyTopBar.instance.Node, game.Machine._uiManagerSlotMachine!.Node);
        game.GoBack();

        // Keeps the help from covering the machine in the tournament.
        game.HasHelp = false;
        game.EnterTournament("halvenrun");
        game.Wait(2);
        game.Picture("tournament");
        Assert.Equal(asideInTournament, game.Machine.Aside.X);

        // The picture keeps its first shape, with bars above and below.
        game.Resize(1000, 1000);
        game.Picture("resized");
        // The height follows from the first shape at a width of 1000: 1024x768 gives 1000 * 768 /
        // 1024 = 750, and 1600x720 gives 450.
        Assert.Equal(new Vector2(1000, heightAt1000), Stage.Size);
        game.AssertNoErrors();
    }

    private static void AssertAllInReach(params Node[] bars)
    {
        foreach (var bar in bars)
        {
            // Buttons that take no input at the moment may lie anywhere. Names are compared with
            // an empty list, so that a failure tells which buttons are out of reach.
            var buttons = bar.GetAllBelow<SpriteButton>().Where(button => button.AcceptsInput);
            var outOfReach = buttons.Except(PlayedGame.ButtonsInReach(bar));
            Assert.Empty(outOfReach.Select(button => button.Name));
        }
    }
}
