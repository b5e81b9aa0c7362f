/*
 * Fills in the guest's name and portrait as the window is created; its button starts the login and
 * closes it.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows a guest how the others see him, and offers the login.</summary>
public class TournamentIdentityScreen : FullScreenWindow
{
    public static TournamentIdentityScreen? instance;

    public Label _guestText = null!;
    public PlayerPortrait _guestImage = null!;

    [Bindable]
    public void OnFbButtonPressed()
    {
        // Without a lobby bar no login starts, but the window still closes.
        LobbyBottomBar.instance.OrNull()?.ConnectToFB("tournament identity screen");
        Hide();
    }

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
        _guestText.Text = TournamentDataManagerModel.GetGuestName(DataPersister.Existing?._data?.guid);
        _guestImage.ShowPlayer();
        // TournamentBetInterstitial writes the same time, as it shows the player too.
        PersistedDataLog.GetLog()?.lastTimeShownTornamentIdentity = WallClock.Now;
    }
}
