using System.Collections;
using Quillmarsh.Engine;
using static Quillmarsh.Game.ScriptedAnim;

namespace Quillmarsh.Game;

/// <summary>Plays moves one after the other; one that repeats is the last.</summary>
public sealed class ScriptedAnimBehavior : Component
{
    public ScriptedAnim[] _anims = [];

    protected override void OnStart() => StartRoutine(PlayAll());

    private IEnumerator PlayAll()
    {
        foreach (var step in _anims)
        {
            if (step._delay > 0)
                yield return Wait.Seconds(step._delay);
            // A move that goes nowhere takes no time, and would repeat for ever within one frame.
            if (step._position == default || !Enum.IsDefined(step._loopType))
                continue;
            do
            {
                yield return Move(step);
                if (step._loopType == ScriptAnimLoopType.BackAndForth)
                    step._position = -step._position;
            }
            while (step._loopType != ScriptAnimLoopType.OneTime);
        }
    }

    private static IEnumerator Move(ScriptedAnim step)
    {
        var (node, isLocal) = (step._t!, step._coordinatesType == ScriptAnimCoordinatesType.Local);
        var start = isLocal ? node.LocalPosition : node.Position;
        for (var (elapsed, share) = (0f, 0f); share < 1; elapsed += Time.Delta)
        {
            share = step._time > 0 ? elapsed / step._time : 1;
            var place = start + step._position * Math.Clamp(step._curve.At(share), 0, 1);
            if (isLocal)
                node.LocalPosition = place;
            else
                node.Position = place;
            yield return null;
        }
    }
}
