/*
 * Makes one short visit in each edition that PlayedGame supplies and pictures the lobby, the way
 * into a machine, a win and the options. Steps that depend on the edition, such as the age gate
 * and the map, are taken only when their object exists. Picture puts the edition's folder name
 * into the file name, so that the cases do not overwrite each other.
 */
using Quillmarsh.Game;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class EditionPictureTests
{
    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void An_edition_shows_its_lobby_a_machine_and_a_window(GameGeneration edition)
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false, HasBonuses = true };
        void Picture(string of) => game.Picture($"edition-{edition.FolderName()}-{of}");
        game.ChooseEdition(edition);
        game.AnnounceTournaments();
        game.HasAgeGate = true;
        game.Start();
        if (AgeGateScreen.instance != null)
        {
            var ages = PlayedGame.PlaceOf(game.Window<AgeGateScreen>()._scrollArea.Node);
            // Only Y changes: the pointer goes up by 110 within 40 frames, which scrolls the ages.
            game.Drag(ages, ages with { Y = ages.Y - 110 }, frames: 40);
            game.Wait(1);
            game.Picture(edition == GameGeneration.Vendrick ? "age-gate" : $"edition-{edition.FolderName()}-age-gate");
            game.Click("CONFIRM");
        }
        game.Wait(3);
        if (UILobbyMap.instance != null)
            Picture("map");
        game.ShowCards();
        Picture("lobby");

        game.Click(game.Tile("halvenrun").Node);
        // Short enough to catch the transition, whose end is awaited only after the picture.
        game.Wait(0.9);
        Picture("entering");
        game.Until(() => game.IsInMachine);
        game.Wait(1);
        game.Force(ForcedWinType.Win);
        game.PressSpin();
        // Tapping ends when the reels stop, not when the machine is at rest, so that the win can
        // still be seen in the picture.
        game.TapUntil(() => !game.Machine._isSpinning);
        game.Wait(0.5);
        if (edition == GameGeneration.Vendrick)
            game.Click(game.Machine._uiManagerSlotMachine!.Node.GetBelow<BetExpandingUI>()!._arrow!);
        game.Wait(0.5);
        Picture("machine");

        game.TapUntil(() => game.IsMachineAtRest);
        game.Click(LobbyTopBar.instance._optionsButton!);
        game.Window<FullScreenWindow>();
        Picture("window");
        game.AssertNoErrors();
    }
}
