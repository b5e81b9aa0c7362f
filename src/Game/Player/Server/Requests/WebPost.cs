using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How a run of <see cref="WebPost"/> ended: with the copy that answered, or with an error.</summary>
public class WebPostResult
{
    public WebRequest? www;
    public string? error;
}

/// <summary>
/// Sends one request over a bad connection: more copies start while none makes progress, and the first answer wins.
/// </summary>
public class WebPost
{
    public const int MAX_CONCURRENT_REQUESTS = 5;

    private const int FRAMES_BETWEEN_LOOKS = 15;
    private const float GRACE = 11;

    private readonly WebRequest?[] _posts = new WebRequest?[MAX_CONCURRENT_REQUESTS];
    private readonly float[] _progress = new float[MAX_CONCURRENT_REQUESTS];
    private int _pendingRequests;
    private int _totalRequests;

    /// <summary>Runs until a copy answers or <paramref name="emergencyTimeout"/> passes without progress.</summary>
    public IEnumerator Post(WebPostResult? output, string url, IEnumerable<KeyValuePair<string, string>>? form,
        byte[]? bytes, float timeout, float emergencyTimeout)
    {
        if (output == null)
        {
            Logger.LogError("WebPost.Post: output must not be null");
            yield break;
        }
        var retryTime = Time.Now + timeout;
        var emergencyTime = Time.Now + emergencyTimeout;
        // The looks begin a little before, so that a copy that still moves puts the retry off.
        var stallCheckTime = retryTime - 5;
        Begin(url, form, bytes);
        while (true)
        {
            if (Time.Now >= stallCheckTime)
            {
                var hasMoved = NoteProgress();
                if (hasMoved)
                {
                    emergencyTime = Math.Max(emergencyTime, Time.Now + GRACE);
                    retryTime = Math.Max(retryTime, Time.Now + GRACE);
                }
                else if (Time.Now >= emergencyTime)
                {
                    Logger.LogWarning($"WebPost.Post: emergency timeout. url({WithoutQuery(url)}) "
                        + $"totalRequests({_totalRequests}) pendingReqs({_pendingRequests})");
                    output.error = "emergencyTimeout";
                    break;
                }
                else if (_pendingRequests < MAX_CONCURRENT_REQUESTS && Time.Now >= retryTime)
                {
                    retryTime += timeout;
                    Logger.LogWarning($"WebPost.Post: timed out. retrying. url({WithoutQuery(url)}) "
                        + $"totalRequests({_totalRequests + 1}) pendingReqs({_pendingRequests + 1})");
                    Begin(url, form, bytes);
                }
            }
            yield return Wait.Frames(FRAMES_BETWEEN_LOOKS);
            output.www = TakeAnswer(url);
            if (output.www != null)
                break;
        }
        if (_pendingRequests > 0)
            RemoteSaves.instance?.StartRoutine(FinishPendingRequests(url));
    }

    /// <summary>An address as it may be logged: its query can name the player.</summary>
    public static string WithoutQuery(string url) => url.Split('?')[0];

    /// <summary>Sees off the copies that nobody waits for any more.</summary>
    public IEnumerator FinishPendingRequests(string url)
    {
        while (_pendingRequests > 0)
        {
            yield return Wait.Frames(FRAMES_BETWEEN_LOOKS);
            for (var slot = 0; slot < _posts.Length; slot++)
                if (_posts[slot] is { IsDone: true })
                    Take(slot);
        }
    }

    private void Begin(string url, IEnumerable<KeyValuePair<string, string>>? form, byte[]? bytes)
    {
        var slot = Math.Max(0, Array.IndexOf(_posts, null));
        if (form != null)
            _posts[slot] = WebRequest.PostForm(url, form);
        else if (bytes != null)
            _posts[slot] = WebRequest.Post(url, bytes);
        else
            _posts[slot] = WebRequest.Get(url);
        _pendingRequests++;
        _totalRequests++;
    }

    private WebRequest? TakeAnswer(string url)
    {
        for (var slot = 0; slot < _posts.Length; slot++)
        {
            if (_posts[slot] is not { IsDone: true })
                continue;
            var post = Take(slot);
            if (post.Error != null)
            {
                Logger.LogWarning($"WebPost.Post: http error. url({WithoutQuery(url)}) error({post.Error})");
                RemoteSaves.instance?.CheckConnection();
            }
            else if (post.Text.Length > 0)
                return post;
            else
                Logger.Log($"WebPost.Post: missing response text. url({WithoutQuery(url)})");
        }
        return null;
    }

    private WebRequest Take(int slot)
    {
        var post = _posts[slot]!;
        _posts[slot] = null;
        _pendingRequests--;
        return post;
    }

    /// <summary>Notes how far each copy is; true when one has got further since the last look.</summary>
    private bool NoteProgress()
    {
        var hasMoved = false;
        for (var slot = 0; slot < _posts.Length; slot++)
        {
            if (_posts[slot] is not { IsDone: false } post)
                continue;
            hasMoved |= post.Progress > _progress[slot];
            _progress[slot] = post.Progress;
        }
        return hasMoved;
    }
}
