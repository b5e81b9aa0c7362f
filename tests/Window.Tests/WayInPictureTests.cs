using Quillmarsh.Engine;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

[Trait(GameInWindow.SHAPES, "all")]
public class WayInPictureTests
{
    [Fact]
    public void Downloads_the_ways_into_a_machine_and_the_news_are_drawn()
    {
        using var game = new GameInWindow { Hurries = true };
        game.Start();
        game.Wait(1);
        foreach (var (id, look, percent) in ((string, string, int)[])[("dunescope", "download-keyhole", 65),
            ("kettlemere", "download-keyhole", 90), ("rimerail", "download-bars", 72),
            ("emberloaf", "download-keyhole", -1)])
        {
            var status = Assets.Load<Template>(look)!.Spawn(game.Tile(id)._animationRoot).Get<DownloadAnimationControllerBase>()!;
            status.progress = percent;
            if (percent < 0)
                status.ShowError("Download Error");
            status.Node.Destroy(1);
            game.Tile(id)._animationRoot.Find("lock plate")!.Active = false;
        }
        game.Wait(0.35);
        game.Picture("card-states");

        foreach (var (look, picture, seconds) in ((string, string, double)[])[("enter-panel", "loading-panel", 0.8),
            ("enter-fireflies", "loading-fireflies", 0.6), ("enter-growing-card", "loading-card", 0.55)])
        {
            UiManager.instance._footprint.themeLoadingAnimation = look;
            game.Click(game.Tile("halvenrun").Node);
            game.Wait(seconds);
            game.Picture(picture);
            game.Wait(0.9);
            game.Picture(picture + "-later");
            game.Until(() => game.IsInMachine);
            game.GoBack();
            game.Wait(1);
        }

        game.PublishVersions("0,82");
        game.Picture("update");
        game.PublishVersions("82,82");
        game.Click("Having trouble?");
        game.Wait(1);
        game.Picture("update-required");
        game.PublishVersions("0,0");

        Assets.Add("slot machine - dunescope", Assets.Load<Template>("slot machine - halvenrun")!);
        game.ReachLevel(3);
        game.Wait(1.2);
        game.Picture("new-machine");
        game.AssertNoErrors();
    }
}
