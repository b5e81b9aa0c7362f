/*
 * Talks to the game server's "/social" address by posted forms and holds the session in memory
 * and, through SessionFile, on disk. Init must run before UserId and AccessToken can tell of a
 * login from an earlier run. LogIn only opens the window, which calls Submit; a good reply ends in
 * Keep. Other requests go through Query to Ask, which drops the session when the server no longer
 * accepts its token.
 */
using System.Collections;
using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Marsh Friends: the network that our own game server plays, with accounts for practice.</summary>
public sealed class PracticeNetwork : ISocialNetwork
{
    public const string NAME = "Marsh Friends";

    private const float TIMEOUT = 15;
    private const int UNAUTHORIZED = 401;

    private LoginReply? _session;

    public bool IsInitialized { get; private set; }

    public string? UserId => _session?.id;

    public string? AccessToken => _session?.token;

    private static string Address => RemoteSaves.SAVE_HOST + "/social";

    public void Init(Action done)
    {
        _session = SessionFile.Read();
        IsInitialized = true;
        done();
    }

    public void LogIn(string[] permissions, Action<NetworkResult> done)
    {
        // Success is judged by the session alone, so a window closed without a login gives
        // "cancelled".
        void Answer() => done(new(RawResult: null, Error: _session == null ? "cancelled" : null));
        HelperMethods.CallAfterCondition(
            () => UiManager.instance.ShowLoginWindow(this, Answer),
            () => Brain.FullyLoaded && LoadingBackgroundController._instance == null
                && !UiManager.instance._enteringLobbyAnimationsPlaying);
    }

    public void LogOut()
    {
        // Ask takes the token from the session that Forget clears, so the query has to come first.
        if (_session != null)
            Query("/logout", "", _ => { });
        Forget();
    }

    // This network counts no visits; it takes the moment to notice a login that has ended meanwhile.
    public void ActivateApp()
    {
        if (_session != null)
            Query("/me/permissions", "", _ => { });
    }

    public void Query(string path, string fields, Action<NetworkResult> done)
    {
        var isAboutPlayer = path is "/me" or "/me/permissions" or "/logout";
        // A friend's path such as "/123" becomes "/people/123"; escaping turns a slash within the
        // id into "%2F", so it stays one segment.
        var address = isAboutPlayer ? path : "/people/" + Uri.EscapeDataString(path[1..]);
        Brain.instance.StartRoutine(Ask(address, fields, done));
    }

    public void GetAppLink(Action<NetworkResult> done) => done(new(GameConsts.APP_LINK));

    /// <summary>Sends what the player typed; a refusal comes in words for the player.</summary>
    public IEnumerator Submit(string name, string password, int? portrait, Action<string> refused)
    {
        using var post = WebRequest.PostForm(Address + "/login",
            [
                new("name", name),
                new("password", password),
                new("portrait", portrait?.ToString(CultureInfo.InvariantCulture) ?? ""),
                new("guid", DataPersister.Existing?._data?.guid ?? ""),
            ], TIMEOUT);
        yield return post;
        // An error or an unreadable answer counts as unreachable; only an answer that could be
        // read can refuse in the server's own words.
        if (post.Error != null || SessionFile.Parse(post.Text) is not { } reply)
            refused(NAME + " can't be reached. Please try again later.");
        else if (reply.IsLogin())
            Keep(reply);
        else
            refused(reply.error ?? "That did not work.");
    }

    private IEnumerator Ask(string path, string fields, Action<NetworkResult> done)
    {
        var token = AccessToken;
        using var post = WebRequest.PostForm(Address + path,
            [new("access_token", token ?? ""), new("fields", fields)], TIMEOUT);
        yield return post;
        // The token may have changed during the wait. A 401 for an old one must not end a newer
        // login, so the session goes only if its token is still the one that was sent.
        if (post.Status == UNAUTHORIZED && token == AccessToken)
            Forget();
        done(new(post.Text, post.Error));
    }

    private void Forget() => Keep(null);

    /// <summary>
    /// Memory and disk change together here; null clears the one and deletes the file of the other.
    /// </summary>
    private void Keep(LoginReply? session)
    {
        _session = session;
        SessionFile.Write(session);
    }
}
