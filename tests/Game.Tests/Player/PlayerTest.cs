using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

/// <summary>Starts and ends whole runs of the game's player side against a real server, without screens.</summary>
public abstract class PlayerTest : IAsyncLifetime
{
    protected string Root { get; } = Directory.CreateTempSubdirectory("quillmarsh-player-").FullName;
    private readonly string _deviceId = Guid.NewGuid().ToString("N");

    private GameServer _server = null!;

    protected GameServerOptions Options { get; private set; } = null!;
    protected string Address { get; private set; } = "";
    private string GameFolder => Path.Combine(Root, "game");
    private string ServerFile => Path.Combine(Root, "server.db");
    protected static PersistedData Data => DataPersister.instance._data!;
    protected static RemoteSaves Client => RemoteSaves.instance!;

    public Task InitializeAsync() => StartServer();

    public async Task DisposeAsync()
    {
        World.Quit();
        await StopServer();
        Directory.Delete(Root, true);
    }

    protected async Task StartServer()
    {
        Options = new GameServerOptions
        {
            GivesListedGifts = false,
            DataFile = ServerFile,
            UtcNow = () => Steady.Noon,
            Seed = Steady.Luck,
            HasTournaments = false,
        };
        Configure(Options);
        _server = await GameServer.Start(Options);
        Address = _server.Address;
    }

    protected virtual void Configure(GameServerOptions options)
    {
    }

    protected Task StopServer() => _server.StopAsync();

    /// <summary>Begins a run on this device, as far as the loaded game.</summary>
    protected void StartGame()
    {
        World.Begin(typeof(Brain).Assembly);
        Steady.Hold();
        Device.Current = new QuietDevice(GameFolder) { Id = _deviceId };
        GameHosts._production = Address;
        GameHosts._content = Address;
        new Node("settings").Add<GameSettings>()._asset = new GameSettingsAsset();
        var main = new Node("main");
        main.Add<Brain>();
        main.Add<RemoteSaves>();
        main.Add<TuningDataManager>();
        main.Add<KeyManager>();
        main.Add<UiManager>();
        // Each of these two makes itself its type's instance.
        _ = new GameConsts();
        _ = new ServerTimeManager();
        Brain.instance._credits = new CreditBalanceModel();
        DataPersister.instance.Start();
        Brain._fullyLoaded = true;
    }

    /// <summary>Lets the server answer the first save of a run, tuning included.</summary>
    protected static void MeetServer() =>
        RunUntil(() => !RemoteSaves._firstSave && DataPersister.HasGuid
            && TuningDataManager.instance!._tuningDataDownloaded);

    /// <summary>Runs frames for some seconds of game time.</summary>
    protected static void RunFor(double seconds)
    {
        var end = Time.Now + seconds;
        RunUntil(() => Time.Now >= end);
    }

    /// <summary>Runs frames until something is so, for at most some seconds of game time.</summary>
    protected static void RunUntil(Func<bool> condition, double seconds = 300, float frame = 0.05f)
    {
        var end = Time.Now + seconds;
        while (!condition())
        {
            Assert.True(Time.Now < end, "waited in vain");
            World.Step(frame);
        }
    }
}
