namespace Quillmarsh.Content;

/// <summary>Two channels of samples.</summary>
internal sealed class Stereo(int length)
{
    public float[] Left { get; private set; } = new float[length];
    public float[] Right { get; private set; } = new float[length];
    public int Length => Left.Length;

    /// <summary>The greatest sample of both channels.</summary>
    public float Peak()
    {
        var peak = 0f;
        for (var i = 0; i < Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
        return peak;
    }

    /// <summary>Adds samples from a place on, as far as there is room.</summary>
    public void Add(ReadOnlySpan<float> samples, int at, double left, double right)
    {
        var count = Math.Min(samples.Length, Length - at);
        float l = (float)left, r = (float)right;
        for (var i = 0; i < count; i++)
        {
            Left[at + i] += samples[i] * l;
            Right[at + i] += samples[i] * r;
        }
    }

    /// <summary>Multiplies all samples.</summary>
    public void Scale(double factor)
    {
        for (var i = 0; i < Length; i++)
            Scale(i, factor);
    }

    /// <summary>Multiplies both channels at one place.</summary>
    public void Scale(int i, double factor)
    {
        Left[i] = (float)(Left[i] * factor);
        Right[i] = (float)(Right[i] * factor);
    }

    /// <summary>
    /// Lays everything after the length over the start, as it sounds when the piece comes round again.
    /// </summary>
    public void Wrap(int length)
    {
        for (var i = length; i < Length; i++)
        {
            Left[i % length] += Left[i];
            Right[i % length] += Right[i];
        }
        Cut(length);
    }

    /// <summary>Ends the samples where nothing can be heard any more, with a short fade.</summary>
    public void Trim()
    {
        const int fade = Studio.Rate / 40;
        var silence = Peak() * 0.0015f;
        var end = Length;
        while (end > 0 && Math.Abs(Left[end - 1]) < silence && Math.Abs(Right[end - 1]) < silence)
            end--;
        Cut(Math.Min(end + fade / 2, Length));
        for (var i = 0; i < Math.Min(fade, Length); i++)
        {
            Left[^(i + 1)] *= i / (float)fade;
            Right[^(i + 1)] *= i / (float)fade;
        }
    }

    private void Cut(int length)
    {
        Left = Left[..length];
        Right = Right[..length];
    }
}
