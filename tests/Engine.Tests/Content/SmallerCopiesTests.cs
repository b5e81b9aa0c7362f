namespace Quillmarsh.Engine.Tests;

public sealed class SmallerCopiesTests
{
    [Fact]
    public void Each_copy_is_the_mean_of_the_one_before_and_keeps_both_edges()
    {
        // Two rows of five pixels, 40 bytes. Behind them follow a copy of two pixels and one of a single pixel.
        // Of an odd width the middle column is left out: here the two 99s.
        byte[] reds = [0, 20, 99, 255, 255, 40, 60, 99, 255, 255];
        var pixels = new byte[SmallerCopies.Length(width: 5, height: 2)];
        reds.SelectMany(red => new byte[] { red, 1, 200, 255 }).ToArray().CopyTo(pixels, 0);
        SmallerCopies.Make(pixels, width: 5, height: 2);
        Assert.Equal([(2, 1, 40), (1, 1, 48)], SmallerCopies.Of(5, 2));
        Assert.Equal([30, 1, 200, 255, 255, 1, 200, 255, 143, 1, 200, 255], pixels[40..]);
    }
}
