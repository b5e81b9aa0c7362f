using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>The whole game, with ways to give its lobby other machines.</summary>
public abstract class LobbyTest : PlayedTest
{
    protected UILobby Lobby => Game.Lobby;

    protected static GameSettingsAsset Settings => Assets.Load<GameSettingsAsset>("game-settings-target")!;

    /// <summary>All tiles but that of the offers.</summary>
    protected List<UITileNew> MachineTiles => Lobby._tiles.FindAll(tile => !tile._isPromo);

    protected IEnumerable<string> ShownCards =>
        MachineTiles.Where(tile => !tile.IsCleared).Select(tile => tile.ThemeId);

    /// <summary>How many times a machine has been entered.</summary>
    protected int Entries => Game.Log.Count(line => line.Contains("UiManager.HideLobbyAndLoadSlotMachine"));

    protected static SlotMachineLobbyConfig Theme(string id) =>
        Array.Find(Settings._themes._value, theme => theme._id == id)!;

    /// <summary>
    /// Hands the game a theme list as the server would: of ids, perhaps with tags as in "ostrelay [hot]", and with the
    /// level that opens the machine as in "rimerail:40".
    /// </summary>
    protected static void SendList(params string[] machines) => GameSettings.instance.OnTuningDataDownloaded(new()
    {
        // The colon that is added makes an empty level where none is given.
        _gameSettingsThemeData = string.Join('\n', machines.Select(machine => (machine + ":").Split(':'))
            .Select(parts => $"{parts[0]}\nbetOverrides:\ndefaultbet:2\nunlock:{parts[1]}")),
    });

    /// <summary>Appends machines called "extra0" and so on, which have a card and nothing else.</summary>
    protected void AddMachines(int count)
    {
        var extras = Enumerable.Range(0, count).Select(i => new SlotMachineLobbyConfig { _id = "extra" + i }).ToArray();
        foreach (var extra in extras)
            Assets.Add("lobbycard-" + extra._id, Assets.Load<Template>("lobbycard-rimerail")!);
        Settings._themes._value = [.. Settings._themes._value, .. extras];
        Lobby.UpdateLobbyData();
        Game.Wait(1.5);
    }

    protected float XOf(string themeId) => PlayedGame.PlaceOf(Game.Tile(themeId).Node).X;
}
