/*
 * Lines up its parts on one time axis and moves them itself, by turning its share of the way into
 * a position in seconds. Adding only records a part; Capture works out the starts and sorts by
 * them. Show then calls Move, which takes the parts forwards or, when the position has dropped,
 * backwards. The inner tweens are in the runner's list too, but their Inside makes it leave them
 * to the sequence.
 */
namespace Quillmarsh.Engine;

/// <summary>Tweens, pauses and calls in a row or side by side, handled as one tween.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> _parts = [];
    private double _length;
    private double _lastStart;
    private double _position;
    private bool _isLengthFixed;

    /// <summary>
    /// An owner's destruction ends the sequence; without one it ends with the last thing that it moves.
    /// </summary>
    public Sequence(Entity? owner = null) : base(owner, 0) => Ease(Engine.Ease.Linear);

    public override float Duration
    {
        get
        {
            // Until the start it is worked out on each reading, so that parts added and delays or
            // loops set later still count.
            if (!_isLengthFixed)
                Arrange();
            return (float)_length;
        }
    }

    /// <summary>Plays after all that was added before.</summary>
    public Sequence Then(Tween tween) => Add(new Part(Order.Then, tween));

    /// <summary>Plays beside what was added last.</summary>
    public Sequence With(Tween tween) => Add(new Part(Order.With, tween));

    /// <summary>Plays at a time of the sequence.</summary>
    public Sequence At(float seconds, Tween tween) => Add(new Part(Order.At, tween) { Start = seconds });

    public Sequence Pause(float seconds) => Add(new Part(Order.Then, tween: null) { Length = seconds });

    public Sequence Call(Action action) => Add(new Part(Order.Then, tween: null) { Call = action });

    /// <summary>
    /// Also lost when it has tweens and all of them are lost. One made of pauses and calls alone
    /// has nothing to lose and runs on.
    /// </summary>
    internal override bool IsLost
    {
        get
        {
            if (base.IsLost)
                return true;
            var moves = false;
            foreach (var part in _parts)
                if (part.Tween is { } tween)
                {
                    if (!tween.IsLost)
                        return false;
                    moves = true;
                }
            return moves;
        }
    }

    /// <summary>
    /// The runner drops inner tweens together with an ended sequence, so a restart has to list them
    /// again for Replace and Kill to find them.
    /// </summary>
    internal override void Enlist()
    {
        base.Enlist();
        foreach (var part in _parts)
            part.Tween?.Enlist();
    }

    private protected override void Capture()
    {
        // Has to come before the sorting, because Then and With refer to the order of adding.
        Arrange();
        _isLengthFixed = true;
        // List.Sort does not keep the order of equals, so the number decides between parts that
        // start together.
        _parts.Sort(static (a, b) => a.Start != b.Start ? a.Start.CompareTo(b.Start) : a.Number.CompareTo(b.Number));
    }

    private protected override void Show(float share) => Move(share * _length);

    private protected override void BeginPass(bool back, bool backAndForth)
    {
        // From the second pass on. The one before ends first, so that none of its callbacks is lost.
        var wasBack = backAndForth && !back;
        // A pass that ran back ended at 0, any other at the full length. Back and forth, pass 1
        // first finishes at the length and pass 2 at 0.
        Move(wasBack ? 0 : _length);
        if (!backAndForth)
            ShowStart();
    }

    // Last parts first, so that the first ones' values are what remains.
    private protected override void ShowStart()
    {
        for (var i = _parts.Count - 1; i >= 0; i--)
        {
            _parts[i].Tween?.Rewind();
            _parts[i].Called = false;
        }
        // Otherwise the next Move would compare with the old position and take itself for a step
        // back.
        _position = 0;
    }

    private protected override void Withdraw()
    {
        foreach (var part in _parts)
            part.Tween?.Kill();
    }

    /// <summary>
    /// Going back takes the last parts first, so that where two change the same value the earlier
    /// one writes last. A callback may end the sequence midway, hence the look at IsDone before
    /// each part.
    /// </summary>
    private void Move(double position)
    {
        var back = position < _position;
        _position = position;
        for (var i = 0; i < _parts.Count && !IsDone; i++)
            if (back)
                _parts[^(i + 1)].GoBack(position);
            else
                _parts[i].GoOn(position);
    }

    private Sequence Add(Part part)
    {
        part.Number = _parts.Count;
        part.Tween?.Inside = this;
        _parts.Add(part);
        return this;
    }

    /// <summary>
    /// Then 2 s, With 3 s, Then 1 s start at 0, 0 and 3, and the length is 4.
    /// </summary>
    private void Arrange()
    {
        _length = 0;
        _lastStart = 0;
        foreach (var part in _parts)
        {
            // A tween's length includes its delay, loops and speed. A pause keeps its own, and a
            // call has 0.
            part.Length = part.Tween?.FullLength ?? part.Length;
            part.Start = part.Order switch
            {
                Order.Then => _length,
                Order.With => _lastStart,
                _ => part.Start,
            };
            _lastStart = part.Start;
            _length = Math.Max(_length, part.Start + part.Length);
        }
    }

    private enum Order
    {
        Then,
        With,
        At,
    }

    private sealed class Part(Order order, Tween? tween)
    {
        public Order Order => order;
        public Tween? Tween => tween;
        public int Number;
        public double Start;
        public double Length;
        public Action? Call;
        public bool Called;

        /// <summary>
        /// Times Speed turns the sequence's seconds into the tween's own: at speed 2, 1 s after the
        /// start is 2 s into the tween.
        /// </summary>
        public void GoOn(double position)
        {
            if (position < Start - Hair)
                return;
            if (tween?.IsDone == false)
            {
                if (tween.IsLost)
                    tween.Kill();
                else
                    tween.GoTo((position - Start) * tween.Speed);
            }
            if (Call == null || Called)
                return;
            // Set before the action runs, so that an action that moves the sequence on does not
            // call itself again.
            Called = true;
            Call.Raise();
        }

        /// <summary>
        /// Runs no action, but readies those that now lie ahead for another call. Tweens that ended
        /// are revived once the position drops below their end.
        /// </summary>
        public void GoBack(double position)
        {
            if (position < Start)
                Called = false;
            if (position < Start + Length && tween?.IsLost == false)
                tween.GoBackTo((position - Start) * tween.Speed);
        }
    }
}
