using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Clicks, drags and presses keys without a plan.</summary>
public sealed class RandomPlayer(PlayedGame game, Random random)
{
    private static UiManager Frame => UiManager.instance;

    /// <summary>Buttons are small: most clicks aim at one, whether or not it can be used just now.</summary>
    public void DoAnything()
    {
        var place = random.Next(3) switch
        {
            0 => Anywhere(),
            1 when PlayedGame.ButtonsInReach(World.Root) is [_, ..] buttons => PlayedGame.PlaceOf(buttons[random.Next(buttons.Count)].Node),
            _ => World.Root.GetAllBelow<Control>() is [_, ..] controls
                ? PlayedGame.PlaceOf(controls[random.Next(controls.Count)].Node)
                : Anywhere(),
        };
        if (WouldQuit(place))
            return;
        switch (random.Next(24))
        {
            case 0:
                game.Drag(place, Anywhere(), 4);
                break;
            case 1:
                game.Wheel(place.X, place.Y, random.Next(2) * 2 - 1);
                break;
            case 2:
                game.Type(Key.Escape);
                break;
            case < 8:
                game.Type(Key.Space);
                break;
            default:
                game.Click(place.X, place.Y);
                break;
        }
    }

    /// <summary>As a player would: lets spins end, answers windows and goes back, until the lobby has stood for a while.</summary>
    public void FindTheWayBack()
    {
        var end = Time.Now + 900;
        var lastTrouble = Time.Now;
        while (Time.Now < lastTrouble + 6)
        {
            if (Time.Now > end)
                Assert.Fail($"there is no way back to the lobby: {Frame.GetCurrentStateDebugInfo()}, {Frame._currentFullScreenWindow}\n{string.Join('\n', game.Log.TakeLast(25).Concat(game.Errors.Take(3)))}");
            game.Wait(0.5);
            if (game.IsInLobby)
                continue;
            lastTrouble = Time.Now;
            if (Frame._currentFullScreenWindow != null
                || game.Machine._state is not (SlotMachine.State.Idle or SlotMachine.State.Spinning))
                DoAnything();
            else if (Frame._parentState == UiState.SlotMachine)
                game.Click(LobbyTopBar.instance!._backButton!.Node);
        }
    }

    private Vector2 Anywhere() => new(random.Next(1366), random.Next(768));

    private static bool WouldQuit(Vector2 place) =>
        Picking.ControlAt(new(place.X, 768 - place.Y)) is Button button
            && string.Equals(button.Node.GetBelow<Label>()?.Text, "quit", StringComparison.OrdinalIgnoreCase);
}
