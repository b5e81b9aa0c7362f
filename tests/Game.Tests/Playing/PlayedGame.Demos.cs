using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Goes from the lobby to a machine that has no card, by its button on the developer panel.</summary>
    public void EnterDemo(string name)
    {
        PressOnPanel("Demo: " + name);
        Until(() => IsInMachine);
        Wait(0.5);
    }

    /// <summary>Presses a button of the developer panel, spins, and waits for the bonus game of that kind.</summary>
    public T SpinInto<T>(string button) where T : MiniGameBase
    {
        PressOnPanel(button);
        Until(() => IsMachineAtRest && Panel == null);
        PressSpin();
        TapUntil(() => World.Root.GetBelow<T>() != null, 60);
        return World.Root.GetBelow<T>()!;
    }
}
