/*
 * Stateless helpers that work component by component on Vector2 and Vector3. Both are structs
 * passed by value, so the caller's own vector stays as it was and a result that is not used is
 * lost.
 */
using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>Short forms for layout code; each gives a new vector.</summary>
public static class VectorExtensions
{
    public static Vector2 Multiply(this Vector2 a, Vector2 b) => a * b;
    public static Vector3 Multiply(this Vector3 a, Vector3 b) => a * b;
    public static Vector3 ToVector3(this Vector2 v, float z = 0) => new(v, z);
    public static Vector2 ToVector2(this Vector3 v) => new(v.X, v.Y);
    /// <summary>
    /// An exact test: -0 counts as zero, but a tiny value such as 1e-6 does not, nor does NaN.
    /// </summary>
    public static bool HasZero(this Vector2 v) => v.X == 0 || v.Y == 0;
    public static bool HasZero(this Vector3 v) => v.X == 0 || v.Y == 0 || v.Z == 0;
    /// <summary>
    /// One infinite component of either sign is enough; NaN does not count.
    /// </summary>
    public static bool HasInf(this Vector2 v) => float.IsInfinity(v.X) || float.IsInfinity(v.Y);

    public static bool HasInf(this Vector3 v) =>
        float.IsInfinity(v.X) || float.IsInfinity(v.Y) || float.IsInfinity(v.Z);

    public static Vector2 SetX(this Vector2 v, float x) => v with { X = x };
    public static Vector2 SetY(this Vector2 v, float y) => v with { Y = y };
    public static Vector3 SetX(this Vector3 v, float x) => v with { X = x };
    public static Vector3 SetY(this Vector3 v, float y) => v with { Y = y };
    public static Vector3 SetZ(this Vector3 v, float z) => v with { Z = z };
    public static Vector2 Map(this Vector2 v, Func<Vector2, Vector2> f) => f(v);
    public static Vector3 Map(this Vector3 v, Func<Vector3, Vector3> f) => f(v);
}
