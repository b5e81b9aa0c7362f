/*
 * Feeds machine lists in text form to GameSettings.UpdateThemeData and reads what lands in a
 * settings asset. Entry writes one block of four lines per machine, and Update parses the blocks
 * against three known themes. The calls within a test write to the same asset, so a second Update
 * shows what a poor list does to the results of the first.
 */
using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game.Tests;

public class ThemeListTests
{
    private readonly GameSettingsAsset _asset = new();

    private static readonly SlotMachineLobbyConfig[] KNOWN =
        [new() { _id = "halvenrun" }, new() { _id = "ostrelay" }, new() { _id = "7seas" }];

    private void Update(string list) =>
        GameSettings.UpdateThemeData(list, id => Array.Find(KNOWN, theme => Themes.Same(theme._id, id)), _asset);

    private static string Entry(string head, string bets = "", string defaultBet = "", string unlock = "") =>
        $"{head}\nbetOverrides:{bets}\ndefaultbet:{defaultBet}\nunlock:{unlock}\n";

    [Fact]
    public void A_list_orders_tags_and_locks_the_machines()
    {
        Update(Entry("OSTRELAY [Coming Soon]", "0,1,2", "1") + Entry("halvenrun [HOT and new]")
            + Entry("7seas", unlock: "12") + Entry("unknown", "3"));

        Assert.Equal(["ostrelay", "halvenrun", "7seas"], _asset._themes._value.Select(theme => theme._id));
        // 7seas has no brackets and so no tag entry. "Coming Soon" fills the primary tag and HOT
        // the secondary one, each leaving the other at None.
        Assert.Equal([TagType.ComingSoon, TagType.None], _asset._tagOverrides._value.Select(tag => tag._primaryTag));
        Assert.Equal([TagType.None, TagType.Hot], _asset._tagOverrides._value.Select(tag => tag._secondaryTag));
        // A machine that isn't known drops out of the themes but keeps its bet range, under the
        // name as the list writes it. Its empty default bet reads as index 0.
        Assert.Equal(["OSTRELAY 0,1,2 1", "unknown 3 0"],
            _asset._betRangeOverrides._value.Select(bet => $"{bet._theme} {bet._betRange} {bet.defaultBetIndex}"));
        var unlock = Assert.Single(_asset._themeSpecificSettings._value);
        Assert.Equal(("7seas", 12), (unlock._theme!._id, unlock._unlockLevel));
    }

    [Theory]
    [InlineData("\r\n")]
    [InlineData("\n")]
    public void Lines_may_end_either_way_and_the_last_one_not_at_all(string end)
    {
        // The last line feed goes before the others are swapped, so the text stops right after
        // "unlock:".
        Update((Entry("halvenrun") + Entry("ostrelay")).TrimEnd('\n').Replace("\n", end));
        Assert.Equal(2, _asset._themes._value.Length);
    }

    [Fact]
    public void A_bad_entry_costs_only_itself()
    {
        // The long number would hold up a pattern that tries every way to split it before it gives up.
        Update(Entry("halvenrun", unlock: "12x") + "noise\n"
            + Entry("ostrelay", bets: new string('1', 5000) + "x") + Entry("7seas"));
        Assert.Equal("7seas", Assert.Single(_asset._themes._value)._id);

        Update("nothing of use");
        Assert.Single(_asset._themes._value);
    }

    [Theory]
    [InlineData("99999999999", "")]
    [InlineData("", "99999999999")]
    public void A_number_too_large_keeps_the_previous_list(string defaultBet, string unlock)
    {
        Update(Entry("halvenrun") + Entry("ostrelay"));
        // 99999999999 is beyond an int's 2,147,483,647. Unlike a malformed entry, it costs the
        // whole list, even the 7seas entry before it.
        Update(Entry("7seas") + Entry("halvenrun", defaultBet: defaultBet, unlock: unlock));
        Assert.Equal(["halvenrun", "ostrelay"], _asset._themes._value.Select(theme => theme._id));
    }
}
