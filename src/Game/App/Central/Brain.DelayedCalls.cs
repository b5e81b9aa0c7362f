using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>Calls after some seconds of game time; the routine dies with the component that runs it.</summary>
    public static IEnumerator CallWithDelay(Action? function, float delay)
    {
        yield return Wait.Seconds(delay);
        function?.Invoke();
    }

    /// <summary>A routine that calls as soon as a condition holds, at once if it does already.</summary>
    public static IEnumerator CallAfterCondition(Action? function, Func<bool> condition)
    {
        while (!condition()) yield return null;
        function?.Invoke();
    }
}
