using System.Runtime.InteropServices;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

namespace Quillmarsh.Desktop;

/// <summary>Plays the game.</summary>
internal static class PlayCommand
{
    public static int Run(Options options)
    {
        using var window = new GameWindow("Quillmarsh") { PictureFolder = options.Text("pictures") };
        QuillmarshGame.Begin(new WindowDevice(window, options.Text("data") is { Length: > 0 } folder ? folder : DesktopDevice.UsualFolder("quillmarsh")));
        window.Attach();
        // Asked to end from outside, the game still saves and says good-bye.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        Start();
        window.Run();
        return 0;

        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            window.Close();
        }
    }

    /// <summary>Opens the first screen: QuillmarshGame.Start() belongs here as soon as it leads to the lobby.</summary>
    private static void Start() => ShowCommand.Spawn("title-screen");
}
