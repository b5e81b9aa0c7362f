using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>The values that can glide. A newer tween replaces an older one on the same value when it starts.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector3 world, float seconds) => new();
    public static Tween MoveLocalTo(this Node node, Vector3 local, float seconds) => new();
    public static Tween MoveAnchoredTo(this Node node, Vector2 position, float seconds) => new();

    /// <summary>Along a smooth curve through the points, which are places in the world.</summary>
    public static Tween MoveAlong(this Node node, Vector3[] path, float seconds) => new();

    public static Tween ScaleTo(this Node node, Vector3 scale, float seconds) => new();
    public static Tween ScaleTo(this Node node, float scale, float seconds) => new();

    /// <summary>Turns to an angle in degrees, the long way if need be.</summary>
    public static Tween TurnTo(this Node node, float angle, float seconds) => new();

    public static Tween SizeTo(this Node node, Vector2 size, float seconds) => new();
    public static Tween ColorTo(this Renderer renderer, Color color, float seconds) => new();
    public static Tween FadeTo(this Renderer renderer, float alpha, float seconds) => new();
    public static Tween FadeTo(this Group group, float alpha, float seconds) => new();

    /// <summary>Shakes the node's place, less and less.</summary>
    public static Tween Shake(this Node node, float strength, float seconds) => new();

    /// <summary>Swings the scale out by an amount and back to where it was.</summary>
    public static Tween PunchScale(this Node node, Vector3 amount, float seconds, int swings = 1) => new();

    /// <summary>Any number; the tween ends silently when the owner is destroyed.</summary>
    public static Tween Number(Entity? owner, float from, float to, float seconds, Action<float> set) => new();

    public static Tween Number(Entity? owner, double from, double to, float seconds, Action<double> set) => new();

    /// <summary>Calls back after some seconds of game time.</summary>
    public static Tween After(Entity? owner, float seconds, Action action) => new();
}
