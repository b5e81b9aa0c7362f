/*
 * Starts a GameServer inside the test process before each test, and stops it and deletes its
 * folder afterwards. xUnit makes a new instance for each test and awaits InitializeAsync and
 * DisposeAsync around it. Start fills Options, lets the derived class change them in Configure,
 * and only then starts the server.
 */
namespace Quillmarsh.Server.Tests;

/// <summary>A server of its own for each test, on a database of its own.</summary>
public abstract class RunningServer : IAsyncLifetime
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmarsh-server-").FullName;

    protected GameServer Server { get; private set; } = null!;
    protected GameServerOptions Options { get; private set; } = null!;
    /// <summary>
    /// The server reads this through UtcNow at each call, so a test moves the server's time by
    /// assigning it.
    /// </summary>
    protected DateTime Now { get; set; } = new(2026, 5, 1, 12, 10, 0, DateTimeKind.Utc);
    protected string DataFile => Path.Combine(_folder, "server.db");
    protected string ContentFolder => Path.Combine(_folder, "content");
    protected string HostedFolder => Path.Combine(_folder, "hosted");

    public virtual Task InitializeAsync()
    {
        Directory.CreateDirectory(HostedFolder);
        return Start();
    }

    public async Task DisposeAsync()
    {
        // The server stops first, so that it no longer uses the files being deleted.
        await Server.StopAsync();
        Directory.Delete(_folder, true);
    }

    protected async Task Start()
    {
        Options = new GameServerOptions
        {
            GivesListedGifts = false,
            DataFile = DataFile,
            HostedFolder = HostedFolder,
            UtcNow = () => Now,
        };
        Configure(Options);
        Server = await GameServer.Start(Options);
    }

    protected virtual void Configure(GameServerOptions options)
    {
    }

    protected void CopyShippedContent()
    {
        // These options serve only to learn the default content folder.
        var shipped = new GameServerOptions { DataFile = DataFile }.ContentFolder;
        foreach (var file in Directory.GetFiles(shipped, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(ContentFolder, Path.GetRelativePath(shipped, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            // Copy throws if the file exists, so this can run only once per test.
            File.Copy(file, copy);
        }
    }

    protected TestGame Game(string deviceId = "a-1") => new(Server.Address, deviceId);
}
