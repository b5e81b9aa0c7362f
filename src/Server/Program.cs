using System.Data.Common;
using System.Runtime.InteropServices;
using Quillmarsh.Server;

ushort port = 8181;
if (args.Length > 3 || args.Length > 0 && !ushort.TryParse(args[0], out port))
{
    Console.Error.WriteLine("usage: dotnet run --project src/Server [PORT [DATA FILE [HOSTED FOLDER]]]");
    return 2;
}
var usualFolder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
var options = new GameServerOptions
{
    Port = port,
    DataFile = args.Length > 1 ? args[1] : Path.Combine(usualFolder, "quillmarsh", "server", "server.db"),
    HostedFolder = args.Length > 2 ? args[2] : FindBuiltDownloads(),
    AdminToken = Quillmarsh.Protocol.AdminToken.FromEnvironment(),
    Log = Console.Error.WriteLine,
};

var end = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);

GameServer server;
try
{
    server = await GameServer.Start(options);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or DbException)
{
    Console.Error.WriteLine($"The game server cannot start on {options.DataFile}: {e.Message}");
    return 1;
}
Console.WriteLine($"The marsh is open at {server.Address}");
await end.Task;
await server.StopAsync();
return 0;

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}

static string? FindBuiltDownloads()
{
    for (var above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
        if (Path.Combine(above, "artifacts", "content", "hosted") is var folder && Directory.Exists(folder))
            return folder;
    return null;
}
