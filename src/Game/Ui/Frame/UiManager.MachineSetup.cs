using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    /// <summary>Raised when another machine than the last one is entered.</summary>
    public event Action<SlotMachineThemeConfig>? _onSlotMachineChanged;

    // The order matters: each step finds what the ones before have made.
    private void EnterMachine(SlotMachineThemeConfig theme, DownloadRequest? bundle)
    {
        if (!_slotMachine.Exists() || _slotMachineModel == null)
        {
            FailEntering("there is no machine to play it on");
            return;
        }
        _slotMachineModel.SetupForTheme(theme);
        _slotMachine.SetupForTheme();
        LobbyTopBar.instance.OrNull()?.SetupForSlots(immediately: true);
        if (theme._reelsConfig is { } reels)
            ReelManagerView.instance.OrNull()?.CreateReels(_slotMachine, reels);
        UiManagerSlotMachine.LoadTheme(theme);
        _slotMachine.Enabled = true;
        _slotMachine.Node.Active = true;
        StopLobbyAmbience();
        if (DataPersister.instance._log is { } log && !Themes.Same(log.lastSlotMachine, theme._id))
        {
            _onSlotMachineChanged.Raise(theme);
            log.lastSlotMachine = theme._id;
        }
        _slotMachine.SlotMachineIsEntered();
        _slotMachineModel._symbolCollectionManagerModel.LoadSymbols(theme._symbols);
        PaylineController.instance.OrNull()?.LoadHighlightClips(theme._symbols);
        _slotMachineModel.UpdateBetAmounts();
        if (PaylineController.instance.Exists())
        {
            PaylineController.instance.Node.Active = true;
            PaylineController.instance.SetupSymbolHighlightSprites();
            PaylineController.instance.SetZ();
            PaylineController.instance.Hide();
        }
        CreditBalance.instanceLastWin.OrNull()?.Reset();
        MusicController.instance.OrNull()?.SetSlotMachineRef(_slotMachine);
        MusicController.instance.OrNull()?.PlayMusic(delay: 0, forcePlay: false);
        HideLobby(_loadSlotMachineImmediately);
        _slotMachineModel.LoadSlotMachine();
        // Each visit counts a use of the bundle, and leaving for another machine ends only one. So when the same
        // machine is entered again, the last visit's use ends here.
        if (bundle == _currentAssetBundle)
            bundle?.DoneWithAssetBundle(DownloadRequestSource.SlotMachine, clearUnusedResources: false);
        _currentAssetBundle = bundle;
    }
}
