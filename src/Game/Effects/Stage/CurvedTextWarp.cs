using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Bends its node's label along a curve, letter by letter as it is drawn, so changes show at once.</summary>
public sealed class CurvedTextWarp : Component
{
    private const float UnitsPerScale = 10;

    // The slope at a letter is measured between a point before it and one behind it.
    private const float Step = 0.001f;

    /// <summary>The height over the width, which runs from 0 to 1.</summary>
    public Curve VertexCurve = Curve.Through((0, 0), (0.25f, 2), (0.5f, 0), (0.75f, 2), (1, 0));

    /// <summary>How high the curve's 1 is, in tens of units.</summary>
    public float CurveScale = 1;

    /// <summary>The curve spans the label's box instead of its text.</summary>
    public bool curveBasedOnTextboxWidth;

    private Label? _textComponent;

    protected override void OnCreated()
    {
        _textComponent = Get<Label>();
        _textComponent?.Effect = Bend;
    }

    private void Bend(int index, ref Vector2 offset, ref float scale, ref float angle, ref Color color)
    {
        var span = curveBasedOnTextboxWidth && Node.Box is { } box ? box.Rect : _textComponent!.LocalBounds;
        if (span.Width <= 0)
            return;
        var (middle, aboveBaseline) = _textComponent!.PivotOf(index);
        var along = (middle - span.X) / span.Width;
        var turn = MathF.Atan2(HeightAt(along + Step) - HeightAt(along - Step), 2 * Step * span.Width);
        angle = float.RadiansToDegrees(turn);
        // The label turns a letter around its middle, but it is the foot that must stay on the curve.
        offset += new Vector2(-aboveBaseline * MathF.Sin(turn),
            HeightAt(along) + aboveBaseline * (MathF.Cos(turn) - 1));
    }

    private float HeightAt(float along) => VertexCurve.At(Math.Clamp(along, 0, 1)) * CurveScale * UnitsPerScale;
}
