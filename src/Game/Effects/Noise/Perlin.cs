namespace Quillmarsh.Game;

/// <summary>Smooth chance over a plane.</summary>
public static class Perlin
{
    /// <summary>The noise at a place, from 0 to 1; a half at whole coordinates.</summary>
    public static float Noise(float x, float y)
    {
        var column = (int)MathF.Floor(x);
        var row = (int)MathF.Floor(y);
        x -= column;
        y -= row;
        var across = Fade(x);
        var low = float.Lerp(Slope(column, row, x, y), Slope(column + 1, row, x - 1, y), across);
        var high = float.Lerp(Slope(column, row + 1, x, y - 1), Slope(column + 1, row + 1, x - 1, y - 1), across);
        return Math.Clamp(0.5f + float.Lerp(low, high, Fade(y)) / 2, 0, 1);
    }

    private static float Fade(float share) => share * share * share * (share * (share * 6 - 15) + 10);

    // Each corner of the grid leans one of four ways, always the same.
    private static float Slope(int column, int row, float x, float y)
    {
        var hash = (uint)(column * 374761393 + row * 668265263);
        hash = (hash ^ (hash >> 13)) * 1274126177;
        var along = (hash & (1 << 30)) == 0 ? x : -x;
        var up = (hash & (1 << 29)) == 0 ? y : -y;
        return along + up;
    }
}
