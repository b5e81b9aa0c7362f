/*
 * Mounts small made-up files, or the game's built content, and loads them through Assets by type
 * and name. A test mounts first, since loads answer from what is mounted, and Assets.Errors then
 * shows whether a load complained.
 */
using System.Text;

namespace Quillmarsh.Engine.Tests;

public sealed class PackedContentTests : EngineTest
{
    public sealed class Prices : DataAsset
    {
        public int Small;
        public Prices? Next;
        public bool WasLoaded;

        protected internal override void OnLoaded() => WasLoaded = true;
    }

    /// <summary>
    /// Holds the texts in a dictionary, so a name given twice throws here; PackedFiles gets the
    /// names and a function that encodes a text when asked for it.
    /// </summary>
    private static void Mount(params (string Name, string Text)[] files)
    {
        var texts = files.ToDictionary(file => file.Name, file => file.Text);
        Assets.Mount(new PackedContent(new PackedFiles(texts.Keys, name => Encoding.UTF8.GetBytes(texts[name]))));
    }

    [Fact]
    public void Files_answer_by_name_and_by_folders()
    {
        Mount(
            ("texts/AppVersion/build_info.txt", "1|2|3"),
            ("lobby/card.json", """{ "name": "lobby's" }"""),
            ("machine/card.json", """{ "name": "machine's" }"""));

        Assert.Equal("1|2|3", Assets.Load<TextAsset>("AppVersion/build_info")!.Text);
        Assert.Equal("1|2|3", Assets.Load<TextAsset>("build_info")!.Text);
        Assert.Equal("machine's", Assets.Load<Template>("machine/card")!.Prototype.Name);
        Assert.Empty(Assets.Errors);
        // Two files end in "card", so this load still yields one but records an error; the check
        // for no errors has to come before it.
        Assert.NotNull(Assets.Load<Template>("card"));
        Assert.Contains("several files", Assert.Single(Assets.Errors));
        Assert.Equal(["lobby/card", "machine/card"], Assets.Names<Template>());
    }

    [Fact]
    public void Data_is_one_live_object_even_where_files_name_each_other()
    {
        Mount(
            ("a.json", """{ "type": "Prices", "Small": 5, "Next": "b" }"""),
            ("b.json", """{ "type": "Prices", "Next": "a" }"""),
            ("tree.json", "{}"));

        var a = Assets.Load<Prices>("a")!;

        Assert.Equal((5, "a", true), (a.Small, a.Name, a.WasLoaded));
        // File a names b and b names a, so going round by Next must lead back to the very same
        // object.
        Assert.Same(a, a.Next!.Next);
        Assert.Same(a, Assets.Load<DataAsset>("a"));
        Assert.Null(Assets.TryLoad<Template>("a"));
        Assert.Equal(["a", "b"], Assets.Names<DataAsset>());
    }

    [Fact]
    public void Built_content_is_found()
    {
        GameContent.Mount();

        var key = Assets.Load<Sprite>("ui/key")!;

        // One pixel for each unit, without the air around the key; 32 is a rough lower bound.
        Assert.InRange(key.Uv.Width * key.Texture.Width, 32, key.Size.X);
        Assert.Empty(Assets.Errors);
    }
}
