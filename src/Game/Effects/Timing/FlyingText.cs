using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Words that fly in from one side, stay a moment, and leave by the other for good.</summary>
public sealed class FlyingText : Component
{
    /// <summary>What flies, and pauses where the template has it. Without one, this node does.</summary>
    public Node? _animRoot;

    public Spawn[] _spawnPoints = [];
    public float _holdTime;
    public float _animTime;
    public Ease _easeTypeIn = Ease.OutQuad;
    public Ease _easeTypeOut = Ease.InQuad;

    private Vector3 _startPos;

    /// <summary>One way across the screen.</summary>
    public sealed class Spawn
    {
        public Node? _start;
        public Node? _end;
        public bool _canReverse;

        /// <summary>The two ends of the way, swapped by chance if it may be flown backwards.</summary>
        public (Vector3 From, Vector3 To) GetPoints() =>
            _canReverse && Dice.Shared.NextSingle() >= 0.5f
                ? (_end!.LocalPosition, _start!.LocalPosition)
                : (_start!.LocalPosition, _end!.LocalPosition);
    }

    protected override void OnCreated()
    {
        _animRoot ??= Node;
        _startPos = _animRoot.LocalPosition;
    }

    /// <summary>Flies once; the second call comes when the words begin to leave.</summary>
    public void PlayAnimation(Action? onAnimHold, Action? onComplete) => StartRoutine(Fly(onAnimHold, onComplete));

    /// <summary>Draws one of the ways across the screen.</summary>
    public Spawn GetRandomSpawn() => _spawnPoints[Dice.Shared.Next(_spawnPoints.Length)];

    private IEnumerator Fly(Action? onAnimHold, Action? onComplete)
    {
        var (from, to) = GetRandomSpawn().GetPoints();
        _animRoot!.LocalPosition = from;
        _animRoot.Active = true;
        GlobalSounds.Play(sounds => sounds._textWooshIn);
        yield return _animRoot.MoveLocalTo(_startPos, _animTime).Ease(_easeTypeIn);
        onAnimHold.Raise();
        yield return Wait.Seconds(_holdTime);
        GlobalSounds.Play(sounds => sounds._textWooshOut);
        _animRoot.MoveLocalTo(to, _animTime).Ease(_easeTypeOut).OnDone(() => Node.Destroy());
        onComplete.Raise();
    }
}
