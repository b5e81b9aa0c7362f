/*
 * Chooses between the offer and the connected side once, in OnStart, by
 * SocialNetworkFacebook._loggedIn; nothing here follows a login or logout that comes later.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Offers the login, or shows who is logged in.</summary>
public class NetworkCard : Component
{
    public Node _offer = null!;
    public Label? _bonus;
    public Node _connected = null!;
    public Label _name = null!;
    public PlayerPortrait _portrait = null!;

    protected override void OnStart()
    {
        var isConnected = SocialNetworkFacebook._loggedIn;
        _offer.Active = !isConnected;
        _connected.Active = isConnected;
        _bonus?.SetNumber(AccountRules.CONNECTION_BONUS, "+", " for connecting");
        // A player without a first name appears under the network's name.
        _name.Text = DataPersister._FirstName ?? PracticeNetwork.NAME;
        if (isConnected)
            _portrait.ShowPlayer();
    }
}
