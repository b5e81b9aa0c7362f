using System.Runtime.InteropServices;
using Quillmarsh.Server;

// server [port] [data file] [hosted folder]
var options = new GameServerOptions
{
    Port = args.Length > 0 ? int.Parse(args[0]) : 8181,
    DataFile = args.Length > 1 ? args[1] : Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "quillmarsh", "server", "server.db"),
    HostedFolder = args.Length > 2 ? args[2] : null,
    Log = Console.Error.WriteLine,
};

var end = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);

var server = await GameServer.Start(options);
Console.WriteLine($"The marsh is open at {server.Address}");
await end.Task;
await server.StopAsync();

void Stop(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}
