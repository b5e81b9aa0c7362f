using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>An invitation, sealed so that its link cannot name another player.</summary>
public class FriendRequest : ValidatingMessage
{
    public string? senderGuid;
    public string? receiverIpOrId;
    public string? userData;
    public int friendRequestType;
    public DateTime createdDate;

    public override string GetHashMessage() => string.Create(CultureInfo.InvariantCulture,
        $"{senderGuid},{receiverIpOrId},{userData},{friendRequestType},{WireText.Date(createdDate)}");
}
