namespace Quillmarsh.Engine;

/// <summary>Glides a value to a new one. Made by the extension methods of <see cref="Tweens"/>; starts by itself.</summary>
public class Tween : IWait
{
    public bool IsDone { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds of one run without the delay.</summary>
    public float Duration { get; private set; }

    /// <summary>1 is normal speed.</summary>
    public float Speed { get; set; } = 1;

    public Tween Ease(Ease ease) => this;

    /// <summary>Eases by a curve from 0 to 1 instead.</summary>
    public Tween Ease(Curve curve) => this;

    /// <summary>How far the "back" eases swing beyond the end.</summary>
    public Tween Overshoot(float amount) => this;

    public Tween Delay(float seconds) => this;

    /// <summary>Runs several times, -1 for ever; back and forth or from the start each time.</summary>
    public Tween Loops(int count, bool backAndForth = false) => this;

    /// <summary>Glides from the given target value back to the present one.</summary>
    public Tween From() => this;

    /// <summary>The target value is added to the one at the start.</summary>
    public Tween Relative() => this;

    /// <summary>Runs on unscaled time.</summary>
    public Tween Unscaled() => this;

    /// <summary>A name or object by which <see cref="Kill(object, bool)"/> finds it.</summary>
    public Tween Id(object id) => this;

    public Tween OnStart(Action action) => this;

    /// <summary>Called after each step.</summary>
    public Tween OnStep(Action action) => this;

    /// <summary>Called once at the very end, not when it is killed.</summary>
    public Tween OnDone(Action action) => this;

    public void Pause()
    {
    }

    public void Resume()
    {
    }

    /// <summary>Begins again from the first value.</summary>
    public void Restart()
    {
    }

    /// <summary>Jumps to the end and calls back.</summary>
    public void Complete()
    {
    }

    /// <summary>Ends where it is, without a word.</summary>
    public void Kill()
    {
    }

    /// <summary>Ends all with that id or on that node or component; <paramref name="complete"/> jumps them to their ends.</summary>
    public static void Kill(object id, bool complete = false)
    {
    }

    /// <summary>True while one with that id, or on that node or component, is under way.</summary>
    public static bool IsRunning(object id) => false;

    internal static void RunAll()
    {
    }
}
