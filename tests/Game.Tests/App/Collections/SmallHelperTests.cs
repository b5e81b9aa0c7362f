/*
 * Pins down the results of small list, dictionary, colour, text and vector helpers, with
 * independent tests that share no state.
 */
using System.Numerics;

namespace Quillmarsh.Game.Tests;

// The helpers whose result is not what their name alone would suggest.
public class SmallHelperTests
{
    [Fact]
    public void Lists_are_folded_from_their_first_item_and_trimmed_in_place()
    {
        List<int> digits = [1, 2, 3];
        // The sum goes 1, 12, 123; folding from the end would give 321.
        Assert.Equal(123, digits.Foldr((item, sum) => sum * 10 + item, 0));
        Assert.Equal([1, 0, 2, 0, 3], digits.Intercalate(0));
        Assert.Equal([1, 2, 3, 4], new[,] { { 1, 2 }, { 3, 4 } }.ToList());
        // Returns the list it was given, which has lost its first item for good.
        Assert.Same(digits, digits.TakeLast(2));
        Assert.Equal([2, 3], digits);
    }

    [Fact]
    public void A_map_with_numbers_as_keys_survives_json_and_a_value_of_another_type_is_none()
    {
        var json = new Dictionary<int, string> { [7] = "seven" }.DictToJSON();
        var read = CollectionExtensions.JSONToDict(json, int.Parse);
        Assert.Equal("seven", read[7]);
        // An int asked for as a string gives null, not an exception.
        Assert.Null(new Dictionary<string, object> { ["age"] = 5 }.SafeGet<string>("age"));
    }

    [Fact]
    public void Colours_survive_their_hex_text_even_with_small_parts() =>
        Assert.Equal("FF0800", SceneUtils.RgbToHex(SceneUtils.HexToRgb("ff0800")));

    /// <summary>
    /// Three edits over the longer length of 7 leave 1 - 3/7. Two empty texts count as equal, where
    /// 0/0 would give no number.
    /// </summary>
    [Theory]
    [InlineData("kitten", "sitting", 1 - 3 / 7f)]
    [InlineData("marsh", "", 0)]
    [InlineData("", "", 1)]
    public void Texts_are_as_similar_as_few_edits_part_them(string a, string b, float similarity) =>
        Assert.Equal(similarity, SceneUtils.GetSimilarity(a, b), 0.0001f);

    /// <summary>
    /// ToVector2 drops z, the only part that was zero.
    /// </summary>
    [Fact]
    public void One_zero_or_infinite_part_is_enough_for_HasZero_and_HasInf() =>
        Assert.Equal((true, false, true),
            (Vector3.One.SetZ(0).HasZero(), Vector3.One.SetZ(0).ToVector2().HasZero(),
                Vector2.One.SetY(float.NegativeInfinity).HasInf()));
}
