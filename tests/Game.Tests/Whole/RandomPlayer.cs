/*
 * Plays a running game with random input. DoAnything picks one place and performs one action
 * there, while FindTheWayBack repeats such actions, or presses the back button, until the lobby
 * holds. Each choice draws from the Random that the caller hands in, so an added or reordered draw
 * changes the rest of a run with the same seed.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Clicks, drags and presses keys without a plan.</summary>
public sealed class RandomPlayer(PlayedGame game, Random random)
{
    private static UiManager Ui => UiManager.instance;

    /// <summary>Clicks, drags, turns the wheel or presses a key, once.</summary>
    public void DoAnything()
    {
        var place = ChoosePlace();
        if (WouldQuit(place))
            return;
        // Of 24 equal chances, 0 to 2 have one each, 3 to 7 press Space (5 in 24) and 8 to 23
        // click (16 in 24).
        switch (random.Next(24))
        {
            case 0:
                game.Drag(place, Anywhere(), 4);
                break;
            case 1:
                // Next(2) gives 0 or 1, so the wheel turns by -1 or 1 and never by 0.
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

    /// <summary>Lets spins end, answers windows and goes back, until the lobby has stood for a while.</summary>
    public void FindTheWayBack()
    {
        var end = Time.Now + 900;
        var lastTrouble = Time.Now;
        while (Time.Now < lastTrouble + 6)
        {
            if (Time.Now > end)
                Assert.Fail("there is no way back to the lobby: "
                    + $"{Ui.GetCurrentStateDebugInfo()}, {Ui._currentFullScreenWindow}\n"
                    + string.Join('\n', game.Log.TakeLast(25).Concat(game.Errors.Take(3))));
            game.Wait(0.5);
            // Time in the lobby leaves lastTrouble alone, so its 6 seconds run on; one look
            // outside the lobby starts them afresh.
            if (game.IsInLobby)
                continue;
            lastTrouble = Time.Now;
            // Random input is kept for windows and for machine states that wait for an answer. An
            // idle or spinning machine gets the back button instead.
            if (Ui._currentFullScreenWindow != null
                || game.Machine._state is not (SlotMachine.State.Idle or SlotMachine.State.Spinning))
                DoAnything();
            else if (Ui._parentState == UiState.SlotMachine)
                game.Click(LobbyTopBar.instance!._backButton!.Node);
        }
    }

    // Buttons are small, so most clicks aim at one, whether or not it can be used just now.
    private Vector2 ChoosePlace()
    {
        var aim = random.Next(3);
        if (aim == 0)
            return Anywhere();
        if (aim == 1)
        {
            // With no button in reach, this falls through to the choice among controls.
            var buttons = PlayedGame.ButtonsInReach(World.Root);
            if (buttons.Count > 0)
                return PlayedGame.PlaceOf(buttons[random.Next(buttons.Count)].Node);
        }
        var controls = World.Root.GetAllBelow<Control>();
        return controls.Count > 0 ? PlayedGame.PlaceOf(controls[random.Next(controls.Count)].Node) : Anywhere();
    }

    private Vector2 Anywhere() => new(random.Next(1366), random.Next(768));

    /// <summary>
    /// Picking counts Y from the opposite edge to clicks, hence 768 - Y. A button without a label
    /// yields null, which does not equal "quit".
    /// </summary>
    private static bool WouldQuit(Vector2 place) =>
        Picking.ControlAt(new(place.X, 768 - place.Y)) is Button button
            && string.Equals(button.Node.GetBelow<Label>()?.Text, "quit", StringComparison.OrdinalIgnoreCase);
}
