using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class SocialNetworkFacebook
{
    /// <summary>
    /// The player's friends who play too. The game does not ask for the right to read them, so it knows none.
    /// </summary>
    public static List<FacebookUser> _friends = [];

    private static bool _isFirstUpdate = true;

    /// <summary>Raised each time the profile has been read.</summary>
    public static event Action? _onFriendsListUpdated;

    private static void TellOfFriends()
    {
        if (_onFriendsListUpdated == null)
            return;
        _onFriendsListUpdated.Raise();
        if (_isFirstUpdate)
            TrackingEngine.UploadEvent(new(TrackingEventCategory.channel)
            {
                sub2 = TrackingEventSub2.friends,
                cnt = 1,
                val = _friends.Count,
            }, sendToOurTrackingSystem: true);
        _isFirstUpdate = false;
    }
}
