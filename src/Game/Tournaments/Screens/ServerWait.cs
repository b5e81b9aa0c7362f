using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How the screens of tournaments wait for the server.</summary>
public static class ServerWait
{
    /// <summary>What a screen says when it has waited for long.</summary>
    public const string REQUEST_TIMEOUT_TEXT = "Your request is taking longer than expected.  \n\n"
        + "You can continue to wait or close this window and try again later.";

    private const double NUM_SECONDS_WAIT_FOR_DATA = 5;

    /// <summary>
    /// A routine that waits until the state has something, hands it over, and says once if that takes long.
    /// </summary>
    public static IEnumerator For<T>(Func<TournamentDataManager, T?> find, Action<T> found, Action late) where T : class
    {
        var patience = Time.Now + NUM_SECONDS_WAIT_FOR_DATA;
        while (true)
        {
            if (TournamentDataManager.instance is { } state && find(state) is { } data)
            {
                found(data);
                yield break;
            }
            if (Time.Now > patience)
            {
                patience = double.PositiveInfinity;
                late();
            }
            yield return null;
        }
    }
}
