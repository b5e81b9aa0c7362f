/*
 * Takes the player from the lobby into a machine. HideLobbyAndLoadSlotMachine takes the screen's
 * lock and gets the theme in one of three ways: from the game's own resources, from a finished
 * download or through a new download request. All three meet in LoadSlotMachineAssetBundle, whose
 * routine hands the loaded theme to EnterMachine, or calls FailEntering when there is none. The
 * loads span frames in which the player may leave or pick another theme, so later steps check
 * _parentState or the theme's id again.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    internal const string MACHINE_TEMPLATE = "slot machine - ";

    /// <summary>The machine's tournament is joined as well; the machine reads this when it loads.</summary>
    public bool _enterTournament;

    /// <summary>The theme that was last entered.</summary>
    private SlotMachineLobbyConfig? _themeConfigForLobby;

    /// <summary>The loaded theme; it stays loaded in the lobby until another one is entered.</summary>
    private SlotMachineThemeConfig? _themeConfig;
    /// <summary>
    /// The bundle use held for the machine last entered, null if that came from resources.
    /// EnterMachine sets it, and it outlasts the return to the lobby.
    /// </summary>
    private DownloadRequest? _currentAssetBundle;
    /// <summary>
    /// Kept until EnterMachine passes it to HideLobby, after the load.
    /// </summary>
    private bool _loadSlotMachineImmediately;

    /// <summary>The lobby may enter a machine.</summary>
    public bool CanLeaveLobby() => !_getNewestSave;

    /// <summary>The lobby's last question before it enters a machine.</summary>
    public bool ShouldLoadSlotMachine()
    {
        // Only the first reason that applies is logged. A full-screen window over the lobby also
        // refuses, since _state is then not Lobby.
        string reason;
        if (_isDataResetting)
            reason = "we're reloading data.";
        else if (GiftBoxWindow.instance.OrNull()?.Shown() == true)
            reason = "we're in the gift box window";
        else if (_state != UiState.Lobby)
            reason = $"we're not in UiState == Lobby. state({_state})";
        else
            return true;
        Logger.Log("ShouldLoadSlotMachine: not loading slot machine because " + reason);
        return false;
    }

    /// <summary>Leaves the lobby for a machine.</summary>
    /// <param name="theme">The machine's theme.</param>
    /// <param name="immediately">The lobby goes at once instead of sliding out.</param>
    /// <param name="tryEnterTournament">The machine's tournament is joined as well.</param>
    /// <param name="currentDownload">The theme's finished download, if it came so.</param>
    public void HideLobbyAndLoadSlotMachine(SlotMachineLobbyConfig theme, bool immediately, bool tryEnterTournament,
        DownloadRequest? currentDownload)
    {
        // Must run before _themeConfigForLobby is overwritten below, as it still names the last
        // theme here. Entering the same machine again keeps its template and bundle.
        if (_themeConfigForLobby != null && !Themes.Same(_themeConfigForLobby._id, theme._id))
        {
            _themeConfig = null;
            _currentAssetBundle?.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: true);
            _currentAssetBundle = null;
            // Without ignoreTimer, an unload less than three seconds ago would make this one do
            // nothing.
            UnloadAssets(delay: 0, ignoreTimer: true);
        }
        UILobby.instance.OrNull()?.SetLockStatus(locked: true);
        // Held through the whole load; UnloadLobby or FreeWhenMachineIsLoaded frees it. Until then
        // CacheSlotMachineButtonClick keeps a click for later.
        _inStateTransition = true;
        ForgetMachineClicks();
        Logger.Log($"UiManager.HideLobbyAndLoadSlotMachine: {GetCurrentStateDebugInfo()}, newTheme={theme._id}");
        SetScreen(UiState.SlotMachine);
        _themeConfigForLobby = theme;
        _loadSlotMachineImmediately = immediately;
        var tournaments = TournamentDataManager.instance.OrNull();
        // Free spins left from an earlier visit pay in the tournament that they were won in.
        var joinsForFreeSpins = tournaments?.JoinForFreeSpins(theme._id) == true;
        var hasJackpot = !theme._forceNoJackpot && tournaments?.TryGetProgressiveTournament(theme._id) != null;
        _enterTournament = joinsForFreeSpins || tryEnterTournament || hasJackpot;

        if (!theme._dlSlot)
        {
            StartRoutine(LoadSlotMachineFromResources(theme));
            return;
        }
        var callbacks = new DownloadRequestCallbackGroup
        {
            _successCb = SlotMachineDownloaded,
            _assetBundleLoadedCb = LoadSlotMachineAssetBundle,
            _errorCb = _ => FailEntering("the download of " + theme._id + " failed"),
        };
        // Not true for a null request either, so with no download, or one still running,
        // DownloadTheme is asked instead.
        if (currentDownload?._isDownloading == false)
        {
            // Has to be in place before LoadSlotMachine asks for the bundle, as the way on into
            // the machine runs through these callbacks.
            currentDownload._callbacks[DownloadRequestSource.SlotMachine] = callbacks;
            LoadSlotMachine(currentDownload);
            return;
        }
        DownloadManager.instance.DownloadTheme(theme._id, DownloadRequestSource.SlotMachine, callbacks);
    }

    private IEnumerator LoadSlotMachineFromResources(SlotMachineLobbyConfig theme)
    {
        // Still set when the same theme is entered again, which skips the load. Otherwise bundles
        // on their way out are waited for first.
        if (_themeConfig == null)
        {
            yield return DownloadManager.WaitForAssetBundleUnloaded();
            yield return LoadTheme(theme._id);
        }
        // Null stands for a theme without a bundle, so no use has to be ended later.
        LoadSlotMachineAssetBundle(null);
    }

    // Answers that the file is accepted.
    private bool SlotMachineDownloaded(DownloadRequest req)
    {
        LoadSlotMachine(req);
        return true;
    }

    private void LoadSlotMachine(DownloadRequest req)
    {
        // A late download must not open the wrong machine: if A finishes after the player has
        // picked B, the ids differ and A is only logged.
        if (IsMachineOn)
            Logger.Log("not playing slot machine because we already have one enabled");
        else if (_themeConfigForLobby == null)
            Logger.LogError("ThemeConfig is null in UiManager.LoadSlotMachine!");
        else if (!Themes.Same(req._theme, _themeConfigForLobby._id))
            Logger.Log($"not playing slot machine because we are trying to play {_themeConfigForLobby._id}"
                + " but it isnt downloaded yet");
        else
            req.LoadAssetBundle(DownloadRequestSource.SlotMachine);
    }

    // The player may have gone back to the lobby while the machine loaded.
    private void LoadSlotMachineAssetBundle(DownloadRequest? req)
    {
        if (_parentState == UiState.SlotMachine)
            StartRoutine(LoadSlotMachineAssetBundleCor(req));
    }

    private IEnumerator LoadSlotMachineAssetBundleCor(DownloadRequest? req)
    {
        if (req != null)
        {
            // The choice may have changed since the bundle was asked for; its use is ended here,
            // as EnterMachine will not take it over.
            if (!Themes.Same(req._theme, _themeConfigForLobby?._id))
            {
                req.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: true);
                yield break;
            }
            yield return LoadTheme(req._theme);
        }
        if (_themeConfig != null)
            yield return Assets.Warm(_themeConfig._id);
        // Asked again because the player may have left during the waits above. The bundle's use
        // then ends here, while the theme stays loaded.
        if (_parentState != UiState.SlotMachine)
            req?.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: true);
        else if (_themeConfig == null)
            FailEntering("its template is missing");
        else
            EnterMachine(_themeConfig, req);
    }

    private IEnumerator LoadTheme(string themeId)
    {
        // Template names are in lower case: a theme "Abc" is looked up as "slot machine - abc".
        // The invariant form keeps that the same in every system language.
        var load = Assets.LoadAsync<Template>(MACHINE_TEMPLATE + themeId.ToLowerInvariant());
        yield return load;
        // Ends as null when the asset is missing or not a Template; the routine that waits for
        // this load then decides what to do.
        _themeConfig = (load.Result as Template)?.Prototype.Get<SlotMachineThemeConfig>();
        if (_themeConfig == null)
            Logger.LogError("Theme not loaded " + MACHINE_TEMPLATE + themeId.ToLowerInvariant());
        else
            _themeConfig.Init();
    }

    private void FailEntering(string reason)
    {
        // A failure that arrives after the player has left, or while a machine is already on, must
        // not throw anyone out or show a message.
        if (_parentState != UiState.SlotMachine || IsMachineOn)
            return;
        Logger.LogError($"UiManager: {_themeConfigForLobby?._id} cannot be entered: {reason}");
        ReturnToLobby(immediately: true, onFirstLoad: false);
        Brain.instance.ShowGenericErrorMessage(
            "This machine can't be opened right now. Please try again later.", cb: null, buttonText: "OK");
    }
}
