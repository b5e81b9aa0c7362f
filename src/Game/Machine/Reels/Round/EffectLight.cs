using Quillmarsh.Engine;
using static Quillmarsh.Game.ReelSpinVFXConfiguration;

namespace Quillmarsh.Game;

/// <summary>The colour and pulse that an effect gives to the lights of a drum or cell once it is taken on.</summary>
internal readonly struct EffectLight(ReelSpinVFXConfiguration? effect, Color[] rainbow)
{
    private readonly double _since = Time.Now;
    private readonly Color _color = effect?.UsesColor == true ? effect.GetColor() : Color.White;

    public bool Blinks => effect?._type == ReelSpinVfxType.Blinking;

    /// <summary>Rainbows run by the game's clock, so that those of all reels keep in step.</summary>
    public Color Color => effect?._type == ReelSpinVfxType.Rainbow && rainbow.Length > 0
        ? Along(rainbow, effect._rainbowStart + effect._rainbowSpeed * Time.Now)
        : _color;

    /// <summary>The colour so many turns along a ring of colours.</summary>
    public static Color Along(Color[] ring, double turns)
    {
        var place = (float)(turns - Math.Floor(turns)) * ring.Length;
        var index = (int)place;
        var color = ring[index % ring.Length];
        var next = ring[(index + 1) % ring.Length];
        return Color.Lerp(color, next, place % 1);
    }

    /// <summary>The effect's blink, or else the steady pulse given, back and forth; 1 without either.</summary>
    public float Strength(Curve? pulse)
    {
        var age = (float)(Time.Now - _since);
        if (!Blinks)
            return Repeated(pulse, age, length: 0, LoopType.Yoyo);
        // a blinking effect keeps its delay and the length of a blink in the rainbow's fields
        var delay = effect!._rainbowStart;
        var blinkLength = effect._rainbowSpeed;
        return age < delay ? 1 : Repeated(effect._curve, age - delay, blinkLength, effect._loopType);
    }

    // A length of 0 means the curve's own.
    private static float Repeated(Curve? curve, float age, float length, LoopType loop)
    {
        if (curve == null || curve.LastTime <= 0)
            return 1;
        var rounds = age / (length > 0 ? length : curve.LastTime);
        var share = loop == LoopType.Yoyo ? 1 - Math.Abs(rounds % 2 - 1) : rounds % 1;
        return curve.At(curve.LastTime * share);
    }
}
