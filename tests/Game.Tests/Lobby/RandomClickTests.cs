using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class RandomClickTests
{
    private static UiManager Frame => UiManager.instance;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Ten_minutes_of_clicks_anywhere_leave_a_lobby_that_answers(int seed)
    {
        using var game = new PlayedGame { HasDailyBonus = true };
        game.Start();
        var random = new Random(seed);
        var (windows, visits, wasCovered, wasAway) = (0, 0, false, false);

        for (var end = Time.Now + 600; Time.Now < end;)
        {
            DoAnything(game, random);
            game.Wait(random.NextDouble() * random.NextDouble() * 0.6);
            var (isCovered, isAway) = (Frame._currentFullScreenWindow != null, Frame._parentState == UiState.SlotMachine);
            windows += isCovered && !wasCovered ? 1 : 0;
            visits += isAway && !wasAway ? 1 : 0;
            (wasCovered, wasAway) = (isCovered, isAway);
        }
        FindTheWayBack(game, random);

        game.Click(LobbyTopBar.instance!._optionsButton!);
        game.Until(() => OptionsScreen.instance?.Shown() == true, 2);
        FindTheWayBack(game, random);
        game.EnterByCard("halvenrun");
        game.AssertNoErrors();
        Assert.True(windows >= 10 && visits >= 3, $"the clicks opened only {windows} windows and {visits} machines");
    }

    // Buttons are small: every other click aims at one, whether or not it can be used just now.
    private static void DoAnything(PlayedGame game, Random random)
    {
        Vector2 Anywhere() => new(random.Next(1366), random.Next(768));
        var controls = World.Root.GetAllBelow<Control>();
        var place = random.Next(2) == 0 ? Anywhere() : PlayedGame.PlaceOf(controls[random.Next(controls.Count)].Node);
        if (WouldQuit(place))
            return;
        switch (random.Next(20))
        {
            case 0:
                game.Drag(place, Anywhere(), 4);
                break;
            case 1:
                game.Wheel(place.X, place.Y, random.Next(2) * 2 - 1);
                break;
            default:
                game.Click(place.X, place.Y);
                break;
        }
    }

    /// <summary>As a player would: lets spins end, answers windows and goes back, until the lobby has stood for a while.</summary>
    private static void FindTheWayBack(PlayedGame game, Random random)
    {
        var (end, lastTrouble) = (Time.Now + 600, Time.Now);
        while (Time.Now < lastTrouble + 3)
        {
            Assert.True(Time.Now < end, $"there is no way back to the lobby\n{string.Join('\n', game.Log.TakeLast(25).Concat(game.Errors.Take(3)))}");
            game.Wait(0.5);
            if (game.IsInLobby)
                continue;
            lastTrouble = Time.Now;
            if (Frame._currentFullScreenWindow != null)
                DoAnything(game, random);
            else if (Frame._parentState == UiState.SlotMachine)
                game.Click(random.Next(3) == 0 ? game.Lobby.Node : LobbyTopBar.instance!._backButton!.Node);
        }
    }

    private static bool WouldQuit(Vector2 place) =>
        Picking.ControlAt(new(place.X, 768 - place.Y)) is Button button && string.Equals(button.Node.GetBelow<Label>()?.Text, "quit", StringComparison.OrdinalIgnoreCase);
}
