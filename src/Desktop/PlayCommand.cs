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
        var folder = options.Text("data") is { Length: > 0 } chosen ? chosen : DesktopDevice.UsualFolder("quillmarsh");
        using var server = GameHosts.AreSetOutside ? null : new OwnServer(folder);
        using var window = new GameWindow("Quillmarsh") { PictureFolder = options.Text("pictures") };
        QuillmarshGame.Begin(new WindowDevice(window, folder));
        window.Attach();
        // Asked to end from outside, the game still saves and says good-bye.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        QuillmarshGame.Start(server?.Address);
        window.Run();
        return 0;

        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            window.Close();
        }
    }
}
