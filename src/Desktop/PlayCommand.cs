/*
 * Declares the options for playing and carries one session from start to end. Run checks the
 * server's address, picks the edition's folder and claims it, then hands over to Play, which
 * starts the server, window and game and stays in the window's loop until it closes. The claim
 * outlives Play, so the server has stopped before another game can take the folder. Refusals and
 * data errors end with code 1, while a missing window is left to the caller.
 */
using System.CommandLine;
using System.Data.Common;
using System.Runtime.InteropServices;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;
using Quillmarsh.Protocol;

namespace Quillmarsh.Desktop;

/// <summary>Plays the game.</summary>
internal sealed class PlayCommand : RootCommand
{
    private readonly Option<GameGeneration> _edition = new("--edition")
    {
        Description = "Plays another edition",
        DefaultValueFactory = _ => Edition.USUAL,
    };

    private readonly Option<WindowSize> _window = WindowSize.Option("--window",
        "Opens a window of this size, whose shape stays: 1024x768 (4:3), 1366x768 (16:9), 1600x720 (20:9)");

    private readonly Option<DirectoryInfo> _data = new("--data")
    {
        HelpName = "DIR",
        Description = "Keeps the player's data in this folder, and that of other editions below it",
        DefaultValueFactory = _ => new(DesktopDevice.UsualFolder("quillmarsh")),
    };

    /// <summary>
    /// There is no default: without the option the value is null, and WindowDevice is given no
    /// earlier folder.
    /// </summary>
    private readonly Option<DirectoryInfo> _earlierData = new("--earlier-data")
    {
        HelpName = "DIR",
        Description = "Takes over the saves of an installation that kept its data there, if there are none yet",
    };

    private readonly Option<DirectoryInfo> _pictures = new("--pictures")
    {
        HelpName = "DIR",
        Description = "Writes a picture of the window into this folder every few seconds",
    };

    private readonly Option<bool> _admin = new("--admin")
    {
        Description = "Makes this device an administrator: the options lead to the developer panel",
    };

    private readonly Option<bool> _resetAdId = new("--reset-ad-id")
    {
        Description = "Renews this device's advertising id; the server takes it for another device, "
            + "and the game asks once where to play",
    };

    public PlayCommand() : base("Plays Quillmarsh")
    {
        foreach (var option in (Option[])[_edition, _window, _data, _earlierData, _pictures, _admin, _resetAdId])
            Add(option);
        SetAction(Run);
    }

    private int Run(ParseResult chosen)
    {
        // This comes first, so that a refused address leaves no folder or lock file behind.
        if (GameHosts.FindUnsafe() is { } address)
            return Refuse($"\"{address}\" will not do as a server: "
                + "it must begin with https://, or with http:// on this machine.");
        var edition = chosen.GetValue(_edition);
        // The default makes this non-null. Another edition gets DIR/editions/NAME with a lock of
        // its own, so two editions can run side by side while a second game of the same edition is
        // refused.
        var folder = chosen.GetValue(_data)!.FullName;
        // One edition's rules would spoil another's record.
        if (edition != Edition.USUAL)
            folder = Path.Combine(folder, "editions", edition.FolderName());
        try
        {
            using var claim = FolderClaim.Take(folder);
            if (claim == null)
                return Refuse($"Quillmarsh is already running with the data in {folder}.");
            Play(folder, edition, chosen);
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or DbException)
        {
            // Errors from the server's background start arrive here too, because reading its
            // Address in Play throws them again.
            return Refuse($"Quillmarsh cannot run with the data in {folder}: {e.Message}\n"
                + "Another folder can be chosen with --data DIR.");
        }
    }

    private void Play(string folder, GameGeneration edition, ParseResult chosen)
    {
        // The server and the game must get the same token, so it is settled before either starts.
        // It stays null without --admin, and then nothing is granted.
        string? adminToken = null;
        if (chosen.GetValue(_admin))
            adminToken = AdminToken.FromEnvironment() ?? AdminToken.Make();
        // With hosts set from outside no server is started, and Start below receives null as its
        // address. Being declared before the window, the server is disposed after it.
        using var server = GameHosts.AreSetOutside ? null : new OwnServer(folder, edition.FolderName(), adminToken);
        var (width, height) = chosen.GetValue(_window);
        using var window = new GameWindow("Quillmarsh", width, height);
        window.PictureFolder = chosen.GetValue(_pictures)?.FullName;
        var device = new WindowDevice(window, folder, chosen.GetValue(_earlierData)?.FullName);
        if (chosen.GetValue(_resetAdId))
            device.ResetAdvertisingId();
        // Other people may use this folder too, or the "game" in it that the saves go to:
        // only the files that lead to the account are closed to them.
        foreach (var id in (string[])["device-id", "advertising-id"])
            OwnerOnly.CloseToOthers(Path.Combine(folder, id));
        // Begin puts the engine's state back, so the edition, the grant and the window's Attach
        // must follow it, although the window attached itself when it was made.
        QuillmarshGame.Begin(device);
        Edition.Chosen = edition;
        if (adminToken != null)
            Administration.Grant(adminToken);
        window.Attach();
        // Asked to end from outside, or left by its terminal, the game still saves and says good-bye.
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        // Reading the address waits until the server answers. A signal during that wait is already
        // handled: it marks the window as closing, so Run skips its loop and goes straight to
        // World.Quit.
        QuillmarshGame.Start(server?.Address);
        window.Run();

        void Close(PosixSignalContext signal)
        {
            // Without this the signal's default action would end the process before World.Quit and
            // the disposals in Play and Run. Close only sets a flag, which the window's loop reads
            // after the present frame.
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
