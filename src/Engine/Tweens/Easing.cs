namespace Quillmarsh.Engine;

/// <summary>The shapes behind <see cref="Ease"/>: 0 to 1 in, 0 to 1 out, some swinging beyond.</summary>
public static class Easing
{
    /// <summary>How far the "back" eases swing unless told otherwise: a tenth of the way.</summary>
    public const float DefaultOvershoot = 1.70158f;

    public static float At(Ease ease, float t, float overshoot = DefaultOvershoot) => ease switch
    {
        Ease.Linear => t,
        Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
        Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(Math.Max(0, 1 - t * t)),
        Ease.InBack => t * t * ((overshoot + 1) * t - overshoot),
        // Each swing takes 0.3. They start a quarter of one late, so that the last is at its peak on arrival.
        Ease.InElastic => t is <= 0 or >= 1
            ? t
            : -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * (2 * MathF.PI / 0.3f)),
        Ease.OutBounce => Bounce(t),
        Ease.InBounce => 1 - Bounce(1 - t),
        Ease.OutQuad => Out(Ease.InQuad, t, overshoot),
        Ease.OutCubic => Out(Ease.InCubic, t, overshoot),
        Ease.OutQuart => Out(Ease.InQuart, t, overshoot),
        Ease.OutQuint => Out(Ease.InQuint, t, overshoot),
        Ease.OutExpo => Out(Ease.InExpo, t, overshoot),
        Ease.OutCirc => Out(Ease.InCirc, t, overshoot),
        Ease.OutBack => Out(Ease.InBack, t, overshoot),
        Ease.OutElastic => Out(Ease.InElastic, t, overshoot),
        Ease.InOutQuad => InOut(Ease.InQuad, t, overshoot),
        Ease.InOutCubic => InOut(Ease.InCubic, t, overshoot),
        Ease.InOutQuart => InOut(Ease.InQuart, t, overshoot),
        Ease.InOutQuint => InOut(Ease.InQuint, t, overshoot),
        Ease.InOutExpo => InOut(Ease.InExpo, t, overshoot),
        Ease.InOutCirc => InOut(Ease.InCirc, t, overshoot),
        // Each half is half as large, and swings further to reach the same tenth of the whole way.
        Ease.InOutBack => InOut(Ease.InBack, t, overshoot * 1.525f),
        Ease.InOutElastic => InOut(Ease.InElastic, t, overshoot),
        Ease.InOutBounce => InOut(Ease.InBounce, t, overshoot),
        _ => t,
    };

    private static float Out(Ease @in, float t, float overshoot) => 1 - At(@in, 1 - t, overshoot);

    private static float InOut(Ease @in, float t, float overshoot) =>
        t < 0.5f ? At(@in, t * 2, overshoot) / 2 : 1 - At(@in, 2 - t * 2, overshoot) / 2;

    private static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => Arc(t),
            < 2 / 2.75f => Arc(t - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => Arc(t - 2.25f / 2.75f) + 0.9375f,
            _ => Arc(t - 2.625f / 2.75f) + 0.984375f,
        };

        static float Arc(float fromMiddle) => Steepness * fromMiddle * fromMiddle;
    }
}
