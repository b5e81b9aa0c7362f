/*
 * Holds a friend's id, names, picture address and kind, and compares entries by these values
 * instead of by reference.
 */
namespace Quillmarsh.Game;

/// <summary>A friend, as an entry of a long list.</summary>
public class FacebookUser : ScrollableAreaItem
{
    public string? _firstName;
    public string? _lastName;
    public FriendType _type;

    public FacebookUser(string id, string firstName, string lastName, string? avatarUrl)
    {
        _snId = id;
        _firstName = firstName;
        _lastName = lastName;
        // Without an address of its own, the picture's is derived from the id.
        _avatarUrl = avatarUrl ?? GetFacebookPicFilename(id);
    }

    public enum FriendType
    {
        InvitableFriend = 0,
        GameFriend = 1,
        Self = 2,
    }

    /// <summary>
    /// Equals and GetHashCode both rest on this tuple, so they can't drift apart. The fields can
    /// change, and an entry altered while it is a key in a hash table won't be found again.
    /// </summary>
    private (string?, string?, string?, string?, FriendType) Values =>
        (_snId, _firstName, _lastName, _avatarUrl, _type);

    public static string GetFacebookPicFilename(string id) =>
        TournamentGameUiPanel.GetFacebookPicFilename(id, large: false);

    /// <summary>Another entry with the same values.</summary>
    public FacebookUser Copy() => new(_snId!, _firstName!, _lastName!, _avatarUrl) { _type = _type };

    public override string GetName()
    {
        var name = $"{_firstName} {_lastName}".CleanFromNonAscii().Trim();
        // A name with nothing left after the cleaning is shown as "?".
        return name.IsNotEmpty() ? name : "?";
    }

    public override bool Equals(object? obj) => obj is FacebookUser other && Values == other.Values;

    public override int GetHashCode() => Values.GetHashCode();

    public override string ToString() => $"<{_snId}> :: {GetName()}";
}
