using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Places and lengths are those of the runner's world.
public sealed partial class VeskoBonusGame
{
    // What the runner takes for the usual height of a jump.
    private const float USUAL_HEIGHT = -1;

    public Round[] _rounds = [];

    /// <summary>Baskets on ropes of different lengths.</summary>
    public Template[] _basketPrefabs = [];
    public Template? _springBoardPrefab;

    /// <summary>The sign that says what to do, until the run is over.</summary>
    public Node? _hint;

    /// <summary>Just beyond the right edge of the screen, and well beyond its left one.</summary>
    public float _plantX;
    public float _offScreenX;

    /// <summary>A tap reaches a basket that is no further ahead.</summary>
    public float _reach;

    /// <summary>Without a tap the runner leaps so as to meet the basket this far ahead.</summary>
    public float _lastReach;

    private readonly List<Node> _planted = [];
    private bool _tapped;

    /// <summary>How one stretch is run.</summary>
    public sealed class Round
    {
        public RunningAnimationController.RunnerSpeedConfig _speed = new();
        public float _basketSpacing;

        /// <summary>A toadstool throws the runner into the round.</summary>
        public bool _springBoard;

        /// <summary>The runner darts at the baskets from the air.</summary>
        public bool _spinAttack;
    }

    public override void Advance()
    {
        _tapped = true;
        base.Advance();
    }

    private IEnumerator PlayRound(Round round, double[] prizes)
    {
        // The toadstool throws him so far that the first basket must stand well behind it.
        var first = _plantX + (round._springBoard ? round._basketSpacing * 1.3f : 3);
        var baskets = new PrizeBasket[prizes.Length];
        for (var i = 0; i < baskets.Length; i++)
        {
            var template = _basketPrefabs[Dice.Shared.Next(_basketPrefabs.Length)];
            baskets[i] = Plant(template, first + i * round._basketSpacing).Get<PrizeBasket>()!;
        }
        if (round._springBoard)
            yield return TakeSpringBoard(round);
        for (var i = 0; i < baskets.Length; i++)
            yield return Strike(baskets[i], prizes[i], round._spinAttack);
        _runner.RandomGrumvexTaunt();
    }

    private IEnumerator TakeSpringBoard(Round round)
    {
        var board = Plant(_springBoardPrefab!, _plantX).Get<SpringBoardController>()!;
        // So that the ground carries it along.
        _runner.AttachToEndTile(board.Node);
        board.Init(_runner, _offScreenX, _runner._runnerRoot.Position.X);
        // The foe's cart goes over the toadstool first.
        while (board.Node.Position.X > _runner._grumvexLoad!.Position.X)
            yield return null;
        _runner.BounceGrumvex();
        while (!board._triggered)
            yield return null;
        _runner.ChangeSpeed(round._speed, delayTweens: 0);
        _runner.ShowSpeed(true);
        yield return Wait.Seconds(_runner._jumpAnimTime * 0.6f);
    }

    private IEnumerator Strike(PrizeBasket basket, double coins, bool spinAttack)
    {
        var flight = spinAttack ? RunningAnimationController.FullAttackTime : _runner._jumpAnimTimeToTarget;

        // Where the basket will be when he gets there.
        Vector3 Meeting() => basket._target!.Position - new Vector3(_runner.GroundSpeed * flight, 0, 0);

        _tapped = false;
        while (Meeting().X - _runner._runnerRoot.Position.X > (_tapped ? _reach : _lastReach))
        {
            // Too early: he only hops, and the tap is spent.
            if (_tapped && _runner.Altitude < 0.01f)
                _runner.Jump(highJump: false, USUAL_HEIGHT);
            _tapped = false;
            yield return null;
        }
        var isBack = false;
        if (spinAttack)
            _runner.SpinAttackAtTargetFull(Meeting(), () => Spill(basket, coins), () => isBack = true);
        else
            _runner.JumpAtTarget(Meeting(), () => Spill(basket, coins), () => isBack = true);
        while (!isBack)
            yield return null;
    }

    private void Spill(PrizeBasket basket, double coins)
    {
        if (_isEnding || !this.Exists())
            return;
        var inAllNestBoxes = Prizes.Boxes.Sum();
        var isRich = coins > inAllNestBoxes;
        basket.Open(coins, isRich);
        var rings = isRich ? 12 : 5;
        _runner.ExplodeRingsToRunner(basket._target!.Position, rings, lowRange: 2, highRange: 4, onComplete: null);
        ShowWon(_won + coins);
    }

    private Node Plant(Template template, float x)
    {
        var thing = template.Spawn(_runner.Node);
        thing.Position = thing.Position with { X = x };
        _planted.Add(thing);
        return thing;
    }

    private void ClearLane()
    {
        foreach (var thing in _planted)
            if (thing.Exists())
                thing.Require<Group>().FadeTo(0, 0.3f).OnDone(() => thing.Destroy());
    }
}
