using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The frame around all screens: which one shows, the windows over it, and the way back.</summary>
public partial class UiManager : Component
{
    public static UiManager? instance;

    public UiState _state;

    /// <summary>The player's record has been taken in.</summary>
    public bool _loaded;

    /// <summary>A screen is on its way in or out; nothing else may start.</summary>
    public bool _inStateTransition;

    /// <summary>A newer save from the server is being fetched or applied.</summary>
    public bool _getNewestSave;

    public bool _enteringLobbyAnimationsPlaying;
    public iWindow? _currentFullScreenWindow;

    protected override void OnCreated() => instance = this;

    /// <summary>One step back; false when there is none.</summary>
    public bool GoBack(bool lobbyFromFSW) => false;

    /// <summary>Spins the machine as if its button had been pressed.</summary>
    public void SpinReels()
    {
    }

    /// <summary>A machine's lobby entry.</summary>
    public SlotMachineLobbyConfig? GetThemeConfig(string themeId) => GameSettings.instance.GetLobbyCard(themeId);

    /// <summary>Starts the lobby's music, once the sounds are there.</summary>
    public void PlayFirstMusic() => AudioPlayer.instance?.PlayLobbyMusic();
}
