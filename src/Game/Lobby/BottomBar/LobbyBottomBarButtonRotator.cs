using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One place on the bar for two offers: to rate the game, or else to connect.</summary>
public sealed class LobbyBottomBarButtonRotator : Component
{
    public ReviewButtonLobby _reviewButton = null!;
    public Node _facebookButton = null!;

    /// <summary>Nobody is logged in.</summary>
    public static bool ShouldShowFbLogin() => !SocialNetworkFacebook._loggedIn;

    /// <summary>Logs in to the social network.</summary>
    [Bindable]
    public void ClickedFacebookButton() => LobbyBottomBar.instance.OrNull()?.ConnectToFB("bottom bar");

    protected override void OnUpdate()
    {
        _reviewButton.Node.Active = ReviewButtonLobby.ShouldShowButton();
        _facebookButton.Active = !_reviewButton.Node.Active && ShouldShowFbLogin();
    }
}
