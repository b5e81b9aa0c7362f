/*
 * Checks how CustomFont fills prices and numbers into the places of a template, and how
 * TextBoxProxy passes text on to its Label.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class TextTests : GameTest
{
    /// <summary>
    /// "4,99" is split at its comma. "$19" has no decimals, so it replaces the whole template, tags
    /// included. In the last case the price brings its own sign, and the dollar of the template
    /// goes.
    /// </summary>
    [Theory]
    [InlineData("%NUM_WHOLE%<sup>%NUM_DECIMAL%</sup>", "4,99", "4<sup>99</sup>")]
    [InlineData("%NUM_WHOLE%<sup>%NUM_DECIMAL%</sup>", "$19", "$19")]
    [InlineData("%NUM_WHOLE%,%NUM_DECIMAL%", "€4,99", "€4,99")]
    // A price with two separators isn't taken apart.
    [InlineData("%NUM_WHOLE%%NUM_DECIMAL%", "1.234,56", "1.234,56")]
    [InlineData("Only $%NUM%!", "€5.00", "Only €5.00!")]
    public void A_price_fills_its_places(string template, string price, string shown)
    {
        var font = Add<CustomFont>();
        font.text = template;
        Assert.Equal(shown, font.ReplacePriceText(price));
    }

    [Fact]
    public void A_number_can_be_set_again()
    {
        var node = new Node("text") { Active = false };
        node.Add<Label>().Text = "%NUM_COMMA% coins";
        node.Add<TextBoxProxy>();
        var font = node.Add<CustomFont>();
        node.Active = true;
        font.SetTextSpecial(1000);
        // The first number has already replaced the place in the label, so the template must have
        // been kept for the second.
        font.SetTextSpecial(2500);
        Assert.Equal("2,500 coins", node.Get<Label>()!.Text);
    }

    [Fact]
    public void A_text_that_is_set_too_early_arrives_later()
    {
        var node = new Node("text") { Active = false };
        var label = node.Add<Label>();
        var text = node.Add<TextBoxProxy>();
        label.Text = "old";
        text.text = "new";
        // The proxy answers with the new text at once, though the label only gets it when the node
        // becomes active.
        Assert.Equal("new", text.text);
        node.Active = true;
        Assert.Equal("new", label.Text);
    }
}
