using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The frame around all screens: which one shows, the windows over it, and the way from one to another.</summary>
public partial class UiManager : Component
{
    public static UiManager instance = null!;

    /// <summary>The frame's own canvas.</summary>
    public Node? _canvas;
    public Camera? _cameraUi;

    public SlotMachine? _slotMachine;
    public SlotMachineModel? _slotMachineModel;
    public UiManagerSlotMachine? _slotMachineUi;

    /// <summary>Turns while a window waits for something.</summary>
    public Spinner? _spinnerPrefab;

    public UiState _state;

    /// <summary>The screen under the windows; never a window.</summary>
    public UiState _parentState;

    /// <summary>What lay under the windows when the first of them opened.</summary>
    public UiState _lastState;

    /// <summary>A screen is on its way in or out; input waits until it stands.</summary>
    public bool _inStateTransition;

    /// <summary>The window with the focus.</summary>
    public iWindow? _currentFullScreenWindow;

    /// <summary>Hurries the experience stars that are on their way to the level bar.</summary>
    public Action? _pendingExpManagerStars;

    /// <summary>The lobby still slides in; its pop-ups wait.</summary>
    public bool _enteringLobbyAnimationsPlaying;

    /// <summary>The player's record has been taken in once.</summary>
    public bool _loaded;

    /// <summary>A newer save from the server is being fetched or applied: no windows, spins, saves or purchases.</summary>
    public bool _getNewestSave;

    protected override void OnCreated() => instance = this;
}
