namespace Quillmarsh.Engine;

/// <summary>Tweens, pauses and calls in a row or side by side, handled as one tween.</summary>
public sealed class Sequence : Tween
{
    /// <summary>Plays after all that was added before.</summary>
    public Sequence Then(Tween tween) => this;

    /// <summary>Plays beside the one added last.</summary>
    public Sequence With(Tween tween) => this;

    /// <summary>Plays at a time of the sequence.</summary>
    public Sequence At(float seconds, Tween tween) => this;

    public Sequence Pause(float seconds) => this;

    public Sequence Call(Action action) => this;
}
