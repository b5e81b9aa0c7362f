using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A single sparkle that runs around a box, whose lower left corner is the node's own place.</summary>
public sealed class RotatingSparkSmall : Component
{
    /// <summary>The kind of sparkle: 1 is the large one.</summary>
    public int type = 1;

    /// <summary>Seconds for an upright side.</summary>
    public float speedV;

    /// <summary>Seconds for a level side.</summary>
    public float speedH;
    public float boxWidth;
    public float boxHeight;

    /// <summary>
    /// The corner from which it sets out, clockwise from 1 at the lower left; those at 2 and 4 stay there.
    /// </summary>
    public int startPosition;

    private Flicker _flicker;

    protected override void OnStart()
    {
        Flicker.Turn(Node);
        if (startPosition is < 1 or > 4)
            return;
        var origin = Node.Position;
        Vector3[] corners = [default, new(0, boxHeight, 0), new(boxWidth, boxHeight, 0), new(boxWidth, 0, 0)];
        Node.Position = origin + corners[startPosition - 1];
        if (startPosition % 2 == 0)
            return;
        var lap = new Sequence(this);
        for (var leg = 0; leg < 4; leg++)
        {
            var corner = origin + corners[(startPosition + leg) % 4];
            var seconds = leg % 2 == 0 ? speedV : speedH;
            lap.Then(Node.MoveTo(corner, seconds).Ease(Ease.Linear)).Call(() => Flicker.Turn(Node));
        }
        lap.Loops(-1);
    }

    protected override void OnUpdate()
    {
        if (!_flicker.IsDue())
            return;
        if (type == 1)
            Flicker.Shake(Node, 0.6f, 1);
        else
            Flicker.Shake(Node, 0.4f, 0.6f);
    }
}
