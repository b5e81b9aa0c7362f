/*
 * Checks what gets a player from the lobby into a machine and what must not: clicks, drags, jumps,
 * failed entries and locked cards. Input goes through Game as presses and moves at screen
 * positions or as clicks on tiles, and Entries tells how many machines were entered. After a
 * mishap the tests enter a machine or look at the lobby's flags, to show that nothing stayed
 * locked.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class EntryTests : LobbyTest
{
    private static readonly Vector2 FIRST_CARD = new(293, 508);

    public EntryTests() => Game.Start();

    [Fact]
    public void Cards_lead_into_their_machines_and_back_however_often_they_are_clicked()
    {
        var cards = ShownCards.ToList();
        foreach (var (visit, id) in ((string[])["halvenrun", "ostrelay", "halvenrun"]).Index())
        {
            // Only the first of the three clicks may count, even though the last one is on another
            // card.
            Game.Click(Game.Tile(id).Node);
            Game.Click(Game.Tile(id).Node);
            Game.Click(Game.Tile("ostrelay").Node);
            Game.Until(() => Game.IsInMachine);
            // Index counts visits from 0, so the first visit expects one entry in all.
            Assert.Equal((id, visit + 1), (Game.Machine._model!._themeConfig!._id, Entries));
            Assert.Empty(ShownCards);

            Game.Wait(0.5);
            Game.GoBack();
            Assert.Equal(cards, ShownCards);
        }
        Game.AssertNoErrors();
    }

    /// <summary>
    /// The end of the drag decides, not its furthest point: 30 out and back to 4 is a click, while
    /// ending at 60 is none.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 1)]
    [InlineData(30, 4, 1)]
    [InlineData(60, 60, 0)]
    public void A_drag_is_one_click_when_it_ends_where_it_began(float furthest, float end, int entries)
    {
        Game.Press(FIRST_CARD.X, FIRST_CARD.Y);
        Game.Move(FIRST_CARD.X + furthest, FIRST_CARD.Y);
        Game.Move(FIRST_CARD.X + end, FIRST_CARD.Y);
        Game.Release(FIRST_CARD.X + end, FIRST_CARD.Y);
        Game.Wait(2);

        Assert.Equal(entries, Entries);
    }

    [Fact]
    public void A_drag_from_elsewhere_does_not_finish_an_older_press()
    {
        Game.Drag(FIRST_CARD, FIRST_CARD + new Vector2(400, 0));
        Game.Wait(1);
        // This drag starts beside the card and ends on it. If the press of the first drag were
        // still remembered, the release would enter the machine.
        Game.Drag(FIRST_CARD with { X = 100 }, FIRST_CARD);
        Game.Wait(2);

        Assert.Equal(0, Entries);
    }

    [Fact]
    public void A_click_into_rushing_cards_only_stops_them()
    {
        AddMachines(12);
        Game.Drag(new(1100, 240), new(900, 240));
        Game.Wait(1.5);
        Lobby._scrollRect.Speed = new(600, 0);
        Game.Click(Game.Tile("ostrelay").Node);
        Game.Wait(1);
        Assert.Equal(0, Entries);

        // Brings the card back into sight, so that the last click shows that a resting row can be
        // entered.
        Lobby.SelectTheme("ostrelay", startPlaying: false, time: 0, fromPromo: false, fromBuild: false);
        Game.EnterByCard("ostrelay");
    }

    [Theory]
    [InlineData("UiManager refuses")]
    [InlineData("the tile is destroyed")]
    public void An_entry_that_comes_to_nothing_leaves_nothing_locked(string mishap)
    {
        Game.Click(Game.Tile("halvenrun").Node);
        // The click has already taken the game out of the lobby state, so the mishap strikes in
        // the middle of an entry.
        Assert.False(Game.IsInLobby);
        if (mishap == "UiManager refuses")
            UiManager.instance._isDataResetting = true;
        else
            Game.Tile("halvenrun").Node.Destroy();
        Game.Wait(1);
        UiManager.instance._isDataResetting = false;

        Assert.Equal(0, Entries);
        Game.EnterByCard("ostrelay");
    }

    [Fact]
    public void A_machine_that_was_asked_for_is_entered_on_the_return()
    {
        Game.EnterByCard("halvenrun");
        // The capital letter is deliberate: the id is found whatever its case.
        Lobby.SetNextThemeToPlay("Ostrelay");

        UiManager.instance.ShowLobby(immediately: true, onFirstLoad: false);
        Game.Until(() => Entries == 2 && Game.IsInMachine);

        Assert.Equal("ostrelay", Game.Machine._model!._themeConfig!._id);
        Assert.False(Lobby._startPlayingAfterJump);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_locked_card_at_the_edge_comes_into_sight_with_its_hint()
    {
        Game.Click(1300, 240);
        Game.Wait(0.6);

        var hint = Game.Tile("motharia")._hint;
        Assert.Equal("Unlock at Level 12", hint.Node.GetBelow<Label>()?.Text);
        // Positions have their middle at x = 512 and the screen is 2 * 683 wide, so its right edge
        // lies at 1195.
        const float rightEdgeOfScreen = 512 + 683;
        Assert.True(hint.Node.Position.X + hint.Node.Box!.Width < rightEdgeOfScreen);
    }

    [Fact]
    public void Keys_that_arrive_in_the_lobby_change_what_the_cards_ask_for()
    {
        Assert.Equal(ThemeSelectorTags.TagType.NeedsMoreKeys, Game.Tile("kettlemere").Tag.Type);
        // Two keys are enough for kettlemere, and its tag must change at once, without a frame in
        // between.
        Brain.instance._keyManager!.SetKeys(2, updateView: true);
        Assert.Equal(ThemeSelectorTags.TagType.UnlockNow, Game.Tile("kettlemere").Tag.Type);
    }

    [Fact]
    public void A_jump_to_a_locked_machine_does_not_hold_promotions_back_for_ever()
    {
        Lobby.SelectTheme("rimerail", startPlaying: true, time: 0.5f, fromPromo: true, fromBuild: false);
        Game.Wait(1);

        Assert.Equal("Unlock at Level 7", Game.Tile("rimerail")._hint.Node.GetBelow<Label>()?.Text);
        // The jump asked to start playing, which a locked machine cannot do, so the request has to
        // be dropped.
        Assert.False(Lobby._startPlayingAfterJump);
    }
}
