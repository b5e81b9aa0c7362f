/*
 * Checks how labels format numbers, measure, break, shrink and draw their text. Several tests
 * measure a second label that holds the expected text and compare the sizes, which spares them
 * fixed numbers that depend on the font. The constructor mounts the game's content before a test
 * makes its labels.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class LabelTests : DrawingTest
{
    public LabelTests() => GameContent.Mount();

    /// <summary>
    /// Leaving the box out adds none to the node; tests use that to measure a text by itself.
    /// </summary>
    private static Label Add(string text, Vector2? box = null)
    {
        var node = new Node { LocalPosition = new Vector3(512, 384, 0) };
        if (box is { } size)
            node.AddBox().SizeDelta = size;
        var label = node.Add<Label>();
        label.Text = text;
        label.Size = 20;
        return label;
    }

    [Theory]
    [InlineData(1234567.4, "", "", "1,234,567")]
    [InlineData(-5000, "", " XP", "-5,000 XP")]
    [InlineData(0.2, "+", "", "+0")]
    [InlineData(9007199254740993, "", "", "9,007,199,254,740,992")] // the nearest that a double can hold
    public void Numbers_are_grouped(double value, string before, string after, string expected)
    {
        var label = Add("old");
        label.SetNumber(value, before, after);
        Assert.Equal(expected, label.Text);
    }

    [Theory]
    [InlineData("<color=#FF0000>a</color>b", "ab")]
    [InlineData("<b>ab</b>", "ab")]
    [InlineData("a<sprite=7>b", "ab")]
    [InlineData("1 < 2 > 1", "1 < 2 > 1")]
    [InlineData("<what>", "<what>")]
    public void Marks_take_no_room_and_what_is_none_stays_text(string marked, string shown) =>
        Assert.Equal(Add(shown).TextSize.X, Add(marked).TextSize.X, 0.01f);

    [Fact]
    public void A_style_draws_capitals_and_leaves_text_and_marks_as_they_are()
    {
        var label = Add("<b>Quit</b> now?");
        label.Style = new TextStyle { Capitals = true };

        // The measure follows the capitals, while Text still returns what was set, marks included.
        Assert.Equal((Add("QUIT NOW?").TextSize, "<b>Quit</b> now?"), (label.TextSize, label.Text));
    }

    [Fact]
    public void Long_text_breaks_between_words_or_inside_one_that_is_too_wide_and_shrinks_to_its_box()
    {
        var wrapped = Add("one two three four five six", new Vector2(100, 400));
        wrapped.Wrap = true;
        var shrunk = Add("one two three four five six", new Vector2(100, 40));
        shrunk.MinSize = 5;
        var path = Add("in /a/path/without/any/blank/in/it/at/all", new Vector2(100, 400));
        path.Wrap = true;
        // A word is broken only in the smallest letters.
        path.MinSize = 12;

        // The lower limits matter too: text that broke or shrank more than it needs to would come
        // out narrower.
        Assert.InRange(wrapped.TextSize.X, 50, 100);
        Assert.InRange(wrapped.TextSize.Y, 50, 100);
        Assert.InRange(shrunk.TextSize.X, 90, 100);
        Assert.InRange(path.TextSize.X, 80, 100);
    }

    [Fact]
    public void A_short_last_word_gets_company_from_the_line_above()
    {
        // The box is 2 wider than the first four words, so plain filling would leave "dawn" alone
        // on the second line; "the" has to move down to join it.
        var label = Add("three stars bring the dawn", new Vector2(Add("three stars bring the").TextSize.X + 2, 400));
        label.Wrap = true;

        Assert.Equal(Add("three stars bring\nthe dawn").TextSize, label.TextSize);
    }

    [Fact]
    public void Outlines_lie_behind_all_letters()
    {
        var label = Add("AV");
        label.Style = new TextStyle { Top = Red, Outline = Blue, OutlineWidth = 0.2f };
        Step();

        // Colors names each run once, so drawing letter by letter would give "blue red blue red".
        Assert.Equal("blue red", Gpu.Colors);
    }
}
