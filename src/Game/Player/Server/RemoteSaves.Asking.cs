using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    /// <summary>
    /// The record for which a question is asked, and its player. A new one stays the same when the server names him.
    /// </summary>
    private sealed class Account
    {
        private PersistedData? _record = Loaded;
        private string? _guid = Loaded?.guid;

        private static PersistedData? Loaded => DataPersister.Existing?._data;

        public bool IsLoaded
        {
            get
            {
                _record ??= Loaded;
                if (_guid.IsEmpty())
                    _guid = _record?.guid;
                return _record == Loaded && _guid == Loaded?.guid;
            }
        }
    }

    /// <summary>
    /// Asks until <paramref name="read"/> finds no fault with the answer. <paramref name="failed"/> hears each fault
    /// and how many tries went before, and names the pause before the next try, or null to give up. The question is the
    /// loaded player's: with another one it ends, and an answer under way is dropped.
    /// </summary>
    private static IEnumerator AskUntilAnswered(
        Func<bool> isReady, Func<WebPostResult, IEnumerator> ask, Func<string, string?> read,
        Func<string, int, IWait?> failed, bool isAnybodys = false)
    {
        var account = new Account();
        bool IsWanted() => isAnybodys || account.IsLoaded;

        for (var triesBefore = 0; ; triesBefore++)
        {
            while (IsWanted() && !isReady())
                yield return null;
            if (!IsWanted())
                yield break;
            var output = new WebPostResult();
            yield return ask(output);
            if (!IsWanted())
                yield break;
            var failure = output.error ?? ReadGuarded(read, output.www?.Text ?? "");
            if (failure == null)
                yield break;
            // no failure: the question waits until this device may ask again
            if (failure == DEVICEID_GUID_MISMATCH_ERROR)
                continue;
            if (failed(failure, triesBefore) is not { } pause)
                yield break;
            yield return pause;
        }
    }

    // an answer that nobody has foreseen must not end the question and leave whoever asked waiting
    private static string? ReadGuarded(Func<string, string?> read, string text)
    {
        try
        {
            return read(text);
        }
        catch (Exception e)
        {
            Logger.LogException(e);
            return "Error in result parsing " + e.Message;
        }
    }

    /// <summary>Sends a form as one plain request.</summary>
    private static IEnumerator PostOnce(WebPostResult output, string url,
        IEnumerable<KeyValuePair<string, string>> form)
    {
        using var post = WebRequest.PostForm(url, form);
        yield return post;
        output.www = post;
        output.error = post.Error;
    }
}
