using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>The values that can glide. A newer tween replaces an older one on the same value when it starts.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector3 world, float seconds) =>
        new Glide(node, GlideValue.Position, new Vector4(world, 0), seconds);

    public static Tween MoveLocalTo(this Node node, Vector3 local, float seconds) =>
        new Glide(node, GlideValue.LocalPosition, new Vector4(local, 0), seconds);

    /// <summary>Moves as a thrown thing does; half-way it is so much above the straight line.</summary>
    public static Tween HopLocalTo(this Node node, Vector3 local, float height, float seconds)
    {
        var from = node.LocalPosition;
        return Number(node, 0f, 1f, seconds, Show).Ease(Ease.Linear);

        void Show(float share)
        {
            var above = 4 * height * share * (1 - share);
            node.LocalPosition = Vector3.Lerp(from, local, share) + new Vector3(0, above, 0);
        }
    }

    /// <summary>Changes x alone, so that something else can move the rest.</summary>
    public static Tween MoveLocalXTo(this Node node, float x, float seconds) =>
        new Glide(node, GlideValue.LocalPosition, new Vector4(x), seconds, Lanes.X);

    /// <summary>Changes y alone, so that something else can move the rest.</summary>
    public static Tween MoveLocalYTo(this Node node, float y, float seconds) =>
        new Glide(node, GlideValue.LocalPosition, new Vector4(y), seconds, Lanes.Y);

    public static Tween MoveAnchoredTo(this Node node, Vector2 position, float seconds) =>
        new Glide(node, GlideValue.AnchoredPosition, new Vector4(position, 0, 0), seconds);

    /// <summary>Moves along a smooth curve through the points, which are places in the world.</summary>
    public static Tween MoveAlong(this Node node, Vector3[] path, float seconds) => new PathGlide(node, path, seconds);

    public static Tween ScaleTo(this Node node, Vector3 scale, float seconds) =>
        new Glide(node, GlideValue.Scale, new Vector4(scale, 0), seconds);

    public static Tween ScaleTo(this Node node, float scale, float seconds) =>
        node.ScaleTo(new Vector3(scale), seconds);

    /// <summary>Turns to an angle in degrees, the long way if need be.</summary>
    public static Tween TurnTo(this Node node, float angle, float seconds) =>
        new Glide(node, GlideValue.Angle, new Vector4(angle), seconds);

    public static Tween SizeTo(this Node node, Vector2 size, float seconds) =>
        new Glide(node, GlideValue.Size, new Vector4(size, 0, 0), seconds);

    public static Tween ColorTo(this Renderer renderer, Color color, float seconds) =>
        new Glide(renderer, GlideValue.Color, new Vector4(color.R, color.G, color.B, color.A), seconds);

    public static Tween FadeTo(this Renderer renderer, float alpha, float seconds) =>
        new Glide(renderer, GlideValue.Color, new Vector4(alpha), seconds, Lanes.W);

    public static Tween FadeTo(this Group group, float alpha, float seconds) =>
        new Glide(group, GlideValue.GroupAlpha, new Vector4(alpha), seconds);

    /// <summary>Shakes the node's place, less and less.</summary>
    public static Tween Shake(this Node node, float strength, float seconds) =>
        node.Shake(new Vector3(strength, strength, 0), seconds);

    /// <summary>Shakes the node's place, less and less, with a strength each for x and y; z stays.</summary>
    public static Tween Shake(this Node node, Vector3 strength, float seconds)
    {
        var swings = Math.Max(1, (int)(seconds * 10));
        return new Swing(node, GlideValue.LocalPosition, strength, seconds, swings).Ease(Ease.Linear);
    }

    /// <summary>Swings the scale out by an amount and back to where it was.</summary>
    public static Tween PunchScale(this Node node, Vector3 amount, float seconds, int swings = 1) =>
        new Swing(node, GlideValue.Scale, amount, seconds, Math.Max(1, swings)).Ease(Ease.OutQuad);

    /// <summary>Glides any number; the tween ends silently when the owner is destroyed.</summary>
    public static Tween Number(Entity? owner, float from, float to, float seconds, Action<float> set) =>
        new NumberGlide(owner, from, to, seconds, setDouble: null, set);

    public static Tween Number(Entity? owner, double from, double to, float seconds, Action<double> set) =>
        new NumberGlide(owner, from, to, seconds, set, setFloat: null);

    /// <summary>Calls back after some seconds of game time.</summary>
    public static Tween After(Entity? owner, float seconds, Action action) =>
        new NumberGlide(owner, from: 0, to: 1, seconds, setDouble: null, setFloat: null).OnDone(action);
}
