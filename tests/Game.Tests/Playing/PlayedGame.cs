using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

/// <summary>The whole game with its server, as a player has it, on a clock that the test steps.</summary>
public partial class PlayedGame : IDisposable
{
    protected const float FRAME = 1 / 30f;

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmarsh-played-").FullName;
    private GameServer? _server;

    public PlayedGame()
    {
        ServerOptions = new GameServerOptions
        {
            DataFile = Path.Combine(_folder, "server", "server.db"),
            ContentFolder = KnownLobby.Folder,
            HostedFolder = Path.Combine(GameContent.Find(), "hosted"),
            UtcNow = () => UtcNow + _serverLead,
            Seed = Steady.Luck,
            HasTournaments = false,
            GivesListedGifts = false,
            SendsPromotions = false,
        };
        WallClock.Source = () => UtcNow;
        StartServer();
    }

    public GameServerOptions ServerOptions { get; }

    /// <summary>Machines explain their symbols when they are entered, as they do for a player.</summary>
    public bool HasHelp { get; set; }

    public PersistedData Record => DataPersister.instance._data!;

    /// <summary>Starts the game and waits until the lobby can be used.</summary>
    public void Start(Action? prepare = null)
    {
        Launch(prepare);
        Until(() => Brain._fullyLoaded && LoadingBackgroundController._instance == null
            && TuningDataManager.instance!._tuningDataDownloaded);
        // The window about the stars would come with whichever spin is the first big win.
        Record.masteryStarsShown = true;
        // And this notice with the first VIP rank.
        DataPersister.instance._log!.numVipSyncShown = int.MaxValue;
        Wait(1.5);
    }

    /// <summary>Starts the game and leaves it at its first frame; content may be changed just before.</summary>
    public void Launch(Action? prepare = null)
    {
        QuillmarshGame.Begin(new QuietDevice(Files) { Id = DeviceId });
        Edition.Chosen = _edition;
        IsRunning = true;
        Steady.Hold(() => UtcNow, IsHeldBack);
        Log.Clear();
        Errors.Clear();
        Logger._handleLogCallback += (line, trace, type) =>
        {
            Log.Add(line);
            if (type is LogType.Error or LogType.Exception) Errors.Add($"{line}\n{trace}");
        };
        OnLaunch();
        ChooseBonuses();
        prepare?.Invoke();
        QuillmarshGame.Start(_address);
    }

    /// <summary>Ends the run as the closed window does; the next start finds its files.</summary>
    public void Quit()
    {
        if (!IsRunning) return;
        World.Quit();
        _computer.LaunchDate = UtcNow;
        IsRunning = false;
        Logger.Close();
    }

    /// <summary>Ends the run as a power cut does: nothing more is written or sent.</summary>
    public void Kill()
    {
        StopServer();
        var written = Directory.GetFiles(Files).ToDictionary(path => path, File.ReadAllBytes);
        Quit();
        foreach (var path in Directory.GetFiles(Files))
            File.Delete(path);
        foreach (var (path, bytes) in written)
            File.WriteAllBytes(path, bytes);
        StartServer();
    }

    /// <summary>Lets seconds of game time pass.</summary>
    public void Wait(double seconds = FRAME)
    {
        for (var passed = 0.0; passed < seconds - 1e-6; passed += FRAME) Frame();
    }

    /// <summary>Runs frames until something holds; after so many seconds it fails with the end of the log.</summary>
    public void Until(Func<bool> condition, double seconds = 60,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var passed = 0.0; !condition(); passed += FRAME)
        {
            if (passed > seconds)
                Assert.Fail($"waited in vain for {what}\n{string.Join('\n', Log.TakeLast(25).Concat(Errors.Take(3)))}");
            Frame();
        }
    }

    /// <summary>Fails when the game has logged an error or an exception.</summary>
    public void AssertNoErrors() => Assert.True(Errors.Count == 0, string.Join('\n', Errors.Distinct().Take(10)));

    public virtual void Dispose()
    {
        QuitEverywhere();
        StopServer();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected virtual void OnLaunch()
    {
    }

    protected virtual void Step() => World.Step(FRAME);

    private void Frame()
    {
        RunOthers();
        RunFrame();
    }

    private void RunFrame()
    {
        AwaitReleasedTransfers();
        Step();
        SkipDailyBonus();
        if (!HasAgeGate)
            DataPersister.Existing?._log?.seenAgeGateScreen = true;
        if (!HasHelp)
            UiManager.instance?._machineSymbolTutorial = null;
    }
}
