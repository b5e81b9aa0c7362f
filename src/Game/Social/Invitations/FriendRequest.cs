using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// An invitation, sealed so that its link cannot name another player. The seal covers all fields, but only sender and
/// type are filled in.
/// </summary>
public class FriendRequest : ValidatingMessage
{
    public string? senderGuid;
    public string? receiverIpOrId;
    public string? userData;

    /// <summary>A <see cref="InviteFriends.FriendRequestType"/>.</summary>
    public int friendRequestType;
    public DateTime createdDate;

    public override string GetHashMessage() => string.Create(CultureInfo.InvariantCulture,
        $"{senderGuid},{receiverIpOrId},{userData},{friendRequestType},{WireText.Date(createdDate)}");
}
