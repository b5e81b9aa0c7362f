using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Brings the game from an empty scene to the lobby.</summary>
public partial class GameLoadingManager : Component
{
    public static GameLoadingManager instance = null!;

    /// <summary>Set when all that remains is to wait for the gate.</summary>
    public static bool _loaded;

    /// <summary>The machine is the one for narrow screens.</summary>
    public static bool _tabletSlotMachine;

    public Template? _importantStuff;
    public Template? _reelSpinManager;
    public Template? _spewManager;
    public Template? _bigWinText;
    public Template? _uiManager;

    /// <summary>Holds the lobby; it fills the screen.</summary>
    public Node? _uiCanvas;

    public TextAsset? _defaultPaylineFile;
    public TextAsset? _globalPaylineFile;

    protected override void OnCreated() => instance = this;
}
