using Quillmarsh.Engine.Raylib;

namespace Quillmarsh.Desktop;

/// <summary>Plays the game.</summary>
internal static class PlayCommand
{
    public static int Run(Options options)
    {
        GameWorld.Begin();
        using var window = new GameWindow("Quillmarsh");
        window.Run();
        return 0;
    }
}
