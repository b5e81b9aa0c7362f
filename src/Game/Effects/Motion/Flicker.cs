using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What makes a sparkle sparkle.</summary>
internal struct Flicker
{
    private bool _skipped;

    /// <summary>True every second time that it is asked.</summary>
    public bool IsDue()
    {
        _skipped = !_skipped;
        return !_skipped;
    }

    /// <summary>Lets a sparkle shine through more or less, and gives it any size between the two.</summary>
    public static void Shake(Node sparkle, float smallest, float largest)
    {
        sparkle.Get<Renderer>()?.Color = Color.White.WithAlpha(Between(0.4f, 1));
        sparkle.LocalScale = new Vector3(new Vector2(Between(smallest, largest)), 1);
    }

    /// <summary>Gives a sparkle any angle.</summary>
    public static void Turn(Node sparkle) => sparkle.LocalAngle = Between(0, 360);

    public static float Between(float from, float to) => float.Lerp(from, to, Dice.Shared.NextSingle());
}
