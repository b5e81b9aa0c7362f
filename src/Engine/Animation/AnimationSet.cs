namespace Quillmarsh.Engine;

/// <summary>Clips and transitions, as data.</summary>
public sealed class AnimationSet : DataAsset
{
    /// <summary>The clip that plays at first; empty: none.</summary>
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

/// <summary>
/// One animated value of a node. Its x, y, z and angle are added to where the template has it; scale, scaleX, scaleY
/// and alpha multiply what it has; color, active and sprite replace it.
/// </summary>
public sealed class AnimationTrack
{
    /// <summary>Path below the animator; empty for its own node.</summary>
    public string Node { get; set; } = "";

    /// <summary>Which value it animates, such as "scaleX".</summary>
    public string Value { get; set; } = "";

    public Curve Curve { get; set; } = new();

    /// <summary>For colours, sprites and activity: what holds from each time on (colours glide).</summary>
    public List<AnimationStep> Steps { get; set; } = [];
}

public record struct AnimationStep(float Time, string Value);

/// <summary>Calls a bindable operation of the animator's node, with a text, at a time of the clip.</summary>
public record struct AnimationMoment(float Time, string Call, string Text);

/// <summary>
/// Leads from a clip (empty: any) to another, on a trigger or while a number is above a limit. Without trigger and
/// number it happens at the clip's end.
/// </summary>
/// <param name="Blend">Seconds in which the nodes glide into the new clip.</param>
public record struct AnimationTransition(string From, string To, string Trigger, string Number,
    float Above, float Blend)
{
    /// <summary>When set, the number must be below this, instead of above <see cref="Above"/>.</summary>
    public float? Below { get; set; }
}
