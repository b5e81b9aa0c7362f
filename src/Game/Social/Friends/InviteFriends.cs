namespace Quillmarsh.Game;

/// <summary>Invites a friend by e-mail or text message.</summary>
public static partial class InviteFriends
{
    public static void EmailFriendButtonPressed()
    {
    }

    public static void TextFriendButtonPressed()
    {
    }
}
