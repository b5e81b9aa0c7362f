using Quillmarsh.Engine;
using static Quillmarsh.Game.ScriptedAnim;

namespace Quillmarsh.Game;

/// <summary>Plays moves one after the other, also while hidden; one that repeats is the last.</summary>
public sealed class ScriptedAnimBehavior : Component
{
    public ScriptedAnim[] _anims = [];

    protected override void OnStart() => Play(0);

    private void Play(int number)
    {
        if (number == _anims.Length)
            return;
        var step = _anims[number];
        if (step._delay > 0)
            Tweens.After(this, step._delay, () => Move(number));
        else
            Move(number);
    }

    private void Move(int number)
    {
        var step = _anims[number];
        // One that goes nowhere would repeat unseen, and let nothing follow.
        // A template may also give a number that is no loop type.
        if (step._position == default || !Enum.IsDefined(step._loopType))
        {
            Play(number + 1);
            return;
        }
        var move = step._coordinatesType == ScriptAnimCoordinatesType.Local
            ? step._t!.MoveLocalTo(step._position, step._time)
            : step._t!.MoveTo(step._position, step._time);
        move.Relative().Ease(step._curve).OnDone(() =>
        {
            if (step._loopType == ScriptAnimLoopType.BackAndForth)
                step._position = -step._position;
            if (step._loopType == ScriptAnimLoopType.OneTime)
                Play(number + 1);
            else
                Move(number);
        });
    }
}
