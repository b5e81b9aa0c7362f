/*
 * Watches the loading screen of a launched game: its log line when loading hangs, its logo, and
 * its bar up to the fade. Blanking the phone entry of the footprint asset during launch keeps
 * loading from ending, which gives the first two tests a screen that stays. The third lets loading
 * finish, twice.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LoadingTests
{
    [Fact]
    public void A_loader_that_cannot_finish_has_the_log_say_once_what_is_missing()
    {
        using var game = new PlayedGame();
        // The machine's cabinet, which has no name here, never comes.
        game.Launch(() => Assets.Load<PrefabFootprintConfig>("footprint")!.phone = "");
        // The log keeps quiet for ten seconds.
        game.Wait(9);
        Assert.DoesNotContain(game.Log, line => line.Contains("still loading"));
        // Makes 29 seconds in all, well past the quiet time, so a line that repeated itself would
        // break the Assert.Single below.
        game.Wait(20);
        Assert.False(Brain.FullyLoaded);
        Assert.EndsWith("still loading, waiting for the loader",
            Assert.Single(game.Log, line => line.Contains("still loading")));
    }

    [Fact]
    public void The_logo_stops_sparkling_when_it_has_arrived()
    {
        using var game = new PlayedGame();
        // Without a cabinet, the loading screen stays.
        game.Launch(() => Assets.Load<PrefabFootprintConfig>("footprint")!.phone = "");
        // The chain gives null while any link is still missing, and null is not true, so the wait
        // simply goes on.
        game.Until(() => LoadingBackgroundController._instance?._logoAnimator?._animIn?.Active == true);
        var logo = LoadingBackgroundController._instance!._logoAnimator!;
        game.Until(() => !logo._animIn!.Active, seconds: 1);
        Assert.True(logo._staticAnim!.Active);
    }

    [Fact]
    public void The_bar_only_grows_and_the_lobby_stands_before_the_loading_screen_fades()
    {
        using var game = new PlayedGame();
        // The first start guesses how long it takes; the second knows.
        for (var start = 0; start < 2; start++)
        {
            game.Launch();
            game.Until(() => LoadingBackgroundController._instance?.Node.GetBelow<Slider>() != null);
            var screen = LoadingBackgroundController._instance!;
            var bar = screen.Node.GetBelow<Slider>()!;
            var shown = 0f;
            // The check runs inside the condition, so it compares the bar at each poll with the
            // one before. Polling ends when the fade begins, which leaves in shown the value that
            // the bar had then.
            game.Until(() =>
            {
                Assert.True(bar.Value >= shown, $"the bar went back from {shown} to {bar.Value}");
                shown = bar.Value;
                return screen._fading!.Alpha < 1;
            }, seconds: 5);
            Assert.Equal(bar.Max, shown);
            Assert.True(Brain._fullyLoaded && UILobby.instance!.Node.ActiveInTree);
            // The lobby must be up and the slot machine hidden while the loading screen still
            // covers them.
            Assert.False(SlotMachine.instance!.Node.ActiveInTree);

            game.Until(() => !screen.Exists() && DataPersister.HasGuid && UiManager.instance.GetUiButtonStatus(),
                seconds: 5);
            Assert.Empty(Assets.Errors);
            game.AssertNoErrors();
            game.Quit();
        }
    }
}
