using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Runs delayed calls that shall be dropped together with its node.</summary>
public class CallAfterDelayObj : Component
{
    public IEnumerator CallWithDelay(Action? function, float delay) => Brain.CallWithDelay(function, delay);
}
