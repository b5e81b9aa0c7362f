/*
 * Runs the game server as a console program. The command line gives port, data file and hosted
 * folder, and Run starts the server, waits for cancellation and stops it. The exit code is 1 when
 * starting fails on a file, the port or the database, and 0 after an orderly stop.
 */
using System.CommandLine;
using System.Data.Common;
using Quillmarsh.Protocol;
using Quillmarsh.Server;

// Without DoNotVerify a missing folder would give an empty string, and the default data file would
// land under the working directory.
var userData = Environment.GetFolderPath(
    Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

// As a ushort, 70000 or -1 is refused while parsing.
var port = new Argument<ushort>("PORT")
{
    DefaultValueFactory = _ => 8181,
    Description = "Where it answers, on this machine only",
};
var data = new Argument<FileInfo>("DATA FILE")
{
    DefaultValueFactory = _ => new(Path.Combine(userData, "quillmarsh", "server", "server.db")),
    Description = "What it knows of its players",
};
var hosted = new Argument<DirectoryInfo?>("HOSTED FOLDER")
{
    DefaultValueFactory = _ => Nearby.Find("artifacts/content/hosted") is { } built ? new(built) : null,
    Description = "What games may download",
};
var command = new RootCommand("Runs the game server alone") { port, data, hosted };
command.SetAction((chosen, end) => Run(new GameServerOptions
{
    Port = chosen.GetValue(port),
    DataFile = chosen.GetValue(data)!.FullName,
    HostedFolder = chosen.GetValue(hosted)?.FullName,
    AdminToken = AdminToken.FromEnvironment(),
    Log = Console.Error.WriteLine,
}, end));
// After Ctrl+C the token is cancelled, and Run has five seconds to finish.
return await command.Parse(args)
    .InvokeAsync(new InvocationConfiguration { ProcessTerminationTimeout = TimeSpan.FromSeconds(5) });

static async Task<int> Run(GameServerOptions options, CancellationToken end)
{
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
    // The wait always ends by being cancelled, which must not throw here.
    await Task.Delay(Timeout.Infinite, end).ContinueWith(_ => { }, TaskScheduler.Default);
    await server.StopAsync();
    return 0;
}
