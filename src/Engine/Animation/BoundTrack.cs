/*
 * Applies one track of a clip to the node of its joint. The constructor reads the track's value
 * name and its steps once, so that Apply has no text to parse for colours and no sprites to load.
 * Apply then takes one of two ways: curves for place, angle, scale and alpha build up in
 * Joint.Next, which reaches the node only through Joint.Show, while Active, Sprite and Color
 * change the node or its renderer at once. As curves add to Next or multiply it, Next must be at
 * rest before a new round of Apply.
 */
namespace Quillmarsh.Engine;

/// <summary>
/// Tracks name these members in their text, so renaming one breaks the clips that use it.
/// </summary>
internal enum AnimatedValue
{
    X,
    Y,
    Z,
    Angle,
    Scale,
    ScaleX,
    ScaleY,
    Alpha,
    Color,
    Active,
    Sprite,
}

/// <summary>A track with the node that it moves and its steps read.</summary>
internal sealed class BoundTrack
{
    private readonly AnimationTrack _track;
    private readonly AnimatedValue _value;
    private readonly Color[] _colors = [];
    private readonly Sprite?[] _sprites = [];

    public BoundTrack(Joint joint, AnimationTrack track)
    {
        Joint = joint;
        _track = track;
        // Case does not matter: "scalex" finds ScaleX. An unknown name throws here, before the
        // track is ever applied.
        if (!Enum.TryParse(track.Value, ignoreCase: true, out _value))
            throw new FormatException($"animations cannot change \"{track.Value}\"");
        // Both arrays run parallel to the track's steps and are indexed by step, so the steps must
        // not change after this.
        if (_value == AnimatedValue.Color)
            _colors = [.. track.Steps.Select(step => Color.Parse(step.Value))];
        else if (_value == AnimatedValue.Sprite)
            _sprites = [.. track.Steps.Select(SpriteOf)];
    }

    public Joint Joint { get; }

    public void Apply(float time)
    {
        // By reference, so that the changes land in the joint's own pose and not in a copy.
        ref var pose = ref Joint.Next;
        switch (_value)
        {
            case AnimatedValue.X:
                pose.Offset.X += _track.Curve.At(time);
                break;
            case AnimatedValue.Y:
                pose.Offset.Y += _track.Curve.At(time);
                break;
            case AnimatedValue.Z:
                pose.Offset.Z += _track.Curve.At(time);
                break;
            case AnimatedValue.Angle:
                pose.Angle += _track.Curve.At(time);
                break;
            case AnimatedValue.Scale:
                // Factors multiply, so two tracks on one joint combine: 2 and 0.5 leave the scale
                // at 1.
                pose.Scale *= _track.Curve.At(time);
                break;
            case AnimatedValue.ScaleX:
                pose.Scale.X *= _track.Curve.At(time);
                break;
            case AnimatedValue.ScaleY:
                pose.Scale.Y *= _track.Curve.At(time);
                break;
            case AnimatedValue.Alpha:
                pose.Alpha *= _track.Curve.At(time);
                break;
            // Without steps the curve acts as a switch, on from 0.5 upwards. With steps the guard
            // fails and the next case takes over.
            case AnimatedValue.Active when _track.Steps.Count == 0:
                Joint.Switch(_track.Curve.At(time) >= 0.5f);
                break;
            case AnimatedValue.Active or AnimatedValue.Sprite or AnimatedValue.Color:
                ApplyStep(time);
                break;
        }
    }

    private void ApplyStep(float time)
    {
        var step = StepAt(time);
        // Before the first step the node keeps what it has.
        if (step < 0)
            return;
        switch (_value)
        {
            case AnimatedValue.Active:
                Joint.Switch(_track.Steps[step].Value == "true");
                break;
            case AnimatedValue.Sprite:
                Joint.Draw(_sprites[step]);
                break;
            case AnimatedValue.Color:
                Joint.Paint(ColorAt(step, time));
                break;
        }
    }

    private static Sprite? SpriteOf(AnimationStep step) =>
        string.IsNullOrEmpty(step.Value) ? null : Assets.Load<Sprite>(step.Value);

    private Color ColorAt(int step, float time)
    {
        // The last colour has none to blend into, so it holds.
        if (step + 1 >= _colors.Length)
            return _colors[step];
        var from = _track.Steps[step].Time;
        var to = _track.Steps[step + 1].Time;
        // Steps at 1 and 3 seconds give a share of 0.5 at 2 seconds. The check keeps two steps at
        // the same time from dividing by zero.
        return Color.Lerp(_colors[step], _colors[step + 1], to > from ? (time - from) / (to - from) : 1);
    }

    /// <summary>The step that holds at a time; -1 before the first.</summary>
    private int StepAt(float time)
    {
        // Searching from the end needs steps in order of time, and lets the later of two steps at
        // the same time win.
        var step = _track.Steps.Count - 1;
        while (step >= 0 && _track.Steps[step].Time > time)
            step--;
        return step;
    }
}
