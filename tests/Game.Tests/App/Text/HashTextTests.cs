/*
 * Checks that values turn into the same text whatever the current culture, and that Base64 text
 * survives the way there and back, with or without its padding.
 */
using System.Globalization;
using System.Text;

namespace Quillmarsh.Game.Tests;

public class HashTextTests
{
    [Fact]
    public void Values_are_written_alike_in_every_culture()
    {
        var before = CultureInfo.CurrentCulture;
        var comma = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        comma.NumberFormat.NumberDecimalSeparator = ",";
        // A decimal comma would show up in 0.5 if the code followed the culture. The finally block
        // puts the old culture back, so that later tests don't inherit the comma.
        CultureInfo.CurrentCulture = comma;
        try
        {
            var noon = new DateTime(2017, 3, 1, 12, 0, 0, DateTimeKind.Utc);
            var text = new StringBuilder()
                .AppendSpecial(0.5).AppendSpecial(default(DateTime))
                .AppendSpecial(new HashSet<int> { 5, 1, 3 }, convertToSortedList: true)
                .AppendSpecial(new Dictionary<string, double> { ["a"] = -2.9 })
                .AppendSpecial(new Dictionary<string, DateTime> { ["b"] = noon, ["c"] = default })
                .ToString();
            // The default date adds nothing, not even a comma, but as a dictionary value it leaves
            // its key behind. -2.9 is cut towards zero to -2.
            Assert.Equal("0.5,1,3,5,a=-2,b=2017-03-01 12:00:00Z,c=", text);
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void Base64_comes_back_as_it_went_and_broken_Base64_gives_nothing()
    {
        Assert.Equal("héron", HelperMethods.Base64Decode(HelperMethods.Base64Encode("héron")));
        // Trimming leaves a length that is no multiple of four, so the decoder has to make up for
        // the missing padding.
        var forUrl = HelperMethods.Base64Encode("a?b>").Replace('+', '-').Replace('/', '_').TrimEnd('=');
        Assert.Equal("a?b>", HelperMethods.Base64UrlDecode(forUrl));
        Assert.Null(HelperMethods.Base64DecodeUtf8("not base64!"));
    }
}
