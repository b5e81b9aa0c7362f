using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

namespace Quillmarsh.Desktop;

/// <summary>Plays the game.</summary>
internal static class PlayCommand
{
    public static int Run(Options options)
    {
        QuillmarshGame.Begin();
        using var window = new GameWindow("Quillmarsh");
        Device.Current = new WindowDevice(window, options.Text("data") is { Length: > 0 } folder ? folder : DesktopDevice.UsualFolder("quillmarsh"));
        window.Run();
        return 0;
    }
}
