/*
 * Checks built sprites, fonts, a theme bundle and packed pages by loading them through the
 * engine's own readers. The tests need the content build to have run, since they mount or open its
 * output through GameContent. Those about sprites also set the size of the stage, because the
 * window decides how fine the art is.
 */
using System.Text;

namespace Quillmarsh.Engine.Tests;

/// <summary>Reads what the content build made of the game's own art and fonts.</summary>
public sealed class BuiltContentTests : EngineTest
{
    [Theory]
    [InlineData(768)]
    [InlineData(1080)]
    public void Every_drawing_lies_on_its_page_and_in_its_frame(int height)
    {
        // Whole-number division makes 768 high 1365 wide, and 1080 high 1920 wide.
        Stage.Resize(height * 16 / 9, height);
        GameContent.MountWithBundles();
        var sprites = Assets.Names<Sprite>().Select(name => Assets.Load<Sprite>(name)!).ToList();

        // Assert.All passes on an empty list, so one known sprite must be there first.
        Assert.Contains(sprites, sprite => sprite.Name == "ui/coin");
        Assert.All(sprites, sprite =>
        {
            Assert.True(Holds(new Rect(0, 0, 1, 1), sprite.Uv), sprite.Name);
            Assert.True(Holds(new Rect(0, 0, sprite.Size.X, sprite.Size.Y), sprite.Content), sprite.Name);
            // X and Z are taken off the width, Y and W off the height; together they may not
            // exceed the drawing.
            Assert.True(sprite.Border.X + sprite.Border.Z <= sprite.Size.X, sprite.Name);
            Assert.True(sprite.Border.Y + sprite.Border.W <= sprite.Size.Y, sprite.Name);
            Assert.DoesNotContain(sprites,
                other => other != sprite && other.Texture == sprite.Texture && other.Uv.Overlaps(sprite.Uv));
        });
    }

    [Fact]
    public void A_drawing_that_is_shown_turns_finer_with_a_larger_window()
    {
        Stage.Resize(1366, 768);
        GameContent.Mount();
        var key = Assets.Load<Sprite>("ui/key")!;
        // Uv.Width is a share of the page, so times the page's width it gives pixels: 0.25 of 1024
        // would be 256.
        var plain = key.Uv.Width * key.Texture.Width;
        Stage.Resize(1920, 1080);
        // The sprite is not loaded again: the one already held must change by itself during this
        // step.
        Step();
        // Art has one pixel for each unit, or two for large windows.
        Assert.Equal(2 * plain, key.Uv.Width * key.Texture.Width, 4f);
    }

    [Fact]
    public void Fonts_know_their_letters()
    {
        GameContent.Mount();
        var letters = Assets.Load<Font>("bold")!.Letters;

        // counters must not jitter while they run
        Assert.Single("0123456789".Select(digit => letters.Glyphs[digit].Advance).Distinct());
        Assert.All("Aé×–…’", letter => Assert.False(letters.Glyphs[letter].Pixels.IsEmpty));
    }

    [Fact]
    public void Downloadable_theme_comes_with_all_it_needs()
    {
        var built = PackedFiles.InFolder(GameContent.Find());
        // Words are split at white space; the first is taken as a theme and the third as its
        // checksum, which is also part of the bundle's file name.
        var manifest = Encoding.UTF8.GetString(built.Read("assetBundleManifest.android.txt")).Split();
        string theme = manifest[0], checksum = manifest[2];
        var bundle = Bundle.Open(built.Read($"hosted/bundles-4/{theme}/{theme}.2x.android.{checksum}.bundle"));
        // Only the bundle is mounted by this test, so the theme's sprite has to come out of it.
        Assets.Mount(new PackedContent(bundle.Files));

        Assert.Equal(checksum, bundle.Checksum);
        Assert.NotNull(Assets.Load<Sprite>($"{theme}/wild"));
    }

    [Fact]
    public void A_page_gives_a_packed_strip_only_for_the_rows_that_it_holds()
    {
        var built = PackedFiles.InFolder(GameContent.Find());
        var name = built.Names.First(name => name.EndsWith(".page", StringComparison.Ordinal));
        var page = PageFile.Read(built.Read(name));
        var pixels = new byte[page.Length];
        page.Unpack(pixels);
        // A pixel takes 4 bytes, so a page 64 wide has 256 in a row. A page shorter than one strip
        // gives all its rows.
        var rows = pixels.AsSpan(0, Math.Min(page.Length, page.Width * 4 * PageFile.RowsInStrip));

        Assert.True(page.TryFind(rows, number: 0, out var strip));
        Assert.False(strip.IsEmpty);
        // One changed byte is enough to make the strip unfit; 255 wraps to 0, which differs as
        // well.
        rows[0]++;
        Assert.False(page.TryFind(rows, number: 0, out _));
        // A strip number far too high must be answered with false, not with an exception.
        Assert.False(page.TryFind(rows, number: 9999, out _));
    }

    /// <summary>
    /// The margin of 0.01 absorbs rounding: an edge at -0.005 still counts as inside 0, one at
    /// -0.02 does not.
    /// </summary>
    private static bool Holds(Rect outer, Rect inner) =>
        inner.X >= outer.X - 0.01f && inner.Y >= outer.Y - 0.01f
            && inner.Max.X <= outer.Max.X + 0.01f && inner.Max.Y <= outer.Max.Y + 0.01f;
}
