using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A frame of sparkles that run around a box, or that blinks in the rhythm of the paylines.</summary>
public sealed class FrameAnimation : Component
{
    private const string SparkleClip = "anim";

    /// <summary>The kind of frame: in 1 the sparkles flicker.</summary>
    public int type = 1;

    /// <summary>False leaves the moving to each sparkle's animator.</summary>
    public bool _useTween = true;

    /// <summary>Seconds of a lap, before <see cref="loops"/> multiplies them.</summary>
    public float singleLoopTime = 2;
    public float loops = 1;
    public float boxWidth;
    public float boxHeight;
    public List<AnimatedObject> _animatedObjects = [];

    public bool _doBlink;
    public Node? _blinkRoot;

    /// <summary>How often the frame blinks while one payline shows.</summary>
    public int _blinkNum = 2;

    private readonly List<Tween> _sequence = [];
    private Flicker _flicker;

    /// <summary>One sparkle.</summary>
    public sealed class AnimatedObject
    {
        /// <summary>Where the sparkle sets out: 1 the lower left, 2 the top, 3 the upper right, 4 the right.</summary>
        public int startPosition = 1;
        public Node? _t;
        public Animator? _animator;
    }

    /// <summary>Holds the frame still.</summary>
    public void Stop()
    {
        foreach (var sequence in _sequence)
            sequence.Pause();
        if (!_useTween)
            _animatedObjects.ForEach(static sparkle => sparkle._animator.OrNull()?.Enabled = false);
    }

    /// <summary>Lets the frame go on from its beginning.</summary>
    public void Restart()
    {
        foreach (var sequence in _sequence)
            sequence.Restart();
        if (!_useTween)
            _animatedObjects.ForEach(PlayClip);
    }

    protected override void OnStart()
    {
        if (_doBlink)
        {
            Blink();
            return;
        }
        foreach (var sparkle in _animatedObjects)
        {
            Flicker.Turn(sparkle._t!);
            if (_useTween)
                _sequence.Add(Lap(sparkle._t!, sparkle.startPosition));
            else
                PlayClip(sparkle);
        }
    }

    protected override void OnUpdate()
    {
        // All share one flicker, which is due at every second question: of two sparkles it is always the second's.
        foreach (var sparkle in _animatedObjects)
            if (_flicker.IsDue() && type == 1 && !_doBlink)
                Flicker.Shake(sparkle._t!, 0.6f, 1);
    }

    private Tween Lap(Node sparkle, int startPosition)
    {
        var w = boxWidth;
        var h = boxHeight;
        Vector2[] clockwise = [new(0, h), new(w, 0), new(0, -h), new(-w, 0)];
        var (start, firstLeg) = startPosition switch
        {
            2 => (new Vector2(0, h / 2), 1),
            3 => (new Vector2(w / 2, h / 2), 2),
            4 => (new Vector2(w / 2, 0), 2),
            _ => (new Vector2(-w / 2, -h / 2), 0),
        };
        var place = sparkle.LocalPosition with { Z = 0 } + new Vector3(start, 0);
        sparkle.LocalPosition = place;
        var secondsPerUnit = singleLoopTime * loops / Math.Max(2 * w + 2 * h, 1);
        var lap = new Sequence(this);
        for (var leg = 0; leg < 4; leg++)
        {
            place += new Vector3(clockwise[(firstLeg + leg) % 4], 0);
            // By its number, not its direction: from the top, a level leg takes the time of an upright one.
            var length = leg % 2 == 0 ? h : w;
            lap.Then(sparkle.MoveLocalTo(place, length * secondsPerUnit).Ease(Ease.Linear));
        }
        return lap.Loops(-1);
    }

    private void Blink()
    {
        if (_blinkRoot is not { } root)
            return;
        var half = SlotMachine._paylineAnimTime / (2 * _blinkNum);
        _sequence.Add(new Sequence(this).Call(() => root.Active = true).Pause(half)
            .Call(() => root.Active = false).Pause(half).Loops(-1));
    }

    private static void PlayClip(AnimatedObject sparkle)
    {
        if (!sparkle._animator.Exists())
            return;
        sparkle._animator.Enabled = true;
        sparkle._animator.Play(SparkleClip);
    }
}
