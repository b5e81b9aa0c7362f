using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Reminds a player who leaves a machine of what his rank would win.</summary>
public class TournamentIsntOverScreen : FullScreenWindow
{
    public static TournamentIsntOverScreen? instance;

    public Label? _rankText;
    public Label? _coinText;

    /// <summary>The player's present rank would win something.</summary>
    public static bool ShouldShow() => TournamentDataManager.instance?._currentWinnings > 0;

    /// <summary>Stays at the machine.</summary>
    [Bindable]
    public void PlayButtonClick() => CloseButtonOnClick();

    /// <summary>Leaves all the same.</summary>
    [Bindable]
    public void LobbyButtonClick() => UiManager.instance.GoBack(lobbyFromFSW: true);

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        if (TournamentDataManager.instance is not { } state)
            return;
        _rankText?.Text = HelperMethods.GetEndedRank(state.GetCurrentPlayerRank());
        _coinText?.SetNumber(state._currentWinnings, Label.Icon);
    }
}
