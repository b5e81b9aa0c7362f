using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Questions that others may answer, and flows of theirs that the machine waits for. What fails there does not stop a
/// spin.
/// </summary>
internal static class Hooks
{
    /// <summary>The last answer, or the given one when nobody answers.</summary>
    public static T Ask<T>(this Func<T>? hook, T otherwise)
    {
        var answer = otherwise;
        foreach (var handler in Delegate.EnumerateInvocationList(hook))
            try
            {
                answer = handler();
            }
            catch (Exception e)
            {
                Log.Exception(e, handler.Method.Name);
            }
        return answer;
    }

    /// <summary>Runs the last subscriber's flow.</summary>
    public static IEnumerator Run(this Func<IEnumerator>? hook) => KeepGoing(hook.Ask<IEnumerator?>(otherwise: null));

    /// <inheritdoc cref="Run"/>
    public static IEnumerator Run<T>(this Func<T, IEnumerator>? hook, T argument) =>
        Run(hook == null ? null : () => hook(argument));

    /// <summary>Runs a flow that ends where it fails instead of taking its caller down with it.</summary>
    public static IEnumerator KeepGoing(IEnumerator? steps)
    {
        while (steps != null)
        {
            object? wait;
            try
            {
                if (!steps.MoveNext())
                    yield break;
                wait = steps.Current;
            }
            catch (Exception e)
            {
                Log.Exception(e, "a step of the spin");
                yield break;
            }
            yield return wait is IEnumerator inner ? KeepGoing(inner) : wait;
        }
    }
}
