using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Brings the game from an empty scene to the lobby, step by step, while the loading screen moves.</summary>
public partial class GameLoadingManager : Component
{
    public static GameLoadingManager instance = null!;

    /// <summary>The loader has done its part; <see cref="Brain.FullyLoaded"/> waits for others too.</summary>
    public static bool _loaded;

    /// <summary>The machine is the one for narrow screens.</summary>
    public static bool _tabletSlotMachine;

    /// <summary>What is there for the whole run: log collector, store client, gifts.</summary>
    public Template? _importantStuff;

    public Template? _reelSpinManager;
    public Template? _spewManager;
    public Template? _bigWinText;
    public Template? _uiManager;
    public TreasurePrizeDefinitions? _prizeDef;

    /// <summary>Holds the lobby; it fills the screen.</summary>
    public Node? _uiCanvas;

    /// <summary>The paylines of themes that define none.</summary>
    public TextAsset? _defaultPaylineFile;

    /// <summary>Paylines that themes share; a theme includes a range of them.</summary>
    public TextAsset? _globalPaylineFile;

    public PromoManager? _promoManager;

    private GameSettings _gameSettings = null!;
    private PrefabFootprintConfig _footprint = null!;

    protected override void OnCreated()
    {
        instance = this;
        StartRoutine(Brain.WatchGate());
        StartRoutine(LoadLobbyAssets());
    }

    // A name without content loads nothing, and the loader goes on.
    private static IEnumerator Load(string name, Action<Node?>? callback = null)
    {
        if (name.IsEmpty()) yield break;
        var request = AsynchronousLoadingManager.RequestGameObjectLoad(name, callback, ignoreLock: true);
        while (request is { _loading: true }) yield return null;
    }
}
