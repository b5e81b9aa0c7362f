using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The frame around all screens: which one shows, the windows over it, and the ways between them.</summary>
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

    /// <summary>What is shown instead of the tiled lobby where an edition has none.</summary>
    public UIComponent? _mainScreenMiddle;

    /// <summary>The developer tools write here.</summary>
    public TextBoxProxy? _debugText;

    public PrefabFootprintConfig _footprint = null!;

    /// <summary>The player's record has been taken in once.</summary>
    public bool _loaded;

    /// <summary>A newer save is being fetched or applied: no windows, spins, saves or purchases.</summary>
    public bool _getNewestSave;

    protected override void OnCreated()
    {
        instance = this;
        Logger.LogDetail($"UiManager.OnCreated: {Time.Real:N2} s");
        // Measures the screen for all that asks for its shape.
        Brain.instance.OrNull()?.GetScreenSize();
        _footprint = GameSettings.instance._footprint ?? new PrefabFootprintConfig();
        FullScreenWindow._onOtherWindowOpening += OnOtherUiOpen;
        FullScreenWindow._onOtherWindowClosed += OnOtherUiClosed;
        _cameraUi = CameraLocator.instance.OrNull()?._ui;
        _uiButtons = [.. LobbyTopBar.instance.OrNull()?._buttons ?? [],
            .. LobbyBottomBar.instance.OrNull()?._buttons ?? []];
        SetUiButtonStatus(false);
        SetPhysicsSettings();
    }

    protected override void OnStart()
    {
        Logger.LogDetail($"UiManager.OnStart: {Time.Real:N2} s");
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
    }

    /// <summary>The lobby entry of a machine that is listed now, or null.</summary>
    public SlotMachineLobbyConfig? GetThemeConfig(string themeId) =>
        Array.Find(GameSettings.instance._themes, theme => Themes.Same(theme._id, themeId));

    /// <summary>The lobby entry of a machine that is listed now; null also before there is a frame.</summary>
    public static SlotMachineLobbyConfig? GetThemeLobbyConfig(string themeId) =>
        instance.OrNull()?.GetThemeConfig(themeId);

    /// <summary>The machine exists here and is more than an announcement.</summary>
    public bool IsThemeValidForGame(string themeId) => GetThemeConfig(themeId) is { } theme && IsPlayable(theme);

    /// <summary>How many machines are more than announcements.</summary>
    public int GetNumPlayableThemes() => GameSettings.instance._themes.Count(IsPlayable);

    /// <summary>The machine at the head of the list.</summary>
    public static string GetFirstTheme() => GameSettings.instance._themes[0]._id;

    private static bool IsPlayable(SlotMachineLobbyConfig theme) =>
        theme._TagType != ThemeSelectorTags.TagType.ComingSoon;
}
