using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The colour of all chains that fire; it goes round the colour wheel.</summary>
public sealed class cs_lightChain_cc : Component
{
    public static Color currentColor = Color.White;

    /// <summary>Seconds of one round.</summary>
    public float cycleTime = 1;

    private float timer;

    protected override void OnUpdate()
    {
        timer = (timer + Time.Delta) % cycleTime;
        currentColor = new Color(Part(5), Part(3), Part(1), 0.7f);

        // Red, green and blue rise and fall alike, each a third of the round after the other.
        float Part(int sixths)
        {
            var place = (sixths + timer / cycleTime * 6) % 6;
            return 1 - Math.Clamp(Math.Min(place, 4 - place), 0, 1);
        }
    }
}
