namespace Quillmarsh.Engine;

/// <summary>How a letter's alpha follows from the distance to its edge.</summary>
internal readonly struct LetterInk
{
    private readonly float _reach;

    /// <param name="sharpness">Window pixels for a length of one letter size.</param>
    /// <param name="spread">How far the ink goes beyond the edge.</param>
    /// <param name="softness">The width over which it fades; at least one pixel.</param>
    public LetterInk(float sharpness, float spread, float softness)
    {
        var fade = Math.Max(softness, 1 / Math.Max(sharpness, 0.01f));
        _reach = spread + fade / 2;
        // Alpha is (distance + spread) / fade + 1/2. The fine channel holds the distance near the edge, the coarse one
        // further out.
        if (_reach <= FontFile.NearRange)
        {
            Slope = 2 * FontFile.NearRange / fade;
            Offset = (spread - FontFile.NearRange) / fade + 0.5f;
        }
        else
        {
            Slope = -(FontFile.FarOutside + FontFile.FarInside) / fade;
            Offset = (spread - FontFile.FarOutside) / fade + 0.5f;
        }
    }

    /// <summary>Factor for the texture's value; below 0 it is meant for the coarse channel.</summary>
    public float Slope { get; }

    public float Offset { get; }

    /// <summary>The part of a letter's area that the ink can reach, y up.</summary>
    public Rect Needed(FontGlyph glyph)
    {
        var air = Math.Max(0, FontFile.FarOutside - _reach);
        var area = glyph.Area;
        return new Rect(area.X + air, -area.Y - area.Height + air, area.Width - 2 * air, area.Height - 2 * air);
    }
}
