using Quillmarsh.Engine;
using StbImageSharp;

namespace Quillmarsh.Window.Tests;

public class HalfSizeTests
{
    [Fact]
    public void Half_size_shows_the_same_picture_with_softer_edges()
    {
        using var game = new GameInWindow { DrawsOnlyPictures = true, MovesRealMouse = false };
        game.Start();
        var full = Take(game, "full-size");
        Stage.DrawsAtHalfSize = true;
        // The first frame could leave the device in a state that spoils the second.
        Take(game, "half-size");
        var half = Take(game, "half-size");

        Assert.InRange(Difference(full, half), 0.5, 10);
        Assert.True(Sharpness(half) < Sharpness(full));
    }

    private static byte[] Take(GameInWindow game, string name)
    {
        game.Picture(name);
        var file = Path.Combine(GameContent.Find(), "..", "pictures", name + ".png");
        return ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlue).Data;
    }

    // How much neighbouring pixels differ; each has three bytes.
    private static double Sharpness(byte[] picture) => Difference(picture, picture[3..]);

    private static double Difference(byte[] a, byte[] b) => a.Zip(b, (x, y) => Math.Abs(x - y)).Average();
}
