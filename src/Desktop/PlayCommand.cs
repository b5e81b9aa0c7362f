using System.Data.Common;
using System.Runtime.InteropServices;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;
using Quillmarsh.Protocol;

namespace Quillmarsh.Desktop;

/// <summary>Plays the game.</summary>
internal static class PlayCommand
{
    public static int Run(Options options)
    {
        if (GameHosts.FindUnsafe() is { } address)
            return Refuse($"\"{address}\" will not do as a server: it must begin with https://, or with http:// on this machine.");
        if (Edition.Named(options.Text("edition") ?? Edition.USUAL.FolderName()) is not { } edition)
            return Refuse($"There is no edition \"{options.Text("edition")}\", only {string.Join(", ", Enum.GetNames<GameGeneration>())}.");
        var folder = options.Text("data") is { Length: > 0 } chosen ? chosen : DesktopDevice.UsualFolder("quillmarsh");
        // One edition's rules would spoil another's record.
        if (edition != Edition.USUAL)
            folder = Path.Combine(folder, "editions", edition.FolderName());
        try
        {
            using var claim = FolderClaim.Take(folder);
            if (claim == null)
                return Refuse($"Quillmarsh is already running with the data in {folder}.");
            Play(folder, edition, options);
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or DbException)
        {
            return Refuse($"Quillmarsh cannot run with the data in {folder}: {e.Message}\nAnother folder can be chosen with --data DIR.");
        }
    }

    private static void Play(string folder, GameGeneration edition, Options options)
    {
        var adminToken = options.Text("admin") == null ? null : AdminToken.FromEnvironment() ?? AdminToken.Make();
        using var server = GameHosts.AreSetOutside ? null : new OwnServer(folder, edition.FolderName(), adminToken);
        var (width, height) = options.Size("window");
        using var window = new GameWindow("Quillmarsh", width, height) { PictureFolder = options.Text("pictures") };
        var device = new WindowDevice(window, folder, options.Text("earlier-data"));
        if (options.Text("reset-ad-id") != null)
            device.ResetAdvertisingId();
        QuillmarshGame.Begin(device);
        Edition.Chosen = edition;
        if (adminToken != null)
            Administration.Grant(adminToken);
        window.Attach();
        // Asked to end from outside, or left by its terminal, the game still saves and says good-bye.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        QuillmarshGame.Start(server?.Address);
        window.Run();

        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            window.Close();
        }
    }

    private static int Refuse(string reason)
    {
        Console.Error.WriteLine(reason);
        return 1;
    }
}
