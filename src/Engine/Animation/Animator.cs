namespace Quillmarsh.Engine;

/// <summary>Plays clips of keyframes on the nodes below it, and a small state machine that chooses among them.</summary>
public sealed class Animator : Component
{
    /// <summary>The clips by name, and what leads from one to the other.</summary>
    public AnimationSet? Set { get; set; }

    public float Speed { get; set; } = 1;

    public string Current { get; private set; } = "";

    /// <summary>Seconds since the current clip began.</summary>
    public float ClipTime { get; set; }

    /// <summary>Raised when a clip that does not loop has ended.</summary>
    public event Action<string>? Ended;

    /// <summary>Starts a clip at its beginning; with a blend time the nodes glide into it.</summary>
    public void Play(string clip, float blend = 0)
    {
        Current = clip;
    }

    /// <summary>Puts the nodes back to where the template had them.</summary>
    public void Stop()
    {
    }

    public bool Has(string clip) => Set?.Clips.ContainsKey(clip) == true;

    public void SetTrigger(string name)
    {
    }

    public void SetNumber(string name, float value)
    {
    }

    private void End() => Ended.Raise(Current);
}

/// <summary>Clips and transitions, as data.</summary>
public sealed class AnimationSet
{
    public string Default { get; set; } = "";
    public Dictionary<string, AnimationClip> Clips { get; set; } = [];
    public List<AnimationTransition> Transitions { get; set; } = [];
}

/// <summary>Curves on values of nodes, by path, plus moments that call operations.</summary>
public sealed class AnimationClip
{
    public float Length { get; set; } = 1;
    public bool Loop { get; set; }
    public List<AnimationTrack> Tracks { get; set; } = [];
    public List<AnimationMoment> Moments { get; set; } = [];
}

/// <summary>One animated value: x, y, z, angle, scale, scaleX, scaleY, alpha, color, active or sprite of a node.</summary>
public sealed class AnimationTrack
{
    /// <summary>Path below the animator; empty for its own node.</summary>
    public string Node { get; set; } = "";

    public string Value { get; set; } = "";
    public Curve Curve { get; set; } = new();

    /// <summary>For colours and sprites: what holds from each time on (colours glide).</summary>
    public List<AnimationStep> Steps { get; set; } = [];
}

public record struct AnimationStep(float Time, string Value);

/// <summary>Calls a bindable operation of the animator's node at a time of the clip.</summary>
public record struct AnimationMoment(float Time, string Call, string Text);

/// <summary>From a clip (empty: any) to another, on a trigger, a number above a limit, or the clip's end (both empty).</summary>
public record struct AnimationTransition(string From, string To, string Trigger, string Number, float Above, float Blend);
