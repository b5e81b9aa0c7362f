/*
 * Lays a curve through the points when the tween begins and measures it, so that equal shares
 * cover equal distances. Capture builds the corners and a table of distances; Show finds the step
 * of the table that holds the wanted distance and asks At for the place there.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Moves a node from where it stands along a smooth curve through points, at an even pace.</summary>
internal sealed class PathGlide(Node node, Vector3[] points, float seconds) : Tween(node, seconds)
{
    private const int StepsPerLeg = 16;

    private Vector3[] _corners = [];
    private float[] _lengths = [];
    private bool _relative;

    private protected override void Capture()
    {
        // A restart keeps the first path, even if the node stands elsewhere by now.
        if (_corners.Length > 0)
            return;
        var start = node.Position;
        var offset = _relative ? start : Vector3.Zero;
        // A first point within 0.1 of the node is replaced by its exact place; otherwise that
        // place goes in front as one more corner.
        var standsThere = points.Length > 0 && Vector3.DistanceSquared(points[0] + offset, start) < 0.01f;
        var added = standsThere ? 0 : 1;
        _corners = new Vector3[points.Length + added];
        for (var i = 0; i < points.Length; i++)
            _corners[i + added] = points[i] + offset;
        _corners[0] = start;

        // Entry i is the distance covered after i sixteenths of a leg: 4 corners make 3 legs and
        // 49 entries.
        _lengths = new float[(_corners.Length - 1) * StepsPerLeg + 1];
        for (var i = 1; i < _lengths.Length; i++)
            _lengths[i] = _lengths[i - 1] + Vector3.Distance(At((i - 1f) / StepsPerLeg), At((float)i / StepsPerLeg));
    }

    private protected override void Show(float share)
    {
        // Without points the only corner is the start, and there is no way to go.
        if (_corners.Length < 2)
            return;
        var way = share * _lengths[^1];
        var found = Array.BinarySearch(_lengths, way);
        // A miss gives the complement of the next larger entry, which is the end of the step
        // sought. At least 1, because the entry before is read too.
        var step = Math.Clamp(found < 0 ? ~found : found, 1, _lengths.Length - 1);
        var stretch = _lengths[step] - _lengths[step - 1];
        var inside = stretch <= 0 ? 1 : (way - _lengths[step - 1]) / stretch;
        node.Position = share == 1 ? _corners[^1] : At((step - 1 + inside) / StepsPerLeg);
    }

    private protected override void GiveWay(Tween newer)
    {
        if (newer is PathGlide || newer is Glide glide && glide.Value.IsPlace())
            Kill();
    }

    private protected override void MakeRelative() => _relative = true;

    // A Catmull-Rom curve through all corners: at each, it runs parallel to the line between the two beside it.
    private Vector3 At(float leg)
    {
        // At the very end this stays on the last leg, with t at 1.
        var i = Math.Clamp((int)leg, 0, _corners.Length - 2);
        var t = leg - i;
        var b = _corners[i];
        var c = _corners[i + 1];
        // An end corner has no neighbour beyond it, so the one inside is mirrored.
        var a = i > 0 ? _corners[i - 1] : 2 * b - c;
        var d = i + 2 < _corners.Length ? _corners[i + 2] : 2 * c - b;
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
    }
}
