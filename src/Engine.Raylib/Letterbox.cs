using System.Drawing;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Fits the game's picture into a window of any shape.</summary>
internal static class Letterbox
{
    /// <summary>The largest picture in the middle of the window. Bars too thin to notice are left out.</summary>
    public static Rectangle Fit(int width, int height, float aspect)
    {
        const int Unnoticed = 4;
        var fitWidth = (int)Math.Round(height * aspect);
        var fitHeight = (int)Math.Round(width / aspect);
        if (Math.Abs(fitWidth - width) < Unnoticed)
            return new Rectangle(0, 0, width, height);
        return fitWidth < width
            ? new Rectangle((width - fitWidth) / 2, 0, fitWidth, height)
            : new Rectangle(0, (height - fitHeight) / 2, width, fitHeight);
    }
}
