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
        return Color.Lerp(ring[(int)place % ring.Length], ring[((int)place + 1) % ring.Length], place % 1);
    }

    /// <summary>The effect's blink, or else the curve given, back and forth; 1 without either.</summary>
    public float Strength(Curve? otherwise)
    {
        var age = (float)(Time.Now - _since);
        if (!Blinks)
            return Repeated(otherwise, age, -1, LoopType.Yoyo);
        return age < effect!._rainbowStart
            ? 1
            : Repeated(effect._curve, age - effect._rainbowStart, effect._rainbowSpeed, effect._loopType);
    }

    private static float Repeated(Curve? curve, float age, float length, LoopType loop)
    {
        if (curve == null || curve.LastTime <= 0)
            return 1;
        var rounds = age / (length > 0 ? length : curve.LastTime);
        var share = loop == LoopType.Yoyo ? 1 - Math.Abs(rounds % 2 - 1) : rounds % 1;
        return curve.At(curve.LastTime * share);
    }
}
