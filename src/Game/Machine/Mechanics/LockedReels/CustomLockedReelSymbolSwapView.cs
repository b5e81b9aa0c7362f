using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The runner leaps at the capsule, its animals tumble out, and the reel turns wild.</summary>
public sealed class CustomLockedReelSymbolSwapView : Component
{
    private const int AnimalsInCapsule = 5;
    private const float UnrollTime = 0.3f;
    private const float TimeToLeapAndUnroll = 1;

    /// <summary>The height of an animal during its fall: 0 where it starts, -1 on the ground.</summary>
    public Curve _landAnimalCurve = Curve.Linear(0, -1);
    public float _xRangeAroundStart;
    public float _groundYPos;
    public float _offScreenX;
    public float _animalRunSpeed;
    public float _animTimeForFall;
    public List<CapsuleAnimalAnimation> _animalsPerCapsule = [];
    public float animationTimeForSwappedSymbol = 0.5f;
    public SoundClip? _openSound;
    public SoundClip? _swapSound;

    /// <summary>Stands on the message line while the other reels spin again.</summary>
    public string _respinMessage = "";

    private SlotMachine _slotMachine = null!;
    private CustomLockedReelSymbolSwap? _model;

    /// <summary>Who lives in a kind of capsule.</summary>
    public sealed class CapsuleAnimalAnimation
    {
        public SymbolValue _symbolValue;

        /// <summary>Where its root has several children, each animal is the next of them.</summary>
        public Template? _animalAnimation;
    }

    private static RunningAnimationController? Runner => RunningAnimationController.instance.OrNull();

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance!;
        _model = _slotMachine._model!.GetCustomMechanics<CustomLockedReelSymbolSwap>();
        if (_model == null)
            return;
        _slotMachine.OnSpinStarted += AnnounceRespin;
        _slotMachine.OnReelsStopBlocking += ShowSwap;
        _slotMachine.OnEndOfSpinSequenceDone += SlowDown;
        _slotMachine.OnBeforeDisable += BreakOff;
    }

    protected override void OnDestroyed()
    {
        _slotMachine.OnSpinStarted -= AnnounceRespin;
        _slotMachine.OnReelsStopBlocking -= ShowSwap;
        _slotMachine.OnEndOfSpinSequenceDone -= SlowDown;
        _slotMachine.OnBeforeDisable -= BreakOff;
    }

    private void AnnounceRespin()
    {
        if (_slotMachine.IsSpecialSpinning())
            InformationMessages.instance.OrNull()?.DoShowMessage(_respinMessage,
                InformationMessages.TargetTextbox.YouWonX);
    }

    // The reels have stopped, and the machine waits for this.
    private IEnumerator ShowSwap()
    {
        if (_model!._swapReel < 0)
            yield break;
        var cells = ReelManagerView.instance!.GetSymbols(_model._swapReel, includeExtra: false)!;
        var row = _model._swapSymbol;
        if (row >= 0 && cells[row] is ReelSymbol2D capsule && Runner is { } runner)
        {
            var jumpTime = runner._jumpAnimTimeToTarget + runner._jumpAnimTimeFromTarget;
            runner.IncreaseSpeedLevel(delayTweens: jumpTime);
            var target = runner.FromReels(capsule.GetPosition(includeOffset: false));
            runner.JumpAtTarget(target, () => StartRoutine(Open(capsule, cells, row)), onComplete: null);
        }
        else
            TurnWild(cells, unrollingRow: cells.Length / 2);
        yield return Wait.Seconds(animationTimeForSwappedSymbol + TimeToLeapAndUnroll);
    }

    private IEnumerator Open(ReelSymbol2D capsule, ReelSymbol[] cells, int row)
    {
        _openSound.Play();
        Runner?.BounceGrumvex();
        var animals = _animalsPerCapsule.Find(entry => entry._symbolValue == capsule._SymbolValue);
        if (animals?._animalAnimation is { } template)
        {
            for (var i = 0; i < AnimalsInCapsule; i++)
                Release(template.Spawn(Node), i, capsule.GetPosition(includeOffset: false));
        }
        capsule.PlaySpecialSymbolAnimation(animationTimeForSwappedSymbol);
        yield return Wait.Seconds(animationTimeForSwappedSymbol);
        TurnWild(cells, row);
    }

    private void Release(Node animal, int number, Vector3 start)
    {
        for (var kind = 0; kind < animal.ChildCount; kind++)
            animal.Child(kind).Active = kind == number % animal.ChildCount;
        // Each at a depth of its own, or their outlines would melt into one.
        start.Z = -200 - 30 * number;
        animal.Position = start;
        var aside = Dice.Between(-_xRangeAroundStart, _xRangeAroundStart);
        var target = new Vector3(start.X + aside, _groundYPos, start.Z);
        Tweens.Number(animal, 0f, 1f, _animTimeForFall, Fall).Ease(Ease.Linear).OnDone(RunOff);

        void Fall(float t)
        {
            var height = Math.Abs(target.Y - start.Y) * _landAnimalCurve.At(t);
            animal.Position = Vector3.Lerp(start, target, t) with { Y = start.Y + height };
        }

        void RunOff()
        {
            var time = (target.X - _offScreenX) / _animalRunSpeed;
            animal.MoveTo(animal.Position with { X = _offScreenX }, time).Ease(Ease.Linear)
                .OnDone(() => animal.Destroy());
        }
    }

    // A wild that covers the whole reel unrolls from one of its cells.
    private void TurnWild(ReelSymbol[] cells, int unrollingRow)
    {
        _swapSound.Play();
        foreach (var cell in cells)
        {
            cell.ClearData();
            cell.SetSpriteData(new SymbolSpriteData(_model!._replacementSymbol!, skipSetup: false), vfxConfig: null);
        }
        if (_model!._replacementSymbol!._expandingSymbolAnimation == null)
            return;
        var unrolling = cells[unrollingRow];
        unrolling.PlayExpandableSymbolAnim(unrollingRow, UnrollTime);
        foreach (var cell in cells)
            if (cell != unrolling)
                (cell as ReelSymbol2D)?.SetOverrideAnimation(unrolling);
    }

    private void SlowDown()
    {
        if (_model!._doneRespinning)
            Runner?.MoveAtNormalSpeed();
    }

    // The player leaves during the leap: a capsule that still opened would leave its animation to the next machine.
    private void BreakOff()
    {
        Runner?.KillJumpingTween();
        StopAllRoutines();
    }
}
