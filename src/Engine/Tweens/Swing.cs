using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Adds something passing to a node's place or scale, and leaves none of it behind.</summary>
internal sealed class Swing(Node node, GlideValue value, Vector3 amount, float seconds, int swings)
    : Tween(node, seconds)
{
    private Vector4 _added;
    private Vector4 _shown;

    private protected override void Show(float share) =>
        Add(new Vector4(value == GlideValue.Scale ? Punch(share) : Shake(share), 0));

    // One swing goes out and comes back; further ones pass the middle and grow smaller.
    private Vector3 Punch(float share)
    {
        var swing = MathF.Sin(share * MathF.PI * (2 * swings - 1));
        var strength = 1 - share * (swings - 1) / swings;
        return amount * (swing * strength);
    }

    private Vector3 Shake(float share)
    {
        // Each axis swings at a pace of its own, so that no pattern shows.
        var way = new Vector3(MathF.Sin(share * swings * 5.3f), MathF.Sin(share * swings * 7.1f + 1), 0);
        return amount * (1 - share) * way;
    }

    private protected override void GiveWay(Tween newer)
    {
        if (newer is Swing swing && swing.Value == value)
            Kill();
    }

    private protected override void Withdraw() => Add(Vector4.Zero);

    // Whoever else set the value meanwhile set it without what was added here.
    private void Add(Vector4 added)
    {
        if (IsTargetGone)
            return;
        var present = value.Read(node);
        var plain = present == _shown ? present - _added : present;
        _added = added;
        value.Write(node, plain + added);
        _shown = value.Read(node);
    }

    private GlideValue Value => value;
}
