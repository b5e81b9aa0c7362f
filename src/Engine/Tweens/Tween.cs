namespace Quillmarsh.Engine;

/// <summary>
/// Glides a value to a new one. Made by the extension methods of <see cref="Tweens"/>; starts by itself.
/// </summary>
public abstract partial class Tween : IWait
{
    private readonly float _seconds;
    private object? _id;
    private Action? _onStart;
    private Action? _onDone;

    internal Tween(Entity? target, float seconds)
    {
        Target = target;
        _seconds = Math.Max(0, seconds);
        TweenRunner.Add(this);
    }

    public bool IsDone { get; private set; }

    /// <summary>Seconds of one run without the delay.</summary>
    public virtual float Duration => _seconds;

    /// <summary>1 is normal speed.</summary>
    public float Speed { get; set; } = 1;

    public Tween Ease(Ease ease)
    {
        _ease = ease;
        _curve = null;
        return this;
    }

    /// <summary>Eases by a curve from 0 to 1 instead.</summary>
    public Tween Ease(Curve curve)
    {
        _curve = curve;
        return this;
    }

    /// <summary>How far the "back" eases swing beyond the end.</summary>
    public Tween Overshoot(float amount)
    {
        _overshoot = amount;
        return this;
    }

    public Tween Delay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Runs several times, -1 for ever; back and forth or from the start each time.</summary>
    public Tween Loops(int count, bool backAndForth = false)
    {
        _loops = count == 0 ? 1 : count;
        _backAndForth = backAndForth;
        return this;
    }

    /// <summary>Jumps to the given target value now and glides back to the present one.</summary>
    public Tween From()
    {
        TurnRound();
        return this;
    }

    /// <summary>The target value is added to the one at the start.</summary>
    public Tween Relative()
    {
        MakeRelative();
        return this;
    }

    /// <summary>Runs on unscaled time.</summary>
    public Tween Unscaled()
    {
        _unscaled = true;
        return this;
    }

    /// <summary>A name or object by which <see cref="Kill(object, bool)"/> finds it.</summary>
    public Tween Id(object id)
    {
        _id = id;
        return this;
    }

    /// <summary>Called when the delay is over, before the first step.</summary>
    public Tween OnStart(Action action)
    {
        _onStart += action;
        return this;
    }

    /// <summary>Called once at the very end, not when it is killed.</summary>
    public Tween OnDone(Action action)
    {
        _onDone += action;
        return this;
    }

    /// <summary>
    /// Ends all with that id or on that node or component; <paramref name="complete"/> jumps them to their ends.
    /// </summary>
    public static void Kill(object id, bool complete = false) => TweenRunner.Kill(id, complete);

    /// <summary>True while one with that id, or on that node or component, is under way.</summary>
    public static bool IsRunning(object id) => TweenRunner.IsRunning(id);

    internal static void RunAll() => TweenRunner.Run();

    internal bool Answers(object id) => ReferenceEquals(Target, id) || Equals(_id, id)
        || Target is Component component && ReferenceEquals(component.Node, id);
}
