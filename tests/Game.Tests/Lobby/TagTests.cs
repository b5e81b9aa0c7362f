/*
 * Checks which tags lie on the machine tiles and what opens a locked machine. TileTag.OfLocked is
 * tested directly, and the other tests change levels, keys, tags or lists in a running lobby and
 * read the result off the tiles with WhatLiesOn. A level written straight into the record opens
 * nothing until UnlockThemesOnLevelUp is called, and changed keys need ResetTags before the tiles
 * are read.
 */
using Quillmarsh.Engine;
using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game.Tests;

public class TagTests : LobbyTest
{
    private const UnlockCondition BOTH = UnlockCondition.Level | UnlockCondition.KeyCount;

    /// <summary>
    /// Without settings of its own a machine asks for keys alone, whatever the level. Where level
    /// and keys are both asked for, the level is named first. The text gives the whole price and
    /// not the difference: 2 keys towards a cost of 3 still read "NEEDS 3 KEYS".
    /// </summary>
    [Theory]
    [InlineData(null, 1, 2, 2, TagType.UnlockNow, "")]
    [InlineData(null, 1, 0, 1, TagType.NeedsMoreKeys, "NEEDS 1 KEY")]
    [InlineData(null, 1, 2, 3, TagType.NeedsMoreKeys, "NEEDS 3 KEYS")]
    [InlineData(UnlockCondition.Level, 7, 9, 0, TagType.UnlockLevel, "Unlock at Level 8")]
    [InlineData(UnlockCondition.Level, 8, 0, 0, TagType.UnlockNow, "")]
    [InlineData(UnlockCondition.KeyCount, 1, 1, 2, TagType.NeedsMoreKeys, "NEEDS 2 KEYS")]
    [InlineData(BOTH, 7, 1, 2, TagType.UnlockLevel, "Unlock at Level 8")]
    [InlineData(BOTH, 8, 1, 2, TagType.NeedsMoreKeys, "NEEDS 2 KEYS")]
    public void A_locked_machine_names_what_is_missing(UnlockCondition? condition, int level, int keys, int cost,
        TagType type, string text)
    {
        Game.Launch();
        var settings = condition is { } asked
            ? new ThemeSpecificSettings { _unlockCondition = asked, _unlockLevel = 8 }
            : null;

        var tag = TileTag.OfLocked(new() { _id = "halvenrun" }, settings, level, keys, cost);

        Assert.Equal((type, text), (tag.Type, tag.Text));
    }

    /// <summary>
    /// Tiles fill the columns from top to bottom: number 3 is in column 3 / 2 = 1 and row 3 % 2 =
    /// 1, which is at (553, 508).
    /// </summary>
    [Fact]
    public void A_new_player_may_play_two_machines_and_sees_what_the_others_take()
    {
        Game.Start();

        Assert.Equal(["hot", "new", "LEVEL 3", "LEVEL 5"], MachineTiles.Take(4).Select(WhatLiesOn));
        Assert.Equal(["halvenrun", "ostrelay"],
            MachineTiles.Where(tile => !tile._isLocked).Select(tile => tile.ThemeId));
        // Two cards stand in each column.
        foreach (var (i, tile) in Lobby._tiles.Index())
            Assert.Equal(new(293 + 260 * (i / 2), 240 + 268 * (i % 2)), PlayedGame.PlaceOf(tile.Node));
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_jackpot_stands_clear_of_the_soon_tag()
    {
        Game.Start();
        var tile = Game.Tile("dunescope");
        // The tag is set on the theme itself, so the tile shows it only after the refresh that
        // rereads the settings.
        tile._theme!._tagType = TagType.ComingSoon;
        tile.Refresh(rereadSettings: true);

        tile._lobbyCard!.SetProgressive(tile, pt: null, showCounterOverride: false, cb: null, keyOverride: "stored",
            amountOverride: -1);
        Game.Wait(1);

        var drums = tile._lobbyCard._counter!.Node.Find("frame")!.Get<Picture>()!.WorldBounds;
        // The lowest part of the tag's picture is only its shadow.
        Assert.True(drums.Max.Y <= tile._animationRoot.Find("soon")!.Get<Picture>()!.WorldBounds.Min.Y + 4);
    }

    [Fact]
    public void A_level_opens_only_a_machine_that_has_been_made()
    {
        Game.Start();
        // extra0 gets a level condition that level 12 meets, but it has only a card and no
        // machine, so it must stay closed and say "soon".
        Settings._themeSpecificSettings._value = [.. Settings._themeSpecificSettings._value,
            new() { _theme = new() { _id = "extra0" }, _unlockCondition = UnlockCondition.Level, _unlockLevel = 8 }];
        Settings._themes._value = [Theme("halvenrun"), Theme("emberloaf")];
        AddMachines(1);

        // Setting the level does not unlock anything by itself, hence the call that follows.
        Game.Record.xpLevel = 12;
        Brain.instance._keyManager!.UnlockThemesOnLevelUp();
        Game.Click(Game.Tile("extra0").Node);
        Game.Wait(1);

        Assert.False(Game.Tile("emberloaf")._isLocked);
        Assert.Equal("", WhatLiesOn(Game.Tile("emberloaf")));
        Assert.Equal("soon", WhatLiesOn(Game.Tile("extra0")));
        Assert.Equal("Coming soon", Game.Tile("extra0")._hint.Node.GetBelow<Label>()?.Text);
        Assert.False(UiManager.instance.IsThemeValidForGame("extra0"));
        Assert.Equal(0, Entries);
    }

    [Fact]
    public void The_tuning_outranks_the_theme_list_which_outranks_the_machines_own_tags()
    {
        Game.Start();
        // The lowest of the three sources: it shows only when neither the list nor the tuning
        // names a tag for ostrelay.
        Theme("ostrelay")._secondaryTagType = TagType.Hot;
        // Sends a list and reads the tiles at once. That works without waiting only while the
        // order of the machines stays the same, since the tiles and their cards are then kept.
        string[] Tags(params string[] list)
        {
            SendList(list);
            return [.. MachineTiles.Select(WhatLiesOn)];
        }
        // A list of other machines makes new tiles, whose cards take a moment to load.
        SendList("halvenrun", "ostrelay");
        Game.Wait(1);

        Assert.Equal(["soon", "new"], Tags("halvenrun [cs]", "ostrelay [new]"));
        Assert.Equal(["", "hot"], Tags("halvenrun", "ostrelay"));
        // Case never counts in a machine's id.
        TuningDataManager._data!._overrideThemeTags = new()
        {
            ["Halvenrun"] = new() { _secondaryTag = (int)TagType.New },
        };
        // The tuning's "new" now beats the list's [cs] on halvenrun, while ostrelay, which it does
        // not mention, keeps its own "hot".
        Assert.Equal(["new", "hot"], Tags("halvenrun [cs]", "ostrelay"));
    }

    [Fact]
    public void Machines_that_a_level_opens_leave_the_price_of_the_others_alone()
    {
        Game.Start();
        Game.Record.xpLevel = 12;
        Brain.instance._keyManager!.UnlockThemesOnLevelUp();
        // Level 12 has opened machines without keys, and these three must still cost 2, 3 and 5.
        Assert.Equal(["NEEDS 2 KEYS", "NEEDS 3 KEYS", "NEEDS 5 KEYS"],
            ((string[])["kettlemere", "millwend", "whalewick"]).Select(id => Game.Tile(id).Tag.Text));
    }

    [Fact]
    public void Keys_open_a_machine_from_its_card_and_it_is_entered_once()
    {
        Game.Start();
        // Whalewick takes ostrelay's place among the owned machines, so ostrelay is locked and can
        // be bought with the two keys given next.
        Game.Record.unlockedMachines = ["halvenrun", "whalewick"];
        Brain.instance._keyManager!.SetKeys(2, updateView: true);
        Lobby.ResetTags(forceResetData: true);
        // Two things lie on the tile: its own "new" and the label of the tag that offers the
        // unlocking.
        Assert.Equal("new UNLOCK NOW", WhatLiesOn(Game.Tile("ostrelay")));

        Game.Click(Game.Tile("ostrelay").Node);
        Game.Wait(1.5);
        Game.Click(World.Root.GetBelow<KeyWindow>()!._openButton);
        Game.Until(() => Game.IsInMachine);

        // Both keys are spent, and opening the machine has led into it a single time.
        Assert.Equal((0, 1), (Brain.instance._keyManager._keys, Entries));
        Game.AssertNoErrors();
    }

    /// <summary>
    /// Reads the active nodes on a tile, leaving out the card and the mastery stars. A node with a
    /// label gives its text, as in "LEVEL 3", and one that is only a picture gives its name, as in
    /// "soon". An empty string means that nothing lies on the card.
    /// </summary>
    private static string WhatLiesOn(UITileNew tile) => string.Join(' ', tile._animationRoot.Children.ToArray()
        .Where(node => node.Active && node != tile._lobbyCard!.Node && node.Get<MasteryStarsView>() == null)
        .Select(node => node.GetBelow<Label>()?.Text ?? node.Name));
}
