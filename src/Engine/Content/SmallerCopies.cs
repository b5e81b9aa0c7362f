using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>
/// A picture at half its size, a quarter and so on down to one pixel, each right behind the one before.
/// </summary>
public static class SmallerCopies
{
    /// <summary>The size of each copy and the byte at which it begins.</summary>
    public static IEnumerable<(int Width, int Height, int Start)> Of(int width, int height)
    {
        var start = 0;
        while (width > 1 || height > 1)
        {
            start += width * height * 4;
            width = Math.Max(width / 2, 1);
            height = Math.Max(height / 2, 1);
            yield return (width, height, start);
        }
    }

    /// <summary>The bytes of a picture with all its copies, of which the last is a single pixel of 4.</summary>
    public static int Length(int width, int height) => Of(width, height).LastOrDefault().Start + 4;

    /// <summary>Fills in the copies behind the picture.</summary>
    public static void Make(byte[] pixels, int width, int height)
    {
        var larger = (Width: width, Height: height, Start: 0);
        foreach (var copy in Of(width, height))
        {
            Halve(MemoryMarshal.Cast<byte, uint>(pixels.AsSpan(larger.Start)), larger.Width, larger.Height,
                MemoryMarshal.Cast<byte, uint>(pixels.AsSpan(copy.Start)), copy.Width, copy.Height);
            larger = copy;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Halve(ReadOnlySpan<uint> from, int fromWidth, int fromHeight,
        Span<uint> to, int width, int height)
    {
        var right = fromWidth > 1 ? 1 : 0;
        var down = fromHeight > 1 ? fromWidth : 0;
        // Of an odd number of rows or columns one about the middle is left out, so that the edges hardly move.
        var firstColumnPastMiddle = fromWidth % 2 == 1 ? (width + 1) / 2 : width;
        var firstRowPastMiddle = fromHeight % 2 == 1 ? (height + 1) / 2 : height;
        for (var y = 0; y < height; y++)
        {
            var row = (2 * y + (y < firstRowPastMiddle ? 0 : 1)) * fromWidth;
            for (var x = 0; x < width; x++)
            {
                var at = row + 2 * x + (x < firstColumnPastMiddle ? 0 : 1);
                to[y * width + x] = Mean(from[at], from[at + right], from[at + down], from[at + down + right]);
            }
        }
    }

    // Two channels at a time, each with an empty byte above it for its sum.
    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint Mask = 0x00FF00FF, Rounding = 0x00020002;
        var even = (a & Mask) + (b & Mask) + (c & Mask) + (d & Mask) + Rounding;
        var odd = ((a >> 8) & Mask) + ((b >> 8) & Mask) + ((c >> 8) & Mask) + ((d >> 8) & Mask) + Rounding;
        return ((even >> 2) & Mask) | (((odd >> 2) & Mask) << 8);
    }
}
