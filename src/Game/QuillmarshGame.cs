using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Starts the game on an engine that somebody else steps: a window, or a test with its own clock.</summary>
public static class QuillmarshGame
{
    /// <summary>Makes the engine ready for the game's content, with nothing left of an earlier run.</summary>
    public static void Begin(IDevice? device = null)
    {
        var game = typeof(QuillmarshGame).Assembly;
        World.Begin(game);
        if (device != null) Device.Current = device;
        Logger.Open(Device.Current.DataFolder);
        ProtocolLog._info = Logger.Log;
        ProtocolLog._error = Logger.LogError;
        ComponentTypes.Register(game);
        Layers.Define();
        // "FSW" is the sheet of the full-screen windows.
        SortingLayers.Define("FSW", "Popup", "Fade");
        GameContent.Mount();
    }

    /// <summary>
    /// Opens the loading screen, which goes on to the lobby by itself; an address moves all servers there.
    /// </summary>
    public static void Start(string? server = null)
    {
        if (server != null) GameHosts.MoveTo(server);
        Scenes.Load("loading-scene");
    }
}
