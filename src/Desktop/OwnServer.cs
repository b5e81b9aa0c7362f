using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Desktop;

/// <summary>The game server that runs beside the game, on the player's own machine.</summary>
internal sealed class OwnServer : IDisposable
{
    private readonly Task<GameServer> _starting;

    /// <summary>Starts the server in the background, so that the window opens meanwhile.</summary>
    public OwnServer(string dataFolder, string edition, string? adminToken) =>
        _starting = Task.Run(() => GameServer.Start(new GameServerOptions
        {
            DataFile = Path.Combine(dataFolder, "server", "server.db"),
            Edition = edition,
            AdminToken = adminToken,
            HostedFolder = Path.Combine(GameContent.Find(), "hosted"),
            Log = Console.Error.WriteLine,
        }));

    /// <summary>Where the server answers; reading this waits until it does.</summary>
    public string Address => _starting.GetAwaiter().GetResult().Address;

    public void Dispose()
    {
        if (_starting.IsCompletedSuccessfully)
            _starting.Result.StopAsync().GetAwaiter().GetResult();
    }
}
