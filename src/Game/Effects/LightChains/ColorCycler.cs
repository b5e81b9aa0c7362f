using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Goes round the colour wheel for all chains of one family.</summary>
public abstract class ColorCycler : Component
{
    /// <summary>Seconds of one round.</summary>
    public float cycleTime = 1;

    private float timer;

    /// <summary>Goes on by a frame, and answers the colour there.</summary>
    protected Color Step(float saturation, float value, float alpha)
    {
        timer = (timer + Time.Delta) % cycleTime;
        return new Color(Part(5), Part(3), Part(1), alpha);

        // The usual way from hue, saturation and value to red, green and blue: these rise and fall alike, each a third
        // of the round after the other.
        float Part(int sixths)
        {
            var place = (sixths + timer / cycleTime * 6) % 6;
            return value * (1 - saturation * Math.Clamp(Math.Min(place, 4 - place), 0, 1));
        }
    }
}

/// <summary>The colour of the chains that fire.</summary>
public sealed class cs_lightChain_cc : ColorCycler
{
    public static Color currentColor = Color.White;

    protected override void OnUpdate() => currentColor = Step(saturation: 1, value: 1, alpha: 0.7f);
}

/// <summary>The colour for the frenzy's lights.</summary>
public sealed class pp_lightChain_cc : ColorCycler
{
    public static Color currentColor = Color.White;

    public float s = 1;
    public float v = 1;

    protected override void OnUpdate() => currentColor = Step(saturation: s, value: v, alpha: 0.5f);
}
