namespace Quillmarsh.Content;

/// <summary>Echoes that jump from side to side.</summary>
internal static class Echo
{
    /// <summary>Adds the echoes of the input.</summary>
    public static void Answer(Stereo input, Stereo output, double seconds, double feedback)
    {
        var wait = (int)(seconds * Studio.Rate);
        float[] left = new float[wait], right = new float[wait];
        double dullLeft = 0, dullRight = 0;
        for (int n = 0, at = 0; n < output.Length; n++)
        {
            // each turn is a little duller
            dullLeft += 0.45 * (left[at] - dullLeft);
            dullRight += 0.45 * (right[at] - dullRight);
            output.Left[n] += (float)dullLeft;
            output.Right[n] += (float)dullRight;
            left[at] = (float)((input.Left[n] + input.Right[n]) * 0.7 + dullRight * feedback);
            right[at] = (float)(dullLeft * (0.5 + feedback / 2));
            at++;
            if (at == wait)
                at = 0;
        }
    }
}
