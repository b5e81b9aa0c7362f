using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The window with music, sound, notifications and what else the player may set or look up.</summary>
public partial class OptionsScreen : FullScreenWindow
{
    private const int SECRET_PRESSES = 30;

    public static OptionsScreen? instance;

    /// <summary>False keeps the developer tools away even from an administrator.</summary>
    public static bool _allowAdmin = true;

    /// <summary>The machine waits for a press before each free spin; only the developer panel sets it.</summary>
    public static bool _nonAutoFreeSpin;

    public SlideToggleControl? _musicToggle;
    public SlideToggleControl? _soundEffectToggle;
    public SlideToggleControl? _notificationsToggle;
    public Node? _paytableButton;
    public NotificationBadge? _supportBadge;
    public TextBoxProxy? _version;

    /// <summary>Holds the developer panel, for administrators.</summary>
    public Node? _debugButtons;
    public Template? _debugButtonsPrefab;

    // After enough presses on the version, the player can mail us his id.
    private int _superSecretGuidButtonCounter;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        _expandFromPosition = LobbyTopBar.instance.OrNull()?._optionsButton;
        var frame = UiManager.instance.OrNull();
        _paytableButton?.Active = frame?._parentState == UiState.SlotMachine
            && frame._footprint.paytable.IsNotEmpty();
        ShowDeveloperPanel(_debugButtons, _debugButtonsPrefab);
    }

    protected override void OnStart()
    {
        base.OnStart();
        DataPersister.instance.AddOnDataLoadedCallback(LoadFromSavedData);
        _version?.text = "v" + AppVersion.fullVersion;
        DoneLoading();
    }

    protected override void OnDestroyed()
    {
        DataPersister.Existing?.RemoveOnDataLoadedCallback(LoadFromSavedData);
        base.OnDestroyed();
    }

    private static void ShowDeveloperPanel(Node? holder, Template? panel)
    {
        holder?.Active = DataPersister.IsAdmin;
        if (DataPersister.IsAdmin)
            panel?.Spawn(holder);
    }

    private void LoadFromSavedData(PersistedData record)
    {
        Follow(_soundEffectToggle, record.sounds, SoundTogglePressed);
        Follow(_musicToggle, record.music, MusicTogglePressed);
        Follow(_notificationsToggle, DataPersister.instance._log?.notifications ?? true, NotificationsTogglePressed);
    }

    // A record may be loaded while the window is open: `pressed` must not take its values for the player's wish.
    private static void Follow(SlideToggleControl? toggle, bool on, Action<bool> pressed)
    {
        if (!toggle.Exists())
            return;
        toggle._onToggle -= pressed;
        toggle.SetState(on, instant: true, fireEvent: true);
        toggle._onToggle += pressed;
    }
}
