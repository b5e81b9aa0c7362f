/*
 * Reads the player's profile and permissions from the network and spreads them over the game.
 * After a login, GetMyInfo and GetPermissions each send a query, and their answers come back
 * separately. GotMyInfo ties the id to the save, lets TakeProfile fill UserTrackingData, starts
 * the upload and then tells the waiting login and the listeners for friends. TakePermissions fills
 * _privs, which AreAllPermissionsGranted compares with what the game asks for. NetworkJson gives
 * null or undefined for missing parts, so the code tests for these instead of catching errors.
 */
using System.Globalization;
using System.Text.Json;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// What the network tells of the player. None of it goes to the Logger, whose lines get uploaded.
public static partial class SocialNetworkFacebook
{
    private const string USER_INFO_FIELDS = "id,age_range,gender,first_name,locale,picture{url},email";

    /// <summary>
    /// Empty until an answer to GetPermissions has been read, so AreAllPermissionsGranted says no
    /// before that.
    /// </summary>
    private static HashSet<string> _privs = [];

    /// <summary>Reads the profile and ties its id to the player.</summary>
    public static void GetMyInfo()
    {
        if (_loggedIn)
        {
            _network.Query("/me", USER_INFO_FIELDS, GotMyInfo);
            ActivateApp();
            return;
        }
        Logger.LogError("Facebook: GetMyInfo: disconnecting because access token is null");
        // Does more than log out: it also clears the saved id and puts the next offer to connect
        // 48 hours off.
        Disconnect();
    }

    /// <summary>Asks what the player has allowed.</summary>
    public static void GetPermissions(Action? cb)
    {
        if (!_loggedIn)
            return;
        _network.Query("/me/permissions", "", result =>
        {
            if (result.Error != null)
            {
                Logger.Log("Facebook: GetPermissions. Error: " + result.Error);
                return;
            }
            // An answer that cannot be parsed does not stop the callback, whereas a network error
            // returns before it.
            TakePermissions(result.RawResult ?? "");
            cb?.Invoke();
        });
    }

    /// <summary>The player has allowed all that the game asks for reading, or for publishing.</summary>
    public static bool AreAllPermissionsGranted(bool publishPermissions) =>
        _privs.IsSupersetOf(publishPermissions ? PERMISSIONS_PUBLISH : PERMISSIONS_READ);

    /// <summary>Asks for the address of somebody's picture.</summary>
    public static void GetAvatarURL(string fbid, Action<string> onSuccess, Action? onFail)
    {
        if (!_loggedIn)
        {
            onFail?.Invoke();
            return;
        }
        _network.Query("/" + fbid, "picture", result =>
        {
            // After an error the element is undefined, so Text gives null and onFail runs, just as
            // for an answer without a picture.
            var answer = result.Error == null ? NetworkJson.Read(result.RawResult) : default;
            if (answer.Text("picture", "data", "url") is { } url)
                onSuccess(url);
            else
                onFail?.Invoke();
        });
    }

    private static void GotMyInfo(NetworkResult result)
    {
        if (result.Error != null)
        {
            Logger.Log("Facebook get info failed with error: " + result.Error);
            _onError?.Invoke(result.Error);
            return;
        }
        var profile = NetworkJson.Read(result.RawResult);
        if (profile.ValueKind != JsonValueKind.Object)
        {
            Logger.LogWarning("Facebook get info failed. The answer is no profile.");
            return;
        }
        if (profile.Text("id") is { } id)
            DataPersister.instance._FacebookUserId = id;
        var firstName = profile.Text("first_name") is { } name ? AccountRules.Shown(name) : null;
        TakeProfile(profile, firstName);
        // Comes after TakeProfile, so that the new values are already in UserTrackingData.
        RemoteSaves.instance?.UploadUserTrackingData();
        if (firstName != null)
            _onConnected?.Invoke(firstName);
        TellOfFriends();
    }

    private static void TakeProfile(JsonElement profile, string? firstName)
    {
        var data = UserTrackingData.instance;
        // Here and below, a field that is missing or no text keeps the value known so far.
        data.email = profile.Text("email") ?? data.email;
        data.gender = profile.Text("gender") ?? data.gender;
        data.avatarUrl = profile.Text("picture", "data", "url") ?? data.avatarUrl;
        data.locale = profile.Text("locale") ?? data.locale;
        data.location = profile.Text("location", "name") ?? data.location;
        // The month comes first: "3/9/1990" is 9 March. A text without a year, such as "3/9", does
        // not parse and leaves the birthday alone.
        if (DateTime.TryParseExact(profile.Text("birthday"), "M/d/yyyy", CultureInfo.InvariantCulture,
            DateTimeStyles.None, out var birthday))
            data.birthday = birthday;
        if (firstName == null)
            return;
        data.first_name = firstName;
        DataPersister.instance._log?.firstName = firstName;
    }

    private static void TakePermissions(string text)
    {
        var items = NetworkJson.Read(text).Find("data");
        // Covers both a text that is no JSON and one without a "data" list. Unless the quoted name
        // turns up in the raw text, _privs keeps its earlier content.
        if (items.ValueKind != JsonValueKind.Array)
        {
            Logger.LogWarning("Facebook: GetPermissions: failed parsing. falling back to naive mode");
            if (text.Contains("\"publish_actions\""))
                _privs = [.. PERMISSIONS_PUBLISH];
            return;
        }
        // Begins anew, so that a permission missing from this answer does not linger from the last
        // one.
        _privs = [];
        // An item with permission "email" and status "granted" adds "email"; an older item such as
        // {"email":1,"public_profile":1} adds both of its keys.
        foreach (var item in items.EnumerateArray())
            if (item.Text("status") == "granted" && item.Text("permission") is { } permission)
                _privs.Add(permission);
            // The older form of the answer has the permissions as keys.
            else if (item.ValueKind == JsonValueKind.Object)
                _privs.UnionWith(item.EnumerateObject().Select(entry => entry.Name));
    }
}
