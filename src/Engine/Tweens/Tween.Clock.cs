namespace Quillmarsh.Engine;

public abstract partial class Tween
{
    // Frame times add up to a hair less than the sum a person writes down.
    private protected const double Hair = 1e-5;

    private double _time;
    private float _delay;
    private int _loops = 1;
    private bool _backAndForth;
    private bool _unscaled;
    private bool _paused;
    private bool _begun;
    private bool _dropped;
    private bool _completes;
    private int _pass;
    private Ease _ease = Engine.Ease.InOutCubic;
    private Curve? _curve;
    private float _overshoot = Easing.DefaultOvershoot;

    /// <summary>What it changes; its end is the tween's.</summary>
    internal Entity? Target { get; }

    /// <summary>The sequence that moves it on, or null when it runs by itself.</summary>
    internal Sequence? Inside { get; set; }

    /// <summary>The frame in which it was made or started anew: it first advances in the next one.</summary>
    internal int MadeIn { get; set; }

    internal bool IsListed { get; set; }

    /// <summary>Killed, replaced, or its target is gone: it will not show anything any more.</summary>
    internal virtual bool IsLost => _dropped || IsTargetGone;

    private protected bool IsTargetGone => Target?.IsDestroyed == true;

    internal bool IsUnderWay => _begun && !IsDone;

    /// <summary>Seconds until the end, delay and loops included.</summary>
    internal double FullLength
    {
        get
        {
            var runs = _loops < 0 ? double.PositiveInfinity : (double)Duration * _loops;
            return (_delay + runs) / Math.Max(Speed, 1e-6);
        }
    }

    public void Pause() => _paused = true;

    /// <summary>Begins again from the first value.</summary>
    public void Restart()
    {
        Rewind();
        _paused = false;
        Enlist();
    }

    /// <summary>Jumps to the end and calls back.</summary>
    public void Complete()
    {
        if (IsDone)
            return;
        _completes = true;
        try
        {
            // One without end (-1) ends with the pass that it is in.
            GoTo(_delay + (double)Duration * Math.Max(_loops, _pass + 1));
        }
        finally
        {
            _completes = false;
        }
    }

    /// <summary>Ends where it is, without a word.</summary>
    public void Kill()
    {
        if (IsDone)
            return;
        _dropped = true;
        IsDone = true;
        Withdraw();
    }

    internal void Advance()
    {
        if (IsLost)
            Kill();
        else if (!_paused)
            GoTo(_time + (_unscaled ? Time.UnscaledDelta : Time.Delta) * Speed);
    }

    /// <summary>Shows the moment so many seconds after the start of the delay, calling back on the way.</summary>
    internal void GoTo(double time)
    {
        _time = time;
        if (time < _delay - Hair)
        {
            // A sequence that runs backwards has come to before its beginning.
            if (_begun)
                ShowStart();
            _begun = false;
            return;
        }
        if (!_begun)
            Begin();

        var length = (double)Duration;
        var elapsed = time - _delay;
        var ended = _completes || length <= 0 || _loops >= 0 && elapsed >= length * _loops - Hair;
        // One without end can only be ended in the pass that it is in.
        var lastPass = _loops < 0 ? _pass : _loops - 1;
        var pass = ended ? lastPass : (int)(elapsed / length);
        var share = ended ? 1 : (float)(elapsed / length - pass);
        var back = _backAndForth && pass % 2 == 1;
        if (pass != _pass)
        {
            _pass = pass;
            BeginPass(back, _backAndForth);
        }
        Show(Shape(back ? 1 - share : share));
        if (!ended)
            return;
        IsDone = true;
        // Whoever was shown the last value may have killed it.
        if (!_dropped)
            _onDone.Raise();
    }

    /// <summary>Does as <see cref="GoTo"/> while the sequence runs backwards, even if the tween had ended.</summary>
    internal void GoBackTo(double time)
    {
        if (!_begun)
            return;
        IsDone = false;
        GoTo(time);
    }

    /// <summary>Puts the first value back, as if nothing had happened yet.</summary>
    internal virtual void Rewind()
    {
        if (_begun && !IsTargetGone)
            ShowStart();
        _time = 0;
        _pass = 0;
        _begun = false;
        _dropped = false;
        IsDone = false;
    }

    /// <summary>Reads the values at which the glide begins.</summary>
    private protected virtual void Capture()
    {
    }

    /// <summary>Shows the value at a share of the way, eased already.</summary>
    private protected abstract void Show(float share);

    private protected virtual void ShowStart() => Show(0);

    /// <summary>Hears that the tween begins another of its runs.</summary>
    private protected virtual void BeginPass(bool back, bool backAndForth)
    {
    }

    /// <summary>Leaves nothing behind that only made sense while it ran.</summary>
    private protected virtual void Withdraw()
    {
    }

    /// <summary>A tween on the same thing starts: gives up what both change.</summary>
    private protected virtual void GiveWay(Tween newer)
    {
    }

    /// <summary>Swaps start and end; see <see cref="From"/>.</summary>
    private protected virtual void TurnRound()
    {
    }

    /// <summary>Counts the end from the start; see <see cref="Relative"/>.</summary>
    private protected virtual void MakeRelative()
    {
    }

    internal virtual void Enlist() => TweenRunner.Add(this);

    internal void GiveWayTo(Tween newer) => GiveWay(newer);

    private void Begin()
    {
        _begun = true;
        TweenRunner.Replace(this);
        Capture();
        _onStart.Raise();
    }

    private float Shape(float share) => _curve?.At(share) ?? Easing.At(_ease, share, _overshoot);
}
