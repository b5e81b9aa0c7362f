/*
 * Draws lobby cards in their download states, three ways into a machine, the update windows and
 * the news of a new machine, all in one visit. Two local functions do the repeated work: one puts
 * a download status on a card, the other enters a machine with a given look and comes back. The
 * parts share one running game, so each has to leave the lobby usable for the next.
 */
using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class WayInPictureTests
{
    /// <summary>
    /// Lies outside 0 to 100, so one parameter can carry either a percentage or a failure.
    /// </summary>
    private const int FAILED = -1;

    [Fact]
    public void Downloads_the_ways_into_a_machine_and_the_news_are_drawn()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true };
        game.Start();
        game.Wait(1);
        ShowDownload("dunescope", "download-keyhole", 65);
        ShowDownload("kettlemere", "download-keyhole", 90);
        ShowDownload("rimerail", "download-bars", 72);
        ShowDownload("emberloaf", "download-keyhole", FAILED);
        // One wait serves all four cards, and one picture holds them. It has to stay under the
        // second after which the statuses are destroyed.
        game.Wait(0.35);
        game.Picture("card-states");

        EnterAndLeave("enter-panel", "loading-panel", 0.8);
        EnterAndLeave("enter-fireflies", "loading-fireflies", 0.6);
        EnterAndLeave("enter-growing-card", "loading-card", 0.55);

        // The required version comes first, then the offered one: "0,82" only offers an update,
        // "82,82" demands it, and "0,0" takes both back.
        game.PublishVersions(requiredAndOffered: "0,82");
        game.Picture("update");
        game.PublishVersions(requiredAndOffered: "82,82");
        game.Click("Having trouble?");
        game.Wait(1);
        game.Picture("update-required");
        game.PublishVersions("0,0");

        // Halvenrun stands in for the machine that level 3 opens.
        Assets.Add("slot machine - dunescope", Assets.Load<Template>("slot machine - halvenrun")!);
        game.ReachLevel(3);
        game.Wait(1.2);
        game.Picture("new-machine");
        game.AssertNoErrors();

        void ShowDownload(string machine, string look, int percent)
        {
            var card = game.Tile(machine)._animationRoot;
            var status = Assets.Load<Template>(look)!.Spawn(card).Get<DownloadAnimationControllerBase>()!;
            status.progress = percent;
            if (percent == FAILED)
                status.ShowError("Download Error");
            status.Node.Destroy(afterSeconds: 1);
            card.Find("lock plate")!.Active = false;
        }

        void EnterAndLeave(string look, string picture, double seconds)
        {
            // The look has to be set before the click that starts the loading.
            UiManager.instance._footprint.themeLoadingAnimation = look;
            game.Click(game.Tile("halvenrun").Node);
            game.Wait(seconds);
            game.Picture(picture);
            // The second picture shows the same animation further on: for the panel, 0.8 and then
            // 1.7 seconds after the click.
            game.Wait(0.9);
            game.Picture(picture + "-later");
            game.Until(() => game.IsInMachine);
            game.GoBack();
            game.Wait(1);
        }
    }
}
