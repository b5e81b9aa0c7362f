/*
 * Checks pictures from their PNG bytes to the sprite on screen: PngReader by itself, then
 * QuadSpriteDownload with its queue, its disk copies and its sharing in memory. Sprite builds a
 * component, a FaultyHost serves the bytes, and the tests step frames until the picture is set.
 * The host's request count tells a fetch from a reuse, and the texture's IsDisposed tells whether
 * the memory was given back. Brain and both download managers are added in the constructor, before
 * any sprite asks for a picture.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class PictureTests : GameTest
{
    // 16 x 10, with every kind of row that the format knows; red is 13 x + 7 y,
    // and every third pixel of a row is half transparent
    private static readonly byte[] PNG = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAABAAAAAKCAYAAAC9vt6cAAABoklEQVR42p3RPWvTURTH8fNvkh5z622SPqVJmkaIRNBFwVUx4ORQcJAOHVw6uD" +
        "o4FNree+qzLSioIFhw0UBxk9KhSwelU9+AOLk49T2cfn0LHS58psv9fa+ISI5F4e3ymF+plvLNetmHrYovXR7PKzfUH9254E/uV/PWavC3axO+" +
        "++5i3tuLfvBr0n/+reVCexXnAomlwmKlSFFxFU/giGu4gafxLG7iFu7gbpHGtFcTjnHSeVyavN0vQj2m0IgSpqKFaTyDZ/EcbuJ53MJt3MELuI" +
        "sXo5W110/KBGWCMkGZoExQJigTlAnKBGWCMkGZoD3MBGWC9D9v+PXdzXzrS/J7X7Mvf7e8ur/lj4+e+ubJs7z957l/On3h3/xl/jHzyo+uvfaT" +
        "u2/y74fb/m99x4urh/v/fyERUYhoRExEFCIaERMRhYhGxEREIaIRMRFRiGhEHPKkIWGGdh6XLu0c51AfWWiMUpgaSXiPP+CPeA438Txu4fYghc" +
        "5AwsLAQhcvDoSID4yIiYjcShgmEFGIaERMRBQiGhETEYWIpkwgohDRzgDLco06Hqx95wAAAABJRU5ErkJggg==");

    private readonly SimpleDownloadManager _pictures;

    public PictureTests()
    {
        Add<Brain>();
        Add<DownloadManager>();
        _pictures = Add<SimpleDownloadManager>();
    }

    /// <summary>
    /// Gives the component the Picture that it fills and a box of 50 x 50. The height matters for
    /// the width checked later: 50 high at 16 x 10 pixels makes 50 * 16 / 10 = 80.
    /// </summary>
    private static QuadSpriteDownload Sprite()
    {
        var sprite = Add<QuadSpriteDownload>();
        sprite._image = sprite.Node.Add<Picture>();
        sprite.Node.AddBox().Size = new(50, 50);
        return sprite;
    }

    [Fact]
    public void A_picture_is_read_pixel_by_pixel_or_not_at_all()
    {
        // Takes the place of the GPU, so that the pixels PngReader uploads can be read back.
        var gpu = new Snapshot();
        Stage.Gpu = gpu;
        Assert.NotNull(PngReader.Read(PNG));
        for (var y = 0; y < 10; y++)
            for (var x = 0; x < 16; x++)
            {
                // Works out what the picture holds at x, y. At 15, 9 the sum is 24, a multiple of
                // three, so alpha is 128; red is 195 + 63 = 258, which wraps to 2.
                var alpha = (x + y) % 3 == 0 ? 128 : 255;
                var red = (13 * x + 7 * y) % 256;
                // Integer division rounds down: 2 * 128 / 255 gives 1. The reader has to round the
                // same way, as the values are compared exactly.
                var premultipliedRed = red * alpha / 255;
                // Four bytes make a pixel, with red first, and rows follow one another from the
                // top without gaps.
                Assert.Equal(premultipliedRed, gpu.Pixels[(y * 16 + x) * 4]);
            }
        // A file that breaks off and one that is no PNG both give null instead of an exception.
        Assert.Null(PngReader.Read(PNG.AsSpan(0, PNG.Length / 2)));
        Assert.Null(PngReader.Read("<html>not found</html>"u8));
    }

    [Fact]
    public void A_picture_from_the_queue_is_fetched_once_and_again_when_its_copy_is_spoiled()
    {
        using var host = new FaultyHost(PNG);
        GameHosts.MoveTo(host.Address);
        // Two sprites ask for the same file before either has it, and both must get it. They are
        // destroyed at the end, with a frame for that to take effect, so that the next round
        // begins without them.
        void ShowTwice()
        {
            QuadSpriteDownload[] sprites = [Sprite(), Sprite()];
            foreach (var sprite in sprites)
                sprite.DownloadAndReplace("a.png",
                    DownloadFlags.Texture | DownloadFlags.CacheToDisk | DownloadFlags.DownloadOneAtATime);
            StepUntil(() => sprites.All(sprite => sprite._image!.Sprite != null));
            Assert.True(DownloadManager.instance._downloads["a.png"]._complete);
            foreach (var sprite in sprites) sprite.Node.Destroy();
            Step();
        }

        ShowTwice();
        ShowTwice();
        // Four sprites in two rounds cost one request: the first two share it, and the later two
        // use the copy on disk.
        Assert.Equal(1, host.Requests);
        // Spoils the copy under the name by which it is stored. The next round has to notice this
        // and fetch the picture again, which makes the second request.
        File.WriteAllText(DownloadManager.instance._disk.GetFullPath("a.png"), "spoiled");
        ShowTwice();
        Assert.Equal(2, host.Requests);
    }

    [Fact]
    public void Sprites_share_a_picture_and_one_that_moves_on_leaves_it_to_the_other()
    {
        using var host = new FaultyHost(PNG);
        var first = Sprite();
        var second = Sprite();
        first.DownloadAndReplaceExternalTextureCacheToMemory(host.Address + "/a.png");
        second.DownloadAndReplaceExternalTextureCacheToMemory(host.Address + "/a.png");
        // The first sprite turns to another picture while the one it shares is still on its way.
        // The second must get that one all the same.
        first.DownloadAndReplaceExternalTextureCacheToMemory(host.Address + "/b.png");
        StepUntil(() => first._image!.Sprite != null && second._image!.Sprite != null);

        // One request for a.png, shared by both, and one for b.png.
        Assert.Equal(2, host.Requests);
        // As high as its place, and as wide as 16 x 10 pixels make it.
        Assert.Equal(80, second.Node.Box!.Width, 0.01f);
        Assert.True(second.MarkAsStillUsedForCache());
    }

    [Fact]
    public void A_picture_of_the_content_host_is_fetched_once_and_freed_with_its_last_sprite()
    {
        using var host = new FaultyHost(PNG);
        GameHosts.MoveTo(host.Address);
        var sprite = Sprite();
        sprite.DownloadAndReplaceInternalTextureCacheToDisk("icons/ostrelay.png");
        StepUntil(() => sprite._image!.Sprite != null);
        var texture = sprite._image!.Sprite!.Texture;
        sprite.Node.DestroyNow();
        // Nothing is stepped after DestroyNow, so the texture must be freed within that call.
        Assert.True(texture.IsDisposed);

        sprite = Sprite();
        sprite.DownloadAndReplaceInternalTextureCacheToDisk("icons/ostrelay.png");
        StepUntil(() => sprite._image!.Sprite != null);
        // The texture was gone from memory, so the new sprite got its picture from the disk.
        Assert.Equal(1, host.Requests);
    }

    [Fact]
    public void An_icon_that_came_with_the_game_needs_no_host()
    {
        var file = TournamentDataManagerModel.IconFilenameForTheme("halvenrun");
        // The second round comes after the first icon was destroyed, which must not have disposed
        // of a texture that the next one is given.
        for (var time = 0; time < 2; time++)
        {
            var icon = Sprite();
            // No host is set up and no frame is stepped: the sprite is there as soon as the call
            // returns.
            icon.DownloadAndReplaceInternalTextureCacheToDisk(file);
            // The content build makes all icons this large.
            Assert.Equal(new(124, 128), icon._image!.Sprite!.Size);
            Assert.False(icon._image.Sprite.Texture.IsDisposed);
            icon.Node.DestroyNow();
        }
    }

    [Fact]
    public void A_bad_picture_is_asked_for_again_and_one_that_leaves_the_memory_says_so()
    {
        using var host = new FaultyHost("<html>busy</html>"u8.ToArray());
        var sprite = Sprite();
        var isGone = false;
        sprite.DownloadAndReplaceExternalTextureCacheToMemory(host.Address + "/a.png", () => isGone = true);
        // A second request shows that the first answer was refused as a picture. The file is
        // exchanged then, so a later try succeeds.
        StepUntil(() => host.Requests == 2);
        host.File = PNG;
        StepUntil(() => sprite._image!.Sprite != null);

        // Dropping the picture from memory must do two things at once: call the callback given
        // with the request and dispose of the texture, although a sprite still shows it.
        _pictures.FileIsBad(host.Address + "/a.png");
        Assert.True(isGone && sprite._image!.Sprite!.Texture.IsDisposed);
    }

    [Fact]
    public void A_picture_that_was_given_up_can_be_asked_for_again()
    {
        using var host = new FaultyHost("<html>busy</html>"u8.ToArray());
        GameHosts.MoveTo(host.Address);
        var sprite = Sprite();
        sprite.DownloadAndReplaceInternalTextureCacheToDisk("icons/ostrelay.png");
        // The tries are spread over many frames, so the wait is given a larger limit.
        StepUntil(() => sprite.IsGivenUp, mostFrames: 3000);
        // The first try and five more.
        Assert.Equal(6, host.Requests);

        host.File = PNG;
        // The same sprite asks for the same file. Having given up must not stand in the way of a
        // new download.
        sprite.DownloadAndReplaceInternalTextureCacheToDisk("icons/ostrelay.png");
        StepUntil(() => sprite._image!.Sprite != null);
    }

    /// <summary>
    /// Keeps the pixels of the latest texture and draws nothing. The handle is the same for all
    /// textures, which is enough for a test that reads just one picture.
    /// </summary>
    private sealed class Snapshot : IGpu
    {
        public byte[] Pixels { get; private set; } = [];
        public bool Draws => false;

        public int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba)
        {
            // A span can't be kept in a property of a class, so the pixels are copied while the
            // call lasts.
            Pixels = rgba.ToArray();
            return 1;
        }

        public void DestroyTexture(int handle)
        {
        }

        public void Draw(in DrawList list)
        {
        }
    }
}
